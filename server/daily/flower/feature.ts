import type { RedFlowerData } from "#daily/flower/wire.ts";
import { roundAt } from "../../core/calendar.ts";
import { dayOf } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { Ladder } from "../../core/ladder.ts";
import { sendMail } from "../../core/mail.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList, flagOf } from "../../core/replies.ts";
import { TaskList } from "../../core/tasks.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { takesPart } from "../welfare/tasks.ts";
import { flowerPrize, flowerSteps, flowerTasks, flowerWeek } from "./tables.ts";

const tasks = new TaskList("redFlower", flowerTasks, flowerWeek);
const track = new Ladder("redFlower", flowerSteps, {
  schedule: flowerWeek,
  onLeftovers: (visit, rewards) => sendMail(visit, { title: "mail11", content: "mail12", rewards }),
});

const days = [...new Set(flowerTasks.map(({ day }) => day))];
const todayOf = ({ now }: Visit) => dayOf(now) - dayOf(roundAt(flowerWeek, now).begins) + 1;

function eventRecord(visit: Visit): RedFlowerData {
  const { language } = visit.player;
  const { score, hasReady, rows } = track.show(visit);
  const all = tasks.rows(visit);
  const taskList = days.map((day) => {
    const own = all.filter((task) => task.day === day);
    const unlock = flagOf(day <= todayOf(visit));
    const list = own.map(({ id, text, need, progress, state, score, goto }) => ({
      uuid: String(id),
      title: text,
      need,
      now: progress,
      coin: score,
      goto,
      got: flagOf(state === "claimed"),
    }));
    return { day, unlock, dot: flagOf(unlock && own.some(({ state }) => state === "ready")), list };
  });
  return {
    redFlowerCoin: score,
    flowerRewardsList: rows.map(({ id, need, free, state }) => ({
      id,
      need,
      got: flagOf(state.free === "claimed"),
      rewardsList: asList(free),
    })),
    taskList,
    redFlowerDot: [flagOf(hasReady), flagOf(taskList.some(({ dot }) => dot))],
    title: textOf("redFlower_1", language),
    des: [textOf("redFlower_9", language), textOf("redFlower_4", language)],
    bigRewards: flowerPrize,
    getRewardType: "redFlowerCoin",
  };
}

function gateRecord(visit: Visit) {
  if (!takesPart(visit)) return null;
  const dot = flagOf(eventRecord(visit).redFlowerDot.includes(1));
  return { dot, endRemain: roundAt(flowerWeek, visit.now).secondsLeft };
}

/** A week of tasks whose coins climb a track of rewards. */
export const redFlower = {
  login: (visit) => ({ activity: { redFlower: gateRecord(visit) ?? { dot: 0, endRemain: 0 } } }),

  explore: { redFlower: gateRecord },

  veteran: (visit) => {
    tasks.count(visit, "spend:energy", 70);
    track.add(visit, 20);
  },

  deed: (visit, deed, count) => {
    const finished = tasks.count(visit, deed, count).filter(({ state }) => state === "ready");
    if (finished.some(({ day }) => day <= todayOf(visit)) && takesPart(visit)) visit.push("redFlower:dot", "");
  },

  handlers: {
    "/red-flower/show": eventRecord,

    "/red-flower/got-task": (visit, { uuid }) => {
      const { day, score } = tasks.claim(visit, uuid);
      if (day > todayOf(visit)) throw new Refusal("tips21");
      track.add(visit, score);
      return eventRecord(visit);
    },

    "/red-flower/got-rewards": (visit, { id }) => ({ ...grant(visit, track.claim(visit, id)), ...eventRecord(visit) }),
  },
} satisfies Feature;
