/*
 * Counts a player's deeds towards the day's tasks, turns claimed tasks into points, and lets the
 * points open boxes. The task list and the ladder of boxes keep separate progress, and the
 * handlers here carry the score from one to the other. What is ready but unclaimed at the end of
 * the day goes out through `leftovers`, tasks first and boxes after.
 */
import { everyDay } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { Ladder } from "../../core/ladder.ts";
import { byId } from "../../core/params.ts";
import { placeOf } from "../../core/places.ts";
import { flagOf } from "../../core/replies.ts";
import { TaskList } from "../../core/tasks.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import type { ListedTask } from "../listedTasks.ts";
import { dailyBoxes, dailyTaskRows } from "./tables.ts";

const tasks = new TaskList("daily", dailyTaskRows, everyDay);
const boxes = new Ladder("daily", dailyBoxes, { schedule: everyDay });

/** The timed events are for those who have the daily tasks. */
export const takesPart = (visit: Visit) => hasUnlocked(visit.player, "dailyTask");

const isOffered = (visit: Visit, { system }: ListedTask) =>
  takesPart(visit) && (!system || hasUnlocked(visit.player, system));
/**
 * A locked task is hidden while its deed has no place to be done. A ready or claimed one stays, so
 * its points can still be collected.
 */
const offered = (visit: Visit) =>
  tasks
    .rows(visit)
    .filter((task) => isOffered(visit, task) && (task.state !== "locked" || placeOf(visit, task.deed) !== null));
const dotOf = (visit: Visit) =>
  flagOf(offered(visit).some(({ state }) => state === "ready") || boxes.show(visit).hasReady);

function taskReply(visit: Visit) {
  const { score, rows } = boxes.show(visit);
  const list = offered(visit).map(({ id, deed, text, need, progress, score, state }) => ({
    id,
    des: text,
    num: need,
    cnt: progress,
    score,
    goto: placeOf(visit, deed) ?? "",
    got: flagOf(state === "claimed"),
  }));
  const rewardList = rows.map(({ id, need, free = {}, state }) => ({
    id,
    needScore: need,
    rewards: free,
    got: flagOf(state.free === "claimed"),
  }));
  return { dailyTask: { score, list, rewardList }, dailyTaskDot: dotOf(visit) };
}

/** The day's tasks, whose points open boxes. */
export const dailyTasks = {
  leftovers: [
    {
      until: everyDay,
      take: (visit) => {
        if (!takesPart(visit)) return {};
        // Points must be added before the boxes are claimed: with 60 points and a ready task of
        // 20, the box at 80 is paid as well.
        for (const { score } of tasks.claimAll(visit, (task) => isOffered(visit, task))) boxes.add(visit, score);
        return boxes.claimAll(visit);
      },
    },
  ],

  login: (visit) => ({ dailyTaskDot: dotOf(visit) }),
  places: { dailyTask: "dailyTask" },

  veteran: (visit) => {
    // These two counts meet the needs of tasks 1 and 2, worth 10 + 20 points once claimed.
    tasks.count(visit, "sign", 1);
    tasks.count(visit, "spend:energy", 30);
  },

  deed: (visit, deed, count) => {
    const finished = tasks.count(visit, deed, count).filter(({ state }) => state === "ready");
    // The dot is pushed only for a finished task that this player is offered, not for one of a
    // feature still closed.
    if (finished.some((task) => isOffered(visit, task))) visit.push("dailyTask:dot", "");
  },

  handlers: {
    "/daily-task/show": taskReply,

    "/daily-task/finish": (visit, { id }) => {
      // Called for its check alone: the id is looked up among the offered tasks before `claim`
      // changes anything.
      byId(offered(visit), id);
      boxes.add(visit, tasks.claim(visit, id).score);
      visit.did("dailyTask");
      // Built last, so the reply shows the new score and the claimed mark.
      return taskReply(visit);
    },

    "/daily-task/got-reward": (visit, { id }) => ({ ...grant(visit, boxes.claim(visit, id)), ...taskReply(visit) }),
  },
} satisfies Feature;
