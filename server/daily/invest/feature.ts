/*
 * Runs a two-part reward: the first part is paid at once and starts a count-down, the second is
 * paid for enough prestige before it ends. The state moves from nothing taken to `got1` and then
 * `got2`, and `endsAt` means something only after the first step. Every handler answers with a
 * fresh `investRecord`.
 */
import type { Flag } from "#core/data/wire.ts";
import type { Investment } from "#daily/invest/wire.ts";
import { secondsTo } from "../../core/clock.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, prestigeOf } from "../../core/wallet.ts";
import { investment, superOfferEvery } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The count-down starts with the first reward. */
    invest: { got1: Flag; got2: Flag; endsAt: number };
  }
}

function investRecord({ player, now }: Visit): Investment {
  const { got1, got2, endsAt } = player.invest;
  return {
    config: investment,
    remainSecond: got1 ? secondsTo(endsAt, now) : investment.second,
    canBegin: got1 ? 0 : 1,
    got1,
    got2,
    showSuper: flagOf(player.uid % superOfferEvery === 0),
  };
}

function begin({ player, now }: Visit) {
  // `second` is in seconds and the clock in milliseconds: 86,400 times 1000 puts the end one day
  // after now.
  player.invest = { got1: 1, got2: 0, endsAt: now + investment.second * 1000 };
}

/**
 * Prestige alone is not enough; the first part must have been taken.
 */
const isReached = ({ player }: Visit) => player.invest.got1 === 1 && prestigeOf({ player }) >= investment.prestige;

/** The timed investment that a new town starts with. */
export const invest = {
  player: { invest: () => ({ got1: 0, got2: 0, endsAt: 0 }) },

  login: (visit) => ({ invest: investRecord(visit) }),

  // Marks both parts as taken, so that neither can be claimed and no leftover is paid.
  settled: ({ player }) => {
    player.invest = { got1: 1, got2: 1, endsAt: 0 };
  },

  veteran: begin,

  leftovers: [
    {
      until: ({ player }) => player.invest.endsAt,
      take: (visit) => {
        const { invest } = visit.player;
        // The same conditions as for a claim by hand, except for the deadline, since this runs for
        // what the deadline left behind.
        if (invest.got2 || !isReached(visit)) return {};
        invest.got2 = 1;
        return investment.rewards2;
      },
    },
  ],

  handlers: {
    "/invest/show": investRecord,

    "/invest/got1": (visit, { rewardType = "0" }) => {
      const { got1, showSuper } = investRecord(visit);
      if (got1) throw new Refusal("ui_invest10");
      const { by, paid, give } = earn(visit, rewardType, { free: true });
      // The larger part by video is open only to uids that `superOfferEvery` divides, here the
      // even ones.
      if (by === "video" && !showSuper) throw new Refusal("tips16");
      // Comes before the reply is built, so that the record in it already shows the running
      // count-down.
      begin(visit);
      const rewards = by === "video" ? investment.superRewards : investment.rewards1;
      return { ...investRecord(visit), ...paid, ...give(rewards) };
    },

    "/invest/got2": (visit) => {
      const { invest } = visit.player;
      if (invest.got2) throw new Refusal("ui_invest10");
      if (!isReached(visit)) throw new Refusal("ui_invest12");
      // The end itself is too late: a claim at exactly `endsAt` is refused.
      if (invest.endsAt <= visit.now) throw new Refusal("ui_invest15");
      invest.got2 = 1;
      return { ...investRecord(visit), ...grant(visit, investment.rewards2) };
    },
  },
} satisfies Feature;
