import type { Cheater } from "../../server/cheater.ts";
import { createPlayer } from "../../server/core/playerKinds.ts";
import { lastingSpeed, rollWorth } from "../../server/town/income.ts";
import { Mayor } from "./Mayor.ts";
import { minutesToBuild } from "./paybacks.ts";
import { unlocks } from "./play/guide.ts";
import { guestPlays, plays } from "./plays.ts";
import { World } from "./World.ts";

/** The hours at which the player comes. */
const sittings = [8, 12.5, 20];

/** The player goes through all features again, until a round has brought less than a minute to do. */
const rounds = { atMost: 3, leastSeconds: 60 };

/** Friends who follow the player's invitation: the day on which each begins, and the yuan that they pay a day. */
const invited = [
  { firstDay: 2, budget: 0 },
  { firstDay: 12, budget: 6 },
  { firstDay: 15, budget: 0 },
];

/** They come once a day, between the player's sittings, and soon lose interest. */
const guestHabits = { hour: 16, days: 4 };

/** The first day is a Friday, and the month ends on the 27th day. */
const timeOf = (day: number, hour: number) => new Date(2027, 2, 4 + day, 0, hour * 60).getTime();

export const dayAt = (time: number) => 1 + Math.floor((time - timeOf(1, 0)) / 86_400_000);

export function playRound(mayor: Mayor, round = plays) {
  for (const { name, play, system } of round) {
    if (system && !mayor.isOpen(system)) continue;
    const before = mayor.busy.playing;
    mayor.place = name;
    play(mayor);
    if (mayor.busy.playing > before) mayor.spend("walk");
    unlocks(mayor);
  }
}

/** Returns the minutes of play, without videos. */
function sit(mayor: Mayor, time: number) {
  const start = mayor.busy.playing;
  mayor.arrive(time);
  for (let round = 0; round < rounds.atMost; round++) {
    const before = mayor.busy.playing;
    playRound(mayor);
    if (mayor.busy.playing - before < rounds.leastSeconds) break;
  }
  mayor.leave();
  return (mayor.busy.playing - start) / 60;
}

/** Returns a function that lets the guests of a day play. */
function inviteGuests(host: Mayor) {
  const shareCode = host.uid.toString(36);
  const guests: Mayor[] = [];
  return (day: number) => {
    for (const [index, { firstDay, budget }] of invited.entries()) {
      if (day < firstDay || day >= firstDay + guestHabits.days) continue;
      const time = timeOf(day, guestHabits.hour);
      host.world.now = Math.max(host.now, time);
      const guest = (guests[index] ??= new Mayor(host.world, host.uid + 1 + index, budget));
      guest.arrive(time, shareCode);
      if (day === firstDay) guest.tries("tap", "/pet/boost/help", { shareCode });
      playRound(guest, guestPlays);
      guest.leave();
    }
  };
}

interface Options {
  /** The yuan that the player pays a day. */
  budget?: number;
  cheater?: Cheater;
}

/** A veteran in a new world, on a Monday afternoon, when the weekly events have begun. */
export function arrivingVeteran({ budget = 0, cheater }: Options = {}) {
  const world = new World(timeOf(4, 13), 1);
  createPlayer(world.game, 1001, "veteran");
  const mayor = new Mayor(world, 1001, budget);
  mayor.cheater = cheater;
  mayor.arrive(world.now);
  return mayor;
}

/** Plays a new player's first days in a new world. */
export function simulate(dayCount: number, seed = 1, { budget = 0, cheater }: Options = {}) {
  // Odd and even ids are offered different starter gifts.
  const uid = seed % 2 ? 1001 : 1002;
  const mayor = new Mayor(new World(timeOf(1, sittings[0]!), seed), uid, budget);
  mayor.cheater = cheater;
  const playGuests = inviteGuests(mayor);
  const days = Array.from({ length: dayCount }, (_, index) => {
    const minutes = sittings.map((hour) => {
      if (hour > guestHabits.hour) playGuests(index + 1);
      return sit(mayor, timeOf(index + 1, hour));
    });
    const { town, bag, league, limitRank } = mayor.player;
    return {
      minutes,
      toBuild: minutesToBuild(town),
      league: `${league.wins}/${league.wins + league.losses}`,
      contest: limitRank.result?.place ?? 0,
      shop: `${town.islands.length}-${town.islands.at(-1)!.shops.length}`,
      bag: { ...bag },
      income: lastingSpeed(town),
      roll: rollWorth(town),
    };
  });
  return { mayor, days };
}

export type Simulation = ReturnType<typeof simulate>;
