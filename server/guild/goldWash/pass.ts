import type { GoldWashPassRecords } from "#guild/goldWash/wire.ts";
import { everyWeek } from "../../core/calendar.ts";
import { Ladder, passRow } from "../../core/ladder.ts";
import type { Visit } from "../../core/visit.ts";
import type { Product } from "../../shop/products.ts";
import { passProduct, passSteps } from "./tables/rewards.ts";

/**
 * The player's own points of the week. The paid row is sold as having no time limit, so a bought pass goes on until its
 * top.
 */
export const pass = new Ladder("goldWash", passSteps, { schedule: everyWeek, outlastsRoundIfPaid: true });

export function passRecords(visit: Visit): GoldWashPassRecords {
  const { score, level, isPaid, rows } = pass.show(visit);
  // At the top the bar stays full.
  const next = Math.min(level, rows.length - 1);
  const from = rows[next - 1]?.need ?? 0;
  const needed = rows[next]!.need - from;
  return {
    scoreRewardsBase: { progress: [Math.min(score - from, needed), needed, score], lvl: level, hasBuy: Number(isPaid) },
    scoreRewards: {
      orderId: passProduct.id,
      price: passProduct.price,
      rewards: rows.map(passRow),
    },
  };
}

export const paidRow: Product = {
  ...passProduct,
  isOwned: (visit) => pass.show(visit).isPaid,
  isOnSale: (visit) => visit.player.guildId > 0,
  deliver: (visit) => {
    pass.unlockPaid(visit);
    return passRecords(visit);
  },
};
