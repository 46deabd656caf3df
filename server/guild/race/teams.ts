/*
 * Looks up and orders the teams of the latest race for the other race modules. It only reads, and
 * it hides the difference between guilds, whose name and members come from the guild itself, and
 * guests, who carry both in their team.
 */
import { GuildPosition } from "#guild/wireRules.ts";
import { spanOf } from "../../core/calendar.ts";
import type { Scene } from "../../core/turn.ts";
import { findGuild } from "../guilds.ts";
import type { Tally, Team } from "./state.ts";
import { schedule } from "./tables.ts";

/** When the race that the teams belong to begins and ends. */
export const raceSpan = ({ world }: Scene) => spanOf(schedule, world.guildRace.round, "race");

/**
 * The end time closes the race even if settleRace has not run yet; `isSettled` closes it for good.
 */
export const isRunning = (scene: Scene) => !scene.world.guildRace.isSettled && scene.now < raceSpan(scene).ends;

export const allTeams = (scene: Scene) => scene.records("raceTeam").values();

/**
 * A guild id of 0 stands for no guild and gives undefined.
 */
export const findTeam = (scene: Scene, gid: number) => (gid ? scene.records("raceTeam").get(gid) : undefined);

export const groupOf = (scene: Scene, { group }: Team) => allTeams(scene).filter((team) => team.group === group);

/** Best first; of equal scores, the one reached first. */
export const ranked = (teams: Team[]) =>
  [...teams].sort((a, b) => b.score - a.score || a.scoredAt - b.scoredAt || a.column - b.column);

/** The teams of a grade that have scored, best first. */
export const gradeRanking = (scene: Scene, grade: number) =>
  ranked(allTeams(scene).filter((team) => team.grade === grade && team.score > 0));

export function emblemOf(scene: Scene, team: Team) {
  const { name, icon } = team.guest ?? findGuild(scene, team.gid)!;
  return { name, icon };
}

export function crewOf(scene: Scene, { gid, guest }: Team): { uid: number; position: GuildPosition }[] {
  if (!guest) return findGuild(scene, gid)!.members;
  return guest.uids.map((uid, index) => ({ uid, position: index ? GuildPosition.member : GuildPosition.leader }));
}

/**
 * The zero tally is a fresh object that is not stored in the team, so anything written to it is
 * lost.
 */
export const tallyOf = (team: Team, uid: number): Tally =>
  team.tallies[uid] ?? { free: 0, bought: 0, finished: 0, score: 0 };

/**
 * Given-up tasks stay in the same list under their old `uid`, so the uid alone is not enough. The
 * test needs every `uuid` to be above 0.
 */
export const runningTaskOf = (team: Team, uid: number) => team.running.find((one) => one.uid === uid && !one.uuid);
