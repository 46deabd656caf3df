/*
 * Answers the ranking requests, pays the weekly prizes and reports lost places. Standings are
 * worked out from the people's profiles at each request; what is stored is each player's
 * `knownPlaces` and the world's `rankLikes`. The login reply compares the current places with
 * `knownPlaces`, and `greeted` overwrites them afterwards, so a login repeated before that reports
 * the same drop again. The prizes go out by mail when a `rankWeek` round is settled.
 */
import type { RankBoardReply, RankEntry, RankZoneReply } from "#contests/ranks/wire.ts";
import { frameFor, newFrame } from "../../account/frames.ts";
import { phaseAt, type Round } from "../../core/calendar.ts";
import { everybody, headOf, type Person } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { sendMail } from "../../core/mail.ts";
import { keyOf } from "../../core/params.ts";
import { prizeFor, type Standing, standingOf } from "../../core/ranking.ts";
import { textOf } from "../../core/texts.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { zoneOf } from "../../core/zones.ts";
import { zones } from "../../people/tables/people.ts";
import { totalScore } from "../../pets/attributes.ts";
import { declineOf, notePlace, notePlaces } from "./decline.ts";
import { likesLeft, likesOf, liking, nightlyLikes } from "./likes.ts";
import { type ListName, measures, placeAmong, rankBy, zoneList, zonePeople } from "./lists.ts";
import { listedPlaces, petScoreWays, rankWeek, weeklyPrizes, zoneLists } from "./tables.ts";

function entryOf(visit: Visit, list: ListName, standing: Standing): RankEntry {
  const { uid, rank, score } = standing;
  return { ...headOf(standing), rank, score, like: likesOf(visit, list, uid) };
}

function listReply(visit: Visit, people: Person[], list: ListName): RankZoneReply {
  const standings = rankBy(people, list);
  // Searched in all standings, not just those shown, so a player in place 70 still learns the
  // rank. A player missing from the standings gets 0 for both rank and score.
  const own = standingOf(standings, visit.player.uid);
  const { phase, secondsLeft } = phaseAt(rankWeek, visit.now);
  // The zone tables know frames for speed and pet alone, so every list but speed shows the pet
  // frame.
  return {
    list: standings.slice(0, listedPlaces).map((standing) => entryOf(visit, list, standing)),
    myRank: own?.rank ?? 0,
    myScore: own?.score ?? 0,
    rewardAvatar: zoneLists[list === "speed" ? "speed" : "pet"].frame,
    remainBeginCompeteSecond: phase === "resting" ? secondsLeft : 0,
  };
}

function boardReply(visit: Visit, list: ListName): RankBoardReply {
  // Cut before the player is looked up, unlike in listReply: place 50 is reported as 50, place 51
  // as -1.
  const listed = zoneList(visit, list).slice(0, listedPlaces);
  return {
    list: listed.map((standing) => ({ ...entryOf(visit, list, standing), speed: standing.speed })),
    myRank: standingOf(listed, visit.player.uid)?.rank ?? -1,
  };
}

function payPrizes(turn: Turn, { begins }: Round) {
  // Who was away for the whole week has not competed.
  const competitor = (uid: number) => {
    const visit = isTownsperson(uid) ? null : turn.find(uid);
    // A visit at the very moment the round begins still counts. Townspeople and uids that the turn
    // cannot find give null.
    return visit && visit.player.presence.seenAt >= begins ? visit : null;
  };
  // Townspeople in this zone stay in the ranking and keep their places. If they hold places 1 and
  // 2, the best player is third and gets the 60 diamonds of that place; the prizes of the first
  // two go to nobody.
  const people = everybody(turn).filter(({ uid }) => zoneOf(uid) === zones.ofPlayers);
  for (const list of ["speed", "pet"] as const) {
    const { name, frame } = zoneLists[list];
    for (const { uid, rank } of rankBy(people, list)) {
      const prize = prizeFor(weeklyPrizes, rank);
      // The player is looked up only for a rank that has a prize, which ends at `listedPlaces`.
      const winner = prize && competitor(uid);
      if (!winner) continue;
      // Merged into a new object, because `prize.rewards` belongs to the table that all winners
      // share.
      const rewards = { ...prize.rewards, ...newFrame(winner, frame) };
      sendMail(winner, { title: "mail43", content: "mail44", params: [{ key: name }, rank], rewards });
    }
  }
  for (const { uid, rank } of rankBy(people, "prestige").slice(0, listedPlaces)) {
    const winner = competitor(uid);
    if (!winner) continue;
    const rewards = frameFor(winner, "prestige", rank);
    // Prestige pays no diamonds, so without a frame to give there is nothing to mail.
    if (Object.keys(rewards).length === 0) continue;
    sendMail(winner, { title: "mail43", content: "mail44", params: [{ key: "ui_rank4" }, rank], rewards });
  }
}

/** The standing rankings of output, pet score and prestige. */
export const rankings = {
  player: { knownPlaces: () => ({ speed: 0, pet: 0 }) },
  world: { rankLikes: () => ({}) },

  login: (visit) => ({
    addSpeed: 0,
    addSpeedRank: 0,
    addPetScore: 0,
    addPetScoreRank: 0,
    ...likesLeft(visit),
    rankZoneDecline: declineOf(visit),
  }),

  greeted: notePlaces,

  settlements: [{ schedule: rankWeek, world: payPrizes }, nightlyLikes],

  deed: notePlace,

  handlers: {
    ...liking,

    "/rank/zone-show": (visit, { type }) => {
      const list = keyOf(type, measures);
      const reply = listReply(visit, zonePeople(visit), list);
      // The player has now seen this place, so the next decline is measured from it. The total
      // lists leave `knownPlaces` alone, since their ranks count all zones and cannot be compared
      // with a place in one.
      if (list === "speed" || list === "pet") visit.player.knownPlaces[list] = reply.myRank;
      return reply;
    },

    "/rank/total-show": (visit, { type }) => listReply(visit, everybody(visit), keyOf(type, measures)),
    "/rank/show": (visit) => boardReply(visit, "prestige"),
    "/rank/speed-show": (visit) => boardReply(visit, "speed"),

    "/pet/show-total-score-pop": (visit) => {
      const { language, pets } = visit.player;
      const ways = petScoreWays.filter(({ system }) => !system || hasUnlocked(visit.player, system));
      const btnName = textOf("ui_main42", language);
      // placeAmong gives 0 to a player without a score, and the `||` then puts a text where the
      // rank would be.
      return {
        totalPetScore: totalScore(pets),
        rank: placeAmong(zonePeople(visit), "pet", visit) || textOf("ui_rank2", language),
        list: ways.map(({ title, icon, goto }) => ({ icon, goto, title: textOf(title, language), btnName })),
      };
    },
  },
} satisfies Feature;
