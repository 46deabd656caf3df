import type { PayDelivery } from "#shop/pay/wire.ts";
import { currentRoundId, type Schedule } from "../core/calendar.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";

export type OrderParams = Record<string, string | undefined>;

/** Something that is sold for money. */
export interface Product<Terms = unknown> {
  /** The id in the stores, such as "purchase1001". */
  id: string;
  /** In yuan. */
  price: number;
  /** How often a player may buy it in each round of a schedule, or ever. */
  limit?: { count: number; per?: Schedule };
  /** For what can be had only once: the player has it. Whoever still pays, as in another store, gets its worth in diamonds. */
  isOwned?(visit: Visit): boolean;
  /** Asked when an order is placed. */
  isOnSale?(visit: Visit): boolean;
  /** What the order keeps for its delivery, as JSON: the player's choices, or contents that may change. May refuse. */
  terms?(visit: Visit, params: OrderParams): Terms;
  /** Hands it over, once for each order. The player has paid: never refuse, even if the offer has ended meanwhile. */
  deliver(visit: Visit, terms: Terms): Partial<PayDelivery>;
}

declare module "../core/feature.ts" {
  interface Feature {
    /** What it sells for money. */
    products?: readonly Product[];
  }
}

declare module "../core/state.ts" {
  interface PlayerParts {
    /** By product: how often it was bought ever, and in the last round in which it was. */
    bought: Record<string, { ever: number; round: number; inRound: number }>;
  }
}

export const allProducts = ({ features }: Visit) => features.flatMap(({ products = [] }) => products);

export function productNamed(visit: Visit, id: string | undefined): Product {
  const product = allProducts(visit).find((each) => each.id === id);
  if (!product) throw new Refusal("tips11");
  return product;
}

/** How often the player has bought a product in the current round of its limit; ever, for one without rounds. */
export function timesBought(visit: Visit, id: string): number {
  const record = visit.player.bought[id];
  return record?.round === roundOf(visit, id) ? record.inRound : 0;
}

/** What was ordered before the present round takes nothing from its limit. */
export function countPurchase(visit: Visit, id: string, orderedAt = visit.now) {
  const { bought } = visit.player;
  const { ever, ...before } = bought[id] ?? { ever: 0, round: 0, inRound: 0 };
  const round = roundOf(visit, id);
  const isOfRound = roundOf(visit, id, orderedAt) === round;
  bought[id] = { ever: ever + 1, ...(isOfRound ? { round, inRound: timesBought(visit, id) + 1 } : before) };
}

const roundOf = (visit: Visit, id: string, time = visit.now) =>
  currentRoundId(productNamed(visit, id).limit?.per, time);
