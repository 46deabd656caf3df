/*
 * Turns the yuan a player has paid in all into a ladder of rewards that starts over after its last
 * tier. One number, `rechargeGotId`, holds the progress: `currentTiers` derives the running cycle
 * from it, and the catalogue, the dot and the claim read that list. A claim moves the number up by
 * one, so tiers are taken in order.
 */
import type { Flag } from "#core/data/wire.ts";
import type { RechargeTier, ShopCatalogue } from "#shop/store/wire.ts";
import type { Handlers } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { diamondPacks, rechargeTiers } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The last recharge tier that was claimed. Ids go on counting through the cycles. */
    rechargeGotId: number;
  }
}

const baseProduct = diamondPacks[0]!;

function currentTiers({ player }: Visit): RechargeTier[] {
  // With six tiers and a `rechargeGotId` of 7, the cycle is 1: ids run from 7 to 12 and amounts
  // start at 998, so the first tier spans 998 to 1004. Claiming tier 6 already turns the list
  // over.
  const cycle = Math.floor(player.rechargeGotId / rechargeTiers.length);
  const start = cycle * rechargeTiers.at(-1)!.need;
  return rechargeTiers.map(({ need, rewards }, index) => ({
    id: cycle * rechargeTiers.length + index + 1,
    begin: start + (rechargeTiers[index - 1]?.need ?? 0),
    need: start + need,
    bet: (start + need) / baseProduct.price,
    rewards,
  }));
}

export const recharge = (visit: Visit): ShopCatalogue["recharge"] => ({
  configList: currentTiers(visit),
  baseOrderId: baseProduct.id,
  gotId: visit.player.rechargeGotId,
  total: visit.player.payments.totalPaid,
});

export function payRechargeDot(visit: Visit): Flag {
  const { rechargeGotId, payments } = visit.player;
  return flagOf(currentTiers(visit).some(({ id, need }) => id > rechargeGotId && need <= payments.totalPaid));
}

export const rechargeHandlers = {
  "/pay-recharge/got-rewards": (visit, params) => {
    const { player } = visit;
    const { id, need, rewards } = byId(currentTiers(visit), params.id);
    if (id <= player.rechargeGotId) throw new Refusal("ui_shop198");
    if (need > player.payments.totalPaid) throw new Refusal("pay_notReached");
    if (id > player.rechargeGotId + 1) throw new Refusal("ui_shop207");
    // Recorded before the reply is built, so that the catalogue and the dot in it count this
    // claim.
    player.rechargeGotId = id;
    return { ...grant(visit, rewards), recharge: recharge(visit), payRechargeDot: payRechargeDot(visit) };
  },
} satisfies Handlers;
