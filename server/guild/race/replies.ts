/*
 * Turns the state of a race into the records that the client gets, and works out what a player can
 * still claim, accept or look at. The small record builders feed the larger ones: raceState joins
 * the standings, the score boxes, the dots and the times of the phases into one reply, while
 * loginRace sends a short form of it. Box claims are kept on the player together with their round,
 * and markClaimed is the one function here that writes them. Handlers should therefore make their
 * changes first and build their replies afterwards.
 */
import type * as Wire from "#guild/race/wire.ts";
import { PopType } from "#guild/race/wireKinds.ts";
import { spanOf } from "../../core/calendar.ts";
import { dayLength, secondsTo } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import { placeOf } from "../../core/places.ts";
import type { TextKey } from "../../core/texts.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { isOfficer, membership } from "../guilds.ts";
import { isComplete, mayAccept, scoreOf, targetOf, tasksPerMember, teamTasksLeft } from "./board.ts";
import type { RunningTask, Slot, Task, Team } from "./state.ts";
import { banners, grades, rules, schedule, scoreBoxes, taskKinds } from "./tables.ts";
import { crewOf, emblemOf, findTeam, groupOf, isRunning, raceSpan, ranked, runningTaskOf, tallyOf } from "./teams.ts";

const taskRecord = (task: Task): Wire.RaceTask => ({
  des: taskKinds[task.kind].des,
  val: targetOf(task),
  round: task.level,
  score: scoreOf(task),
  icon: task.kind,
  feature: taskKinds[task.kind].feature,
});

/**
 * `remain` is counted from the `now` of this scene, so a record is right only for the moment at
 * which it is built.
 */
export const slotRecord = ({ now }: Scene, { id, task, readyAt }: Slot): Wire.RaceTaskSlot => ({
  ...taskRecord(task),
  id,
  remain: secondsTo(readyAt, now),
});

/** Where the player of this visit goes on with their own task; if nowhere, back to the race, to give it up. */
const gotoOf = (scene: Scene | Visit, { uid, task }: RunningTask) =>
  "player" in scene && scene.player.uid === uid ? (placeOf(scene, taskKinds[task.kind].deed) ?? "guildMatch") : "";

/**
 * The person behind `uid` must be one that findPerson knows. `uuid` stays undefined while somebody
 * still works on the task, and `goto` is an empty string except for the visitor's own task.
 */
export const runningRecord = (scene: Scene | Visit, running: RunningTask): Wire.RaceRunningTask => ({
  ...headOf(findPerson(scene, running.uid)!),
  ...taskRecord(running.task),
  uuid: running.uuid,
  nowVal: running.progress,
  goto: gotoOf(scene, running),
});

/** What all members are told of an accepted task. `from` is its slot, or the given-up task. */
export const acceptRecord = (scene: Scene, team: Team, running: RunningTask, from: Slot | RunningTask) => ({
  uid: running.uid,
  runningTask: runningRecord(scene, running),
  totalRemainCnt: teamTasksLeft(scene, team),
  ...("id" in from ? { id: from.id, taskBoard: slotRecord(scene, from) } : { deleteRunningTaskId: from.uuid }),
});

export function counters(visit: Visit, team: Team): Wire.RaceCounters {
  // Outside a race nothing can be accepted, bought or torn up. A `tearUpRemain` of -1 also goes to
  // members who are no officers, whereas an officer who has used up all tear-ups gets 0.
  if (!isRunning(visit)) return { remainAccept: 0, remainBuy: 0, totalRemainCnt: 0, tearUpRemain: -1 };
  // A member without a tally counts as zero, so all 7 free and 2 bought tasks remain; after 3 free
  // ones, `remainAccept` is 7 - 3 = 4.
  const { free, bought } = tallyOf(team, visit.player.uid);
  return {
    remainAccept: rules.freeTasks - free,
    remainBuy: rules.boughtTasks - bought,
    totalRemainCnt: teamTasksLeft(visit, team),
    tearUpRemain: isOfficer(membership(visit).member) ? rules.tearUps - team.tornUp : -1,
  };
}

export function claimedBoxes({ player, world }: Visit) {
  const { round, ids } = player.guildRace.boxes;
  // Claims of an earlier round read as none, so nothing has to be reset when a race opens.
  return round === world.guildRace.round ? ids : [];
}

/**
 * Score and grade must both suffice, and the exact score is enough. Box 5 needs 6000 points and
 * grade 2, so a team of grade 1 with 6500 points does not reach it.
 */
export const isReached = (team: Team, { score, unlockGrade }: (typeof scoreBoxes)[number]) =>
  team.score >= score && team.grade >= unlockGrade;

/** The boxes that the player can open. */
export const readyBoxes = (visit: Visit, team: Team) =>
  scoreBoxes.filter((box) => isReached(team, box) && !claimedBoxes(visit).includes(box.id));

export function markClaimed(visit: Visit, boxes: { id: number }[]) {
  // Starting from claimedBoxes drops the ids of older rounds before the new round is written
  // beside the list. Duplicates are not filtered out, so callers pass only boxes that are still
  // unclaimed.
  const ids = [...claimedBoxes(visit), ...boxes.map(({ id }) => id)];
  visit.player.guildRace.boxes = { round: visit.world.guildRace.round, ids };
}

