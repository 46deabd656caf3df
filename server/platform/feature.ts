/*
 * Keeps what the host around the game tells the server: reminders allowed, milestones reached and
 * identity cards checked. Deeds flow in through the deed hook, which adds them up per milestone
 * and pushes each one when its need is met. The handlers answer the host's own requests.
 */
import { dayLength, dayOf } from "../core/clock.ts";
import type { Feature } from "../core/feature.ts";
import { flag, keyOf } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { milestones } from "./tables/milestones.ts";
import { minors } from "./tables/minors.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** How many reminders of each kind the "wx" host may still send. */
    reminders: Record<string, number>;
    /** The progress towards each milestone, by its push. */
    milestones: Record<string, number>;
  }
}

function mayMinorsPlay(now: number) {
  const { hour, weekdays, holidays } = minors;
  // Date.parse reads a bare date as midnight UTC, so dayOf has to number the days to match that.
  const isHoliday = holidays.some((date) => Date.parse(date) === dayOf(now) * dayLength);
  return new Date(now).getHours() === hour && (isHoliday || weekdays.includes(new Date(now).getDay()));
}

/** What the hosts and shells of the game report. */
export const platform = {
  player: {
    reminders: () => ({ sign: 0, dailyEnergy: 0, dice: 0, guildGoldWashBegin: 0, mergeEnergy: 0 }),
    videoScore: () => 0,
    milestones: () => ({}),
  },

  login: ({ player }) => ({ wxSubscribe: player.reminders, videoScore: player.videoScore }),

  deed: (visit, deed, count) => {
    const progress = visit.player.milestones;
    for (const { push, need } of milestones.filter((milestone) => milestone.deed === deed)) {
      const before = progress[push] ?? 0;
      // A finished milestone is skipped, so it is pushed once. With a need of 40 and gains of 25,
      // the second gain reaches 50 and pushes; the third does nothing.
      if (before >= need) continue;
      progress[push] = before + count;
      if (before + count >= need) visit.push(push, "");
    }
  },

  handlers: {
    "/wx/subscribe-callback": ({ player: { reminders } }, { success, tmpId, tmpStatus }) => {
      const kind = keyOf(tmpId, reminders);
      if (flag(success) && tmpStatus === "accept") reminders[kind]!++;
      return { wxSubscribe: reminders };
    },
    "/player/check-id-card": ({ now }, { idCard = "" }) => {
      // The leading comma skips the whole match. A card of the wrong form leaves year undefined
      // and is refused below.
      const [, year, month, day] = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dX]$/.exec(idCard)?.map(Number) ?? [];
      if (!year) throw new Refusal("tips46");
      // Months count from 0 in Date, hence the subtraction. From the 18th birthday on, the hour no
      // longer matters.
      if (now < new Date(year + 18, month! - 1, day).getTime() && !mayMinorsPlay(now))
        throw new Refusal("verify8", {}, 41000);
      return {};
    },
    // Nothing is sent to devices from here.
    "/player/set-device-token": () => ({}),
  },
} satisfies Feature;
