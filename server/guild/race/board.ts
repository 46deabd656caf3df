/*
 * Moves tasks between a team's slots, its running list and its members' tallies. Taking a slot or
 * picking up a given-up task both start a task, which uses one of the player's free or bought
 * tasks. The team's total rises just when a slot is taken, so passing a task on does not count
 * twice. A given-up task stays in the running list, marked by a uuid, until somebody retakes or
 * removes it.
 */
import { minute } from "../../core/clock.ts";
import type { Random } from "../../core/random.ts";
import type { Scene } from "../../core/turn.ts";
import { findGuild, memberOf } from "../guilds.ts";
import { raceAcceptOptions } from "../settings/tables.ts";
import type { RunningTask, Slot, Task, Team } from "./state.ts";
import { levelScores, rules, taskKinds } from "./tables.ts";
import { crewOf, tallyOf } from "./teams.ts";

/* The moves on a team's task board, for players and townspeople alike. The callers check what is allowed. */

export const targetOf = ({ kind, level }: Task) => taskKinds[kind].targets[level - 1]!;

/**
 * Levels count from 1, so level 1 reads the first entry.
 */
export const scoreOf = ({ level }: Task) => levelScores[level - 1]!;

export const isComplete = ({ task, progress }: RunningTask) => progress >= targetOf(task);

export const tasksPerMember = rules.freeTasks + rules.boughtTasks;

/**
 * Three members allowed 9 tasks each, with 20 taken, leave 27 - 20 = 7.
 */
export const teamTasksLeft = (scene: Scene, team: Team) =>
  Math.max(0, crewOf(scene, team).length * tasksPerMember - team.taken);

/** Whether the guild's settings let this member take tasks. */
export function mayAccept(scene: Scene, team: Team, uid: number) {
  // Guests have no guild to look up.
  if (team.guest) return true;
  const guild = findGuild(scene, team.gid)!;
  const limit = raceAcceptOptions.find(({ id }) => id === guild.raceAcceptLimit);
  return !limit || memberOf(guild, uid)!.position <= limit.position;
}

export const allKinds = Object.keys(taskKinds) as Task["kind"][];

export const drawTask = (random: Random, kinds = allKinds): Task => ({
  kind: random.pick(kinds),
  level: random.whole(1, levelScores.length),
});

function startTask(team: Team, uid: number, task: Task): RunningTask {
  const tally = tallyOf(team, uid);
  tally[tally.free < rules.freeTasks ? "free" : "bought"]++;
  // Stored back because finishing reads the tally straight from the team and needs it there.
  team.tallies[uid] = tally;
  const running = { uid, task, progress: 0 };
  team.running.push(running);
  return running;
}

/** Takes a slot's task; the slot waits for `next`. */
export function takeSlot(team: Team, uid: number, slot: Slot, next: Task, at: number) {
  const running = startTask(team, uid, slot.task);
  team.taken++;
  slot.task = next;
  slot.readyAt = at + rules.slotMinutes * minute;
  return running;
}

/** Takes a task that was given up; it counts against the team's total already. */
export function retake(team: Team, uid: number, givenUp: RunningTask) {
  removeTask(team, givenUp);
  return startTask(team, uid, givenUp.task);
}

export function removeTask(team: Team, running: RunningTask) {
  team.running = team.running.filter((other) => other !== running);
}

export function giveUp(team: Team, running: RunningTask) {
  removeTask(team, running);
  // The copy replaces the running task, so callers must go on with the returned object.
  const givenUp = { ...running, progress: 0, uuid: ++team.lastUuid };
  team.running.push(givenUp);
  return givenUp;
}

export function finishTask(team: Team, running: RunningTask, at: number) {
  const score = scoreOf(running.task);
  const tally = team.tallies[running.uid]!;
  removeTask(team, running);
  tally.finished++;
  tally.score += score;
  // Keeps the score from before this task: 100 plus 60 leaves lastScore at 100.
  team.lastScore = team.score;
  team.score += score;
  team.scoredAt = at;
}
