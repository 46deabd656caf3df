/*
 * Sells the league's gift pack, limited per day. The product and the record shown to the client
 * draw on the same table entry, so price and limit agree.
 */
import { everyDay } from "../../core/calendar.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { type Product, timesBought } from "../../shop/products.ts";
import { giftPack } from "./tables.ts";

const { id, price, limit, rewards } = giftPack;

export const giftRecord = (visit: Visit) => ({
  orderId: id,
  price,
  limit,
  buyCnt: timesBought(visit, id),
  rewardsList: Object.entries(rewards).map(([type, cnt]) => ({ type, cnt })),
});

export const giftProduct: Product = {
  id,
  price,
  limit: { count: limit, per: everyDay },
  isOnSale: ({ player }) => player.league.isUnlocked,
  // The reply carries the gift's record beside the granted rewards.
  deliver: (visit) => ({ ...grant(visit, rewards), petFightGift: giftRecord(visit) }),
};
