import type { Feature } from "../core/feature.ts";
import { flagOf } from "../core/replies.ts";
import { paidTotals } from "./orders.ts";
import { paymentHandlers, waitingOrders } from "./payments.ts";
import { allProducts } from "./products.ts";

/** Orders and payments. Whatever is sold for money is a product of some feature. */
export const payments = {
  player: {
    payments: () => ({ orders: [], lastNumber: 0, totalPaid: 0 }),
    bought: () => ({}),
  },
  world: { sales: () => ({ isOpen: true }) },

  login: (visit) => ({
    totalPaid: visit.player.payments.totalPaid,
    paid: {
      ...paidTotals(visit),
      ...waitingOrders(visit),
      switch: flagOf(visit.world.sales.isOpen),
      orderIds: allProducts(visit).map(({ id }) => id),
      // Not on sale, but the client expects every key.
      jigsawGift: { id: "", costNum: 0, rewards: {} },
    },
  }),

  handlers: paymentHandlers,
} satisfies Feature;
