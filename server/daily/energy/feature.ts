/*
 * Gives out energy in fixed windows of the day, once a day for each window. A claim goes from the
 * window's index to a daily counter, then through `earn`, which decides between free and video,
 * and finally to the reply. The same dot is used for the login, the board and the replies, and a
 * push announces the minute in which it lights up.
 */
import { exploreDice } from "../../battle/explore/hub.ts";
import { minute } from "../../core/clock.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { energyWindows } from "./tables.ts";

/**
 * Counters are numbered from 1 like the ids in requests: index 0 uses `dailyEnergy1`.
 */
const counter = (index: number) => `dailyEnergy${index + 1}`;
const hourOf = ({ now }: Visit) => new Date(now).getHours();
const isClaimed = (visit: Visit, index: number) => leftToday(visit, counter(index), 1) === 0;

function energyDot(visit: Visit) {
  const hour = hourOf(visit);
  // The end hour is excluded: the window from 7 to 11 is free at 10:59 and missed at 11:00.
  const isFree = energyWindows.some(
    ({ timeRange: [start, end] }, index) => start <= hour && hour < end && !isClaimed(visit, index),
  );
  return { dailyEnergyDot: flagOf(isFree) };
}

/** Missed energy, which a video still brings. */
const isMissed = (visit: Visit, index: number) =>
  energyWindows[index]!.timeRange[1] <= hourOf(visit) && !isClaimed(visit, index);

/** Energy that is free within its hours, and takes a video after them. The server's clock decides. */
export const dailyEnergy = {
  login: energyDot,
  board: { dots: energyDot },

  deed: (visit, deed, minutes) => {
    if (deed !== "passMinute") return;
    // They are rounded.
    const before = visit.asOf(visit.now - (minutes + 1) * minute);
    // Only a change from 0 to 1 is pushed. While a window stays open and unclaimed, both moments
    // show 1 and nothing is sent.
    if (energyDot(visit).dailyEnergyDot > energyDot(before).dailyEnergyDot) visit.push("dailyEnergy:dot", "");
  },

  places: {
    "video:FreeEnergyOrGoldShare": (visit) =>
      energyWindows.some((_, index) => isMissed(visit, index)) ? "dice" : null,
  },

  handlers: {
    "/daily-energy/show": (visit) => ({
      configList: energyWindows,
      gotDailyEnergy: energyWindows.map((_, index) => flagOf(isClaimed(visit, index))),
      ...energyDot(visit),
      utcOffset: -new Date(visit.now).getTimezoneOffset(),
    }),

    "/daily-energy/got": (visit, { id, rewardType }) => {
      const index = whole(id, 1, energyWindows.length) - 1;
      const {
        timeRange: [start, end],
        rewards,
      } = energyWindows[index]!;
      if (hourOf(visit) < start) throw new Refusal("ui_dice26");
      // Counted before `earn`, which can still refuse; a refusal has to leave the claim unused.
      useToday(visit, counter(index), 1);
      // Once the window has ended, `free` is false and the energy takes a video.
      const { by, paid, give } = earn(visit, rewardType, { free: hourOf(visit) < end });
      if (by === "video") visit.did("video:FreeEnergyOrGoldShare");
      return { ...paid, ...give(rewards), ...energyDot(visit), exploreDice: exploreDice(visit) };
    },
  },
} satisfies Feature;