/**
 * Boxes open from grade 1 get no rank name. For `unlockGrade` 2 the key is 95 + 2, so
 * `guildMatch97`.
 */
export const boxRecords = (visit: Visit): Wire.RaceScoreReward[] =>
  scoreBoxes.map((box) => ({
    ...box,
    got: Number(claimedBoxes(visit).includes(box.id)),
    rankName: box.unlockGrade > 1 ? (`guildMatch${95 + box.unlockGrade}` as TextKey) : "",
  }));

/** The pop-ups that the player has not seen yet. */
export function pendingPops(visit: Visit, { lastResult }: Team): Wire.RacePop[] {
  const { seenStart, seenResult } = visit.player.guildRace;
  const pops: Wire.RacePop[] = [];
  // Both marks are rounds, so a pop-up stays pending until markPopsSeen moves its mark up. The
  // result of the last race comes before the start of the new one.
  if (lastResult && lastResult.round > seenResult) pops.push({ type: PopType.EndMatch, ...lastResult });
  if (isRunning(visit) && visit.world.guildRace.round > seenStart) pops.push({ type: PopType.StartMatch });
  return pops;
}

function hasTaskNews(visit: Visit, team: Team) {
  const { uid } = visit.player;
  const running = runningTaskOf(team, uid);
  // While the player has a task, only its completion is news; free tasks left over do not matter
  // until it is handed in or given up.
  if (running) return isComplete(running);
  const { remainAccept, totalRemainCnt } = counters(visit, team);
  // `remainBuy` is left out on purpose of the test: a task that would have to be paid for lights
  // no dot.
  return remainAccept > 0 && totalRemainCnt > 0 && mayAccept(visit, team, uid);
}

export function raceDots(visit: Visit) {
  const team = findTeam(visit, visit.player.guildId);
  if (!team) return [0, 0, 0];
  const hasBox = readyBoxes(visit, team).length > 0;
  // The order is fixed: pop-ups, boxes, tasks. `[1, 0, 1]` means an unseen pop-up, no box to open
  // and news about tasks.
  return [pendingPops(visit, team).length > 0, hasBox, hasTaskNews(visit, team)].map(Number);
}

/**
 * Members who have not scored count too, and an empty crew divides by 1 instead of 0.
 */
export const averageScore = (scene: Scene, team: Team) =>
  Math.round(team.score / Math.max(1, crewOf(scene, team).length));

export function standings(scene: Scene, own: Team): Wire.RaceStandings {
  const groups = ranked(groupOf(scene, own)).map((team, index) => {
    const { gid, column, score, lastScore } = team;
    return { gid, ...emblemOf(scene, team), color: column, score, lastScore, rank: index + 1 };
  });
  // Ranks are given while the list is still in order of score; only then is it put in order of
  // column. A leader in column 4 keeps rank 1 wherever it ends up in the list.
  groups.sort((a, b) => a.color - b.color);
  return { groups, score: own.score, averageScore: averageScore(scene, own) };
}

export function raceState(visit: Visit, team: Team): Wire.RaceState {
  const { now } = visit;
  const { ends } = raceSpan(visit);
  const next = spanOf(schedule, visit.world.guildRace.round + 1, "race");
  const run = isRunning(visit);
  // `endRemain` runs from now to the end of the current phase, `nextRemainTime` is the full length
  // of the one after. During a race that is the pause from Saturday to Monday, 48 hours; during
  // the pause it is the next race, 120 hours.
  const [phaseEnds, nextPhaseEnds] = run ? [ends, next.begins] : [next.begins, next.ends];
  const { distanceUnit, buyCost, refreshCost } = rules;
  return {
    ...standings(visit, team),
    distanceUnit,
    buyCost,
    refreshCost,
    run: Number(run),
    endRemain: secondsTo(phaseEnds, now),
    nextRemainTime: secondsTo(nextPhaseEnds, phaseEnds),
    grade: team.nextGrade,
    gradeForRank: team.grade,
    gradeConfigs: grades.map((_, index) => ({
      id: index + 1,
      rankName: `guildMatch${index + 1}` as TextKey,
      rankInfo: `guildMatch${80 + 2 * index}`,
    })),
    rankDes: "guildMatch42",
    configAcceptCnt: tasksPerMember,
    scoreRewards: boxRecords(visit),
    raceDot: raceDots(visit),
    tips: banners.usual,
    firstTip: ends - now < dayLength ? banners.lastDay : banners.welcome,
  };
}

export function loginRace(visit: Visit, team?: Team): Wire.LoginRaceInfo {
  const running = team && runningTaskOf(team, visit.player.uid);
  const raceDot = raceDots(visit);
  // No team and no running task give the same empty answer, but the dots are still sent.
  if (!running) return { icon: "", val: 0, nowVal: 0, raceDot };
  return { icon: running.task.kind, val: targetOf(running.task), nowVal: running.progress, raceDot };
}
