import type { PaidBlock } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { suppliesOf } from "../../parking/records.ts";
import { type Product, timesBought } from "../products.ts";
import { endGift, runOf, secondsLeft } from "./runs.ts";
import { dicePack, parkGift } from "./tables.ts";

/** Of the limited packs, only the dice pack has a view, so no other is ever started. */
function limitGift(visit: Visit): NonNullable<PaidBlock["limitGift"]> {
  const endRemain = secondsLeft(visit, "dicePack");
  if (!endRemain) return {};
  const { id, price, rewards } = dicePack;
  const isFirstUnlock = timesBought(visit, id) ? 0 : 1;
  return { dicePack: { id, endRemain, costType: "rmb", costNum: price, isFirstUnlock, rewards } };
}

const products: Product<number>[] = [
  {
    id: dicePack.id,
    price: dicePack.price,
    isOnSale: (visit) => secondsLeft(visit, "dicePack") > 0,
    terms: (visit) => runOf(visit, "dicePack"),
    deliver: (visit, run) => {
      endGift(visit, "dicePack", run);
      return { ...grant(visit, dicePack.rewards), limitGift: limitGift(visit) };
    },
  },
  {
    id: parkGift.id,
    price: parkGift.money,
    deliver: (visit) => ({ ...grant(visit, parkGift.rewards), ...suppliesOf(visit), parkGift }),
  },
];

/** The dice pack, which runs for some hours, and the parking pack, which is always on sale. */
export const singlePacks = {
  products,
  login: (visit) => ({ paid: { limitGift: limitGift(visit), parkGift } }),
  handlers: { "/paid/limit-gift/show": (visit) => ({ limitGift: limitGift(visit) }) },
} satisfies Feature;
