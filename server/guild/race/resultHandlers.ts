/*
 * Answers the requests that show a race and its rankings, and pays out the score boxes. The member
 * table is built in one place for the player's own team and for any other that is looked up.
 * Opening the race screen also marks its pop-ups as seen, and claiming a box changes the player
 * before the reply is put together, so the order of steps matters in both.
 */
import { findPerson, headOf } from "../../core/directory.ts";
import type { Handlers } from "../../core/feature.ts";
import { byId, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { enterDot, guildCoins } from "../replies.ts";
import { ownTeam } from "./enrolment.ts";
import {
  averageScore,
  boxRecords,
  claimedBoxes,
  isReached,
  markClaimed,
  pendingPops,
  raceDots,
  raceState,
} from "./replies.ts";
import type { Team } from "./state.ts";
import { grades, rules, scoreBoxes } from "./tables.ts";
import { crewOf, emblemOf, findTeam, gradeRanking, tallyOf } from "./teams.ts";

/** A team's members, best first. */
const memberRows = (visit: Visit, team: Team) =>
  crewOf(visit, team)
    .map(({ uid, position }) => {
      // Members who never took a task have a zero tally, so they are listed too, with `join` 0.
      // `join` looks at free tasks alone.
      const { free, finished, score } = tallyOf(team, uid);
      return { ...headOf(findPerson(visit, uid)!), position, join: Number(free > 0), finishCnt: finished, score };
    })
    .sort((a, b) => b.score - a.score);

export function markPopsSeen({ player, world }: Visit, { lastResult }: Team) {
  // The mark moves even when the race is already over, so its start is not announced later.
  player.guildRace.seenStart = world.guildRace.round;
  if (lastResult) player.guildRace.seenResult = lastResult.round;
}

export const resultHandlers = {
  "/guild/race/show": (visit) => {
    const team = ownTeam(visit);
    // Must be read before markPopsSeen, which would leave nothing pending.
    const pops = pendingPops(visit, team);
    markPopsSeen(visit, team);
    return { ...raceState(visit, team), pops, guildEnterDot: enterDot(visit) };
  },

  // The client's receipt for a finished task; nothing depends on it.
  "/guild/race/i-know": () => ({}),

  "/guild/race/show-guild": (visit, { gid }) => {
    const team = findTeam(visit, whole(gid));
    if (!team) throw new Refusal("tips11");
    const members = memberRows(visit, team);
    return {
      ...emblemOf(visit, team),
      id: team.gid,
      score: team.score,
      trophyCnt: team.trophies,
      members,
      totalMember: members.length,
      averageScore: averageScore(visit, team),
    };
  },

  "/guild/race/rank": (visit, { grade }) => {
    const own = ownTeam(visit);
    const teams = gradeRanking(visit, whole(grade, 1, grades.length));
    const list = teams
      .slice(0, rules.rankingLength)
      .map((team, index) => ({ ...emblemOf(visit, team), id: team.gid, score: team.score, rank: index + 1 }));
    // The place is looked up in the whole ranking, not in the shortened list: a team in place 73
    // gets 73 although the list ends at 50. A team of another grade or without points is not
    // found, and -1 + 1 = 0 turns into -1.
    return { list, myRank: teams.findIndex(({ gid }) => gid === own.gid) + 1 || -1 };
  },

  "/guild/race/show-score-contribute": (visit) => ({ members: memberRows(visit, ownTeam(visit)) }),

  "/guild/race/got-score-reward": (visit, { id }) => {
    const box = byId(scoreBoxes, id);
    if (!isReached(ownTeam(visit), box)) throw new Refusal("guildMatch58");
    if (claimedBoxes(visit).includes(box.id)) throw new Refusal("guildMatch61");
    // Marked before the reply is built, as raceDots and boxRecords read the claims and would
    // otherwise still offer this box.
    markClaimed(visit, [box]);
    const granted = grant(visit, box.rewards);
    return { ...granted, ...guildCoins(visit), raceDot: raceDots(visit), scoreRewards: boxRecords(visit) };
  },
} satisfies Handlers;
