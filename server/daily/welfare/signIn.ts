import type { Flag, Rewards } from "#core/data/wire.ts";
import { signDotIndex } from "#daily/welfare/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { checkReady } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { scaledPrize } from "../../town/prizes.ts";
import { signConfig, signCumulativeConfig } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /**
     * `lastDay` is the calendar day of the latest sign-in; `days` counts them all, `track` those of this track. `given`
     * lists what the days of the week have brought.
     */
    signIn: { lastDay: number; days: number; track: number; claimed: Record<number, Flag>; given: Rewards[] };
  }
}

/** In another time zone, an earlier day may seem to come again. */
const hasSigned = ({ player }: Visit) => player.signIn.lastDay >= player.day;

const hasChest = ({ player: { signIn } }: Visit) =>
  signCumulativeConfig.some(({ id, addDay }) => addDay <= signIn.track && !signIn.claimed[id]);

function signRecord(visit: Visit) {
  const { days, track } = visit.player.signIn;
  const todaySign = hasSigned(visit);
  const week = signConfig.length;
  // A full week stays on show until the next day.
  return { todaySign, signDay: todaySign && days ? ((days - 1) % week) + 1 : days % week, cumulativeSign: track };
}

/** Days to come bring more as the town grows. */
function signDays(visit: Visit) {
  const { signDay } = signRecord(visit);
  const given = visit.player.signIn.given.slice(0, signDay);
  return signConfig.map(({ id, rewards }, day) => ({ id, rewards: given[day] ?? scaledPrize(visit, rewards) }));
}

/** Counts today as signed, without its reward. */
export function markSigned({ player }: Visit) {
  const { signIn } = player;
  if (signIn.lastDay >= player.day) return;
  signIn.lastDay = player.day;
  signIn.days++;
  signIn.track++;
}

/** The seven-day sign-in and its cumulative track. */
export const signIn = {
  player: { signIn: () => ({ lastDay: 0, days: 0, track: 0, claimed: {}, given: [] }) },

  login: (visit) => ({
    ...signRecord(visit),
    gotCumulativeSignRewards: visit.player.signIn.claimed,
    signConfig: signDays(visit),
    signCumulativeConfig,
  }),

  loginDots: (visit) => ({ [signDotIndex]: flagOf(!hasSigned(visit) || hasChest(visit)) }),

  settled: markSigned,

  veteran: (visit) => {
    markSigned(visit);
    Object.assign(visit.player.signIn, { days: 10, track: 10 });
  },

  // A track whose milestones are all claimed begins again.
  midnight: ({ player: { signIn } }) => {
    if (signCumulativeConfig.every(({ id }) => signIn.claimed[id])) Object.assign(signIn, { track: 0, claimed: {} });
  },
  places: { sign: "sign" },

  handlers: {
    "/player/sign": (visit) => {
      if (hasSigned(visit)) throw new Refusal("ui_sign12");
      const { signDay } = signRecord(visit);
      const { rewards } = signDays(visit)[signDay]!;
      visit.player.signIn.given[signDay] = rewards;
      markSigned(visit);
      visit.did("sign");
      return { ...grant(visit, rewards), ...signRecord(visit) };
    },

    "/player/got-sign-cumulative-rewards": (visit, params) => {
      const { track, claimed } = visit.player.signIn;
      const { id, addDay, rewards } = byId(signCumulativeConfig, params.id);
      checkReady(claimed[id] ? "claimed" : track >= addDay ? "ready" : "locked");
      claimed[id] = 1;
      return { ...grant(visit, rewards), gotCumulativeSignRewards: claimed };
    },
  },
} satisfies Feature;
