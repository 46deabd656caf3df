import { ParkingStatus } from "#parking/rules/codes.ts";
import { roundAt, spanOf } from "../core/calendar.ts";
import type { Settlement } from "../core/catchUp.ts";
import { hour, secondsTo } from "../core/clock.ts";
import type { Leftovers } from "../core/leftovers.ts";
import { mailsOf } from "../core/mail.ts";
import { sumBy } from "../core/numbers.ts";
import { Refusal } from "../core/refusal.ts";
import { isTownsperson } from "../core/townspeople.ts";
import { hasUnlocked } from "../core/unlocks.ts";
import type { Visit } from "../core/visit.ts";
import { grant, sumRewards } from "../core/wallet.ts";
import { scaledPrize } from "../town/prizes.ts";
import { newRound } from "./state.ts";
import { arrive, leave, lotOf, parkedCars } from "./stays.ts";
import { fuel, goldPerCarLevel, levelOf, milestones, partsTask, season, speedUpHours } from "./tables.ts";

export function timesOf({ player, now }: Visit) {
  const round = roundAt(season, now);
  const { headStart, hasJoined, isNewcomer } = player.park;
  // The lesson takes place also while the others wait.
  const isIn = hasJoined || isNewcomer;
  const beginRemain = isIn ? 0 : secondsTo(spanOf(season, round.id, "open").begins - headStart, now);
  const unlockedStatus = beginRemain > 0 ? ParkingStatus.Waiting : ParkingStatus.Open;
  const status = hasUnlocked(player, "grabParking") ? unlockedStatus : ParkingStatus.Closed;
  return { beginRemain, endRemain: round.secondsLeft, status };
}

/** Fills the text "park_opensAt". */
export const openingHour = { 1: season.phases!.open };

/** Opens the player's car park for this round. A newcomer finds a full car on it, with which the lesson begins. */
export function join(visit: Visit) {
  const { uid, park, bag } = visit.player;
  const lot = lotOf(visit, uid);
  park.hasJoined = true;
  bag.parkGas = Math.max(bag.parkGas ?? 0, fuel.max);
  if (park.isNewcomer)
    arrive(visit, lot, { siteId: 1, owner: uid, carId: 1, lvl: 1, since: visit.now - levelOf(1).earnHours * hour });
}

/** Every request of the game begins with this: it refuses while the event is not open to the player. */
export function enter(visit: Visit) {
  const { status } = timesOf(visit);
  if (status === ParkingStatus.Waiting) throw new Refusal("park_opensAt", openingHour);
  if (status !== ParkingStatus.Open) throw new Refusal("tips20");
  if (!visit.player.park.hasJoined) join(visit);
}

/** Brings the opening nearer for this player. */
export function speedUp(visit: Visit) {
  const { status } = timesOf(visit);
  if (status !== ParkingStatus.Waiting) throw new Refusal(status === ParkingStatus.Open ? "park40" : "tips20");
  visit.player.park.headStart += speedUpHours * hour;
}

/** What a round leaves: the cars' worth in gold, the parts for spent dice, and the milestones not claimed. */
function endRewards({ player: { park } }: Visit) {
  const gold = sumBy(park.cars, ({ lvl }) => lvl * goldPerCarLevel);
  const exchanges = Math.floor(park.dice / partsTask.need);
  const supplies = { parkParts: exchanges * partsTask.rewardParts, parkGas: exchanges * partsTask.rewardGas };
  const unclaimed = milestones.slice(park.claimed).filter(({ need }) => need <= park.points);
  return sumRewards([{ gold }, supplies, ...unclaimed.map(({ rewards }) => rewards)]);
}

const endMail = { title: "park68", content: "park69" } as const;

/** The cars come home first, since their points count for the milestones. */
export const roundLeftovers: Leftovers = {
  until: season,
  take: (visit) => {
    const { park } = visit.player;
    for (const place of parkedCars(visit)) leave(visit, place, visit.now + 1);
    const rewards = park.hasJoined ? scaledPrize(visit, endRewards(visit)) : {};
    Object.assign(park, newRound());
    return rewards;
  },
  letter: endMail,
};

/** The end rewards wait in a mail, so they are paid once, whether claimed here or in the mailbox. */
export function claimEndRewards(visit: Visit) {
  const mail = mailsOf(visit).find(({ title, isDone }) => title === endMail.title && !isDone);
  if (!mail) throw new Refusal("park146");
  mail.isDone = true;
  return grant(visit, mail.rewards);
}

export const roundEnd: Settlement = {
  schedule: season,

  world: (turn) => {
    const lots = turn.records("carPark");
    const owners = lots.values().flatMap(({ stays }) => stays.map(({ owner }) => owner));
    // They take their cars home.
    for (const uid of new Set(owners)) if (!isTownsperson(uid)) turn.find(uid);
    for (const { host } of lots.values()) lots.delete(host);
  },
};
