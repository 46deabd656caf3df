import type { Feature } from "../../core/feature.ts";
import { catalogueHandlers, shopDots } from "./catalogue.ts";
import { packProducts, payShopGift } from "./packs.ts";
import { rechargeHandlers } from "./recharge.ts";
import { rechargeTiers } from "./tables.ts";

/** The shop's packs, its wheel and the rewards for top-ups. */
export const store = {
  player: { rechargeGotId: () => 0 },
  products: packProducts,

  // Enough to claim the first two recharge tiers.
  veteran: ({ player }) => {
    player.payments.totalPaid = rechargeTiers[1]!.need;
  },

  login: (visit) => ({ paid: { ...shopDots(visit), payShopGift: payShopGift(visit) } }),

  places: { "video:ShopWheelShare": "shop" },
  handlers: { ...catalogueHandlers, ...rechargeHandlers },
} satisfies Feature;
