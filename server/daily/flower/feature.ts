/*
 * Runs a weekly event in which deeds finish tasks, claimed tasks pay coins, and coins climb a
 * track of rewards. `tasks` and `track` follow the same schedule, so both belong to the same week.
 * Rewards that may hold the frame pass through `stillNew` before they are shown or granted, which
 * keeps the list and the payment alike. What was left unclaimed at the end of the week is
 * collected by `leftovers` and sent in a letter.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { RedFlowerData } from "#daily/flower/wire.ts";
import { roundAt, roundIdAt } from "../../core/calendar.ts";
import { dayOf } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { Ladder } from "../../core/ladder.ts";
import { placeOf } from "../../core/places.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList, flagOf } from "../../core/replies.ts";
import { TaskList } from "../../core/tasks.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { takesPart } from "../welfare/tasks.ts";
import { diamondsForFrame, flowerPrize, flowerSteps, flowerTasks, flowerWeek } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The week whose event has paid the frame, so that its track goes on showing it. */
    flowerFrameWeek: number;
  }
}

const tasks = new TaskList("redFlower", flowerTasks, flowerWeek);
const track = new Ladder("redFlower", flowerSteps, { schedule: flowerWeek });

const days = [...new Set(flowerTasks.map(({ day }) => day))];
const weekOf = ({ now }: Visit) => roundIdAt(flowerWeek, now);
/**
 * Counts from 1: on the day the round begins the difference is 0, and five days later the result
 * is 6.
 */
const todayOf = ({ now }: Visit) => dayOf(now) - dayOf(roundAt(flowerWeek, now).begins) + 1;

/** The frame comes once; in later weeks its owner gets diamonds. */
function stillNew(visit: Visit, rewards: Rewards): Rewards {
  const { [flowerPrize.type]: frame, ...others } = rewards;
  const { bag, flowerFrameWeek } = visit.player;
  // The rewards stay as they are if they hold no frame, if the player does not own it yet, or if
  // this very week has paid it. Without the last case a claimed step would change to diamonds as
  // soon as the frame was in the bag.
  if (!frame || !bag[flowerPrize.type] || flowerFrameWeek === weekOf(visit)) return rewards;
  // `sumRewards` adds to diamonds that the step already has: 100 and 100 become 200.
  return sumRewards([others, { diamond: diamondsForFrame }]);
}

function claimStep(visit: Visit, id: string | undefined): Rewards {
  // This must run before the frame is granted, because `stillNew` looks into the bag to tell
  // whether it is owned.
  const rewards = stillNew(visit, track.claim(visit, id));
  // Noted only when the frame itself is paid. Weeks that pay diamonds instead leave the old week
  // in place.
  if (flowerPrize.type in rewards) visit.player.flowerFrameWeek = weekOf(visit);
  return rewards;
}

function eventRecord(visit: Visit): RedFlowerData {
  const { language } = visit.player;
  const { score, hasReady, rows } = track.show(visit);
  const all = tasks.rows(visit);
  const taskList = days.map((day) => {
    const own = all.filter((task) => task.day === day);
    // Days to come are listed too, but locked, and their finished tasks light no dot.
    const unlock = flagOf(day <= todayOf(visit));
    const list = own.map(({ id, deed, text, need, progress, state, score }) => ({
      uuid: String(id),
      title: text,
      need,
      now: progress,
      coin: score,
      goto: placeOf(visit, deed) ?? "",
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
      rewardsList: asList(stillNew(visit, free ?? {})),
    })),
    taskList,
    redFlowerDot: [flagOf(hasReady), flagOf(taskList.some(({ dot }) => dot))],
    title: textOf("redFlower_1", language),
    des: [textOf("redFlower_collect", language), textOf("redFlower_4", language)],
    bigRewards: asList(stillNew(visit, { [flowerPrize.type]: flowerPrize.val }))[0],
    getRewardType: "redFlowerCoin",
  };
}

function gateRecord(visit: Visit) {
  if (!takesPart(visit)) return null;
  // Either dot is enough: a step to claim on the track, or a finished task on an open day.
  const dot = flagOf(eventRecord(visit).redFlowerDot.includes(1));
  return { dot, endRemain: roundAt(flowerWeek, visit.now).secondsLeft };
}

/** A week of tasks whose coins climb a track of rewards. */
export const redFlower = {
  player: { flowerFrameWeek: () => -1 },

  leftovers: [
    {
      until: flowerWeek,
      take: (visit) => {
        if (!takesPart(visit)) return {};
        // Tasks come first, as their coins may reach further steps that `claimAll` on the track
        // then includes. The other way round, those steps would be missed.
        for (const { score } of tasks.claimAll(visit)) track.add(visit, score);
        return stillNew(visit, track.claimAll(visit));
      },
      letter: { title: "mail11", content: "mail12" },
    },
  ],

  login: (visit) => ({ activity: { redFlower: gateRecord(visit) ?? { dot: 0, endRemain: 0 } } }),

  explore: { redFlower: gateRecord },

  veteran: (visit) => {
    // 70 energy finishes the first day's task of 60 but not the second day's of 120, so a veteran
    // begins with something to claim.
    tasks.count(visit, "spend:energy", 70);
    // 20 coins stay below the first step, which needs 30.
    track.add(visit, 20);
  },

  deed: (visit, deed, count) => {
    const finished = tasks.count(visit, deed, count).filter(({ state }) => state === "ready");
    // Tasks of later days count from the beginning and may finish early. They are not announced,
    // since they cannot be claimed yet.
    if (finished.some(({ day }) => day <= todayOf(visit)) && takesPart(visit)) visit.push("redFlower:dot", "");
  },

  handlers: {
    "/red-flower/show": eventRecord,

    "/red-flower/got-task": (visit, { uuid }) => {
      const { day, score } = tasks.claim(visit, uuid);
      // The task has already been claimed at this point. The refusal must undo that, so that it
      // can be claimed when its day comes.
      if (day > todayOf(visit)) throw new Refusal("tips21");
      track.add(visit, score);
      return eventRecord(visit);
    },

    "/red-flower/got-rewards": (visit, { id }) => ({ ...grant(visit, claimStep(visit, id)), ...eventRecord(visit) }),
  },
} satisfies Feature;
