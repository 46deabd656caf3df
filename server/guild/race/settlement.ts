import type { Rewards } from "#core/data/wire.ts";
import { GradeStatus, groupSize } from "#guild/race/wireKinds.ts";
import { frameFor } from "../../account/frames.ts";
import type { Round } from "../../core/calendar.ts";
import { handOver, type Leftovers } from "../../core/leftovers.ts";
import { sendMail } from "../../core/mail.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { pushToMembers } from "../../social/chat/guild.ts";
import { findGuild, playersIn } from "../guilds.ts";
import { guildHooks } from "../hooks.ts";
import type { Guild } from "../state.ts";
import { finishTask, isComplete } from "./board.ts";
import { openRace } from "./enrolment.ts";
import { markClaimed, readyBoxes } from "./replies.ts";
import type { Team } from "./state.ts";
import { grades, placeCoins } from "./tables.ts";
import { handInFinished } from "./taskHandlers.ts";
import { allTeams, findTeam, gradeRanking, groupOf, raceSpan, ranked, tallyOf } from "./teams.ts";
import { playUntil } from "./townRacers.ts";

const gradeSteps = { [GradeStatus.LevelUp]: 1, [GradeStatus.LevelDown]: -1, [GradeStatus.None]: 0 };

function statusOf(scene: Scene, team: Team, rank: number): GradeStatus {
  if (!team.score) return team.grade > 1 ? GradeStatus.LevelDown : GradeStatus.None;
  const { up, down, isUpByRanking } = grades[team.grade - 1]!;
  const place = isUpByRanking ? gradeRanking(scene, team.grade).indexOf(team) + 1 : rank;
  if (place <= up) return GradeStatus.LevelUp;
  return rank > groupSize - down ? GradeStatus.LevelDown : GradeStatus.None;
}

function award(turn: Turn, guild: Guild, team: Team, rank: number) {
  const coins = placeCoins[rank - 1];
  if (!coins || !team.score) return;
  const trophy = `${team.grade}${rank}`;
  team.trophies[trophy] = (team.trophies[trophy] ?? 0) + 1;
  for (const { placedInRace } of guildHooks(turn)) placedInRace?.(turn, guild, rank);
  for (const { uid } of playersIn(guild)) {
    const visit = tallyOf(team, uid).score ? turn.find(uid) : null;
    if (!visit) continue;
    const rewards = { guildCoin: coins * team.grade, ...frameFor(visit, "guildRace", rank) };
    sendMail(visit, { title: "mail37", content: "mail38", params: [guild.name, rank], rewards });
  }
}

/** Scores the tasks that were done in time but not handed in, and drops the others. */
function endTasks(turn: Turn, team: Team) {
  for (const running of team.running)
    if (!running.uuid && isComplete(running)) finishTask(team, running, raceSpan(turn).ends);
  team.running = [];
}

function takeBoxes(visit: Visit): Rewards {
  const team = findTeam(visit, visit.player.guildId);
  const ready = team ? readyBoxes(visit, team) : [];
  if (ready.length) markClaimed(visit, ready);
  return sumRewards(ready.map(({ rewards }) => rewards));
}

/** A finished task still counts for the guild, and may fill a box. */
export const leaversBoxes: Leftovers = {
  inGuild: true,
  take: (visit) => {
    handInFinished(visit);
    return takeBoxes(visit);
  },
};

/**
 * Mails the players what is left in the boxes of a race whose week is over: the next one redraws the teams. Who was away
 * during all of it had no part in it.
 */
export function mailBoxes(turn: Turn) {
  const guilds = allTeams(turn).flatMap(({ guest, gid }) => (guest ? [] : findGuild(turn, gid)!));
  for (const visit of guilds.flatMap(playersIn).flatMap(({ uid }) => turn.find(uid) ?? [])) {
    if (visit.player.presence.seenAt < raceSpan(turn).begins) continue;
    handOver(visit, { take: takeBoxes, letter: { title: "mail37", content: "mail_raceBoxes" } });
  }
}

/** Ends a race: moves guilds between grades and rewards the first three of each group. */
export function settleRace(turn: Turn, { id: round }: Round) {
  openRace(turn, round);
  for (const team of allTeams(turn)) playUntil(turn, team, raceSpan(turn).ends);
  turn.world.guildRace.isSettled = true;
  // Before the first is ranked, all must have their points.
  for (const team of allTeams(turn)) endTasks(turn, team);
  for (const team of allTeams(turn)) {
    if (team.guest) continue;
    const guild = findGuild(turn, team.gid)!;
    const rank = ranked(groupOf(turn, team)).indexOf(team) + 1;
    const status = statusOf(turn, team, rank);
    team.lastResult = { round, grade: team.grade, rank, status };
    team.nextGrade = team.grade + gradeSteps[status];
    award(turn, guild, team, rank);
    pushToMembers(turn, guild, "race:del-task", "");
  }
}
