/*
 * Counts deeds towards the pass's daily and monthly tasks and turns finished tasks into points.
 * countTasks feeds the two lists, the claim functions collect from them, and taskLists and
 * taskDots report their state. Claiming only returns the points; adding them to the pass is left
 * to the caller.
 */
import type { SeasonTask, TaskStep } from "#battle/pass/wire.ts";
import { everyDay, everyMonth } from "../../core/calendar.ts";
import type { Deed } from "../../core/deeds.ts";
import { sumBy } from "../../core/numbers.ts";
import { byId } from "../../core/params.ts";
import { TaskList, type TaskProgress } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { dailyTasks, type PassTask, seasonTasks } from "./tables.ts";

const daily = new TaskList("petFightDaily", dailyTasks, everyDay);
const season = new TaskList("petFightSeason", seasonTasks, everyMonth);

const statuses = { claimed: 1, ready: 2, locked: 3 } as const;

const taskRecord = ({ id, score, des, progress, need, state }: PassTask & TaskProgress): SeasonTask => ({
  id,
  score,
  des,
  nowVal: progress,
  taskVal: need,
  status: statuses[state],
});

export const taskLists = (visit: Visit) => ({
  dailyTask: daily.rows(visit).map(taskRecord),
  seasonTask: season.rows(visit).map(taskRecord),
});

export const taskDots = (visit: Visit): [number, number] => [
  Number(daily.hasReady(visit)),
  Number(season.hasReady(visit)),
];

/** Returns the task's points, or refuses. */
export function claimTask(visit: Visit, id: string | undefined): number {
  const task = byId([...dailyTasks, ...seasonTasks], id);
  // The check compares by identity, so it depends on byId returning the very object from the
  // table; a copy of a daily task would be looked for in the seasonal list.
  return (dailyTasks.includes(task) ? daily : season).claim(visit, id).score;
}

/** Claims all finished tasks of a list, and returns their points. */
export const claimTasks = (visit: Visit, list: "daily" | "season") =>
  sumBy((list === "daily" ? daily : season).claimAll(visit), ({ score }) => score);

const isOfFight = (deed: Deed) => deed === "petFight" || deed === "winPetFight" || deed.startsWith("petGrade:");

/** What a fight moves goes with its replies, so that no tip gives the result away; other finished tasks are pushed. */
export function countTasks(visit: Visit, deed: Deed, count: number) {
  const { league } = visit.player;
  // Deeds done while the league is locked are not counted later either.
  if (!league.isUnlocked) return;
  for (const task of [daily, season].flatMap((list) => list.count(visit, deed, count))) {
    const step: TaskStep = { ...taskRecord(task), oldVal: task.before };
    // Fight tasks wait here whether finished or not, whereas other deeds push a step only for a
    // task that is ready.
    if (isOfFight(deed)) league.movedTasks.push(step);
    else if (task.state === "ready") visit.push("petFight:bpTask", step);
  }
}
