import { mostPacks } from "#core/tables/limits.ts";
import { dayLength } from "../core/clock.ts";
import type { Feature } from "../core/feature.ts";
import { byId, whole } from "../core/params.ts";
import { flagOf } from "../core/replies.ts";
import { charge, grant } from "../core/wallet.ts";
import { boughtSlingshotItems } from "../games/slingshot/records.ts";
import { boughtSupplies } from "../parking/records.ts";
import { largePack, shopDiamondItemConfigs } from "./diamondItems.ts";
import { idleOffers } from "./idleOffers.ts";
import { paidTotals } from "./orders.ts";
import { paymentHandlers, waitingOrders } from "./payments.ts";
import { vipRemain } from "./privileges/vip.ts";
import { allProducts } from "./products.ts";
import { catalogueHandlers, shopDots } from "./store/catalogue.ts";
import { packProducts, payShopGift } from "./store/packs.ts";
import { rechargeHandlers } from "./store/recharge.ts";
import { rechargeTiers } from "./store/tables.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** When VIP ends; -1 is never. */
    vipUntil: number;
  }
}

/** Orders and payments, the shop, and what diamonds buy. */
export const shop = {
  player: {
    vipUntil: () => 0,
    payments: () => ({ orders: [], lastNumber: 0, totalPaid: 0 }),
    bought: () => ({}),
    rechargeGotId: () => 0,
  },
  world: { sales: () => ({ isOpen: true }) },

  products: packProducts,

  // Enough to claim the first two recharge tiers.
  veteran: ({ player }) => {
    player.payments.totalPaid = rechargeTiers[1]!.need;
  },

  login: (visit) => ({
    vipRemain: vipRemain(visit),
    totalPaid: visit.player.payments.totalPaid,
    shopDiamondItemConfigs,
    paid: {
      ...idleOffers,
      ...paidTotals(visit),
      ...waitingOrders(visit),
      ...shopDots(visit),
      switch: flagOf(visit.world.sales.isOpen),
      orderIds: allProducts(visit).map(({ id }) => id),
      payShopGift: payShopGift(visit),
    },
  }),

  rewards: {
    vipDay: ({ player, now }, days) => {
      if (player.vipUntil !== -1) player.vipUntil = Math.max(player.vipUntil, now) + days * dayLength;
    },
  },

  handlers: {
    ...paymentHandlers,
    ...catalogueHandlers,
    ...rechargeHandlers,
    "/player/sync-vip": (visit) => ({ vipRemain: vipRemain(visit) }),
    "/shop/buy-diamond-item": (visit, { id, buyCnt }) => {
      const item = byId(shopDiamondItemConfigs, id);
      const count = whole(buyCnt, 1, mostPacks);
      const paid = charge(visit, { diamond: item.money * count });
      const bonus = Math.floor(count / largePack) * Number(item.numAdd10Bet);
      return {
        ...paid,
        ...grant(visit, { [item.type]: item.num * count + bonus }),
        ...boughtSupplies(visit, item.type),
        ...boughtSlingshotItems(visit, item.type),
      };
    },
  },
} satisfies Feature;
