import { randomUUID } from "node:crypto";
import { type OrderField, OrderStatus, type PayDelivery } from "#shop/pay/wire.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { resourcePops } from "../resources/feature.ts";
import { countPurchase, type OrderParams, productNamed, timesBought } from "./products.ts";
import { payRechargeDot } from "./store/recharge.ts";

/** The payment channel. Stores that have order ids go by the name of that field. */
export type Till = OrderField | "signedPurchase" | "test";

export interface Order {
  id: string;
  till: Till;
  productId: string;
  price: number;
  terms?: unknown;
  /** Older orders lack it. */
  orderedAt?: number;
  status: OrderStatus;
  /** The store's proof of payment. */
  receipt?: string;
}

declare module "../core/state.ts" {
  interface PlayerParts {
    /** Orders are kept with their buyer, so nobody else can name one. */
    payments: { orders: Order[]; lastNumber: number; totalPaid: number };
  }
  interface WorldParts {
    /** False hides everything that costs money. */
    sales: { isOpen: boolean };
  }
}

const diamondsPerYuan = 10;

/** How many delivered orders are remembered, to distinguish a repeated receipt from a forged one. */
const keptDelivered = 50;

export const paidTotals = ({ player }: Visit) => ({
  totalPaid: player.payments.totalPaid,
  hasPaidOrderIds: Object.fromEntries(Object.entries(player.bought).map(([id, { ever }]) => [id, ever])),
});

/** Returns the order for a product. One that is paid already comes first, so that nobody pays twice. */
export function placeOrder(visit: Visit, till: Till, productId: string | undefined, params: OrderParams): Order {
  const { payments, uid } = visit.player;
  const product = productNamed(visit, productId);
  const open = payments.orders.find(
    (order) => order.till === till && order.productId === product.id && order.status !== OrderStatus.Delivered,
  );
  if (open?.status === OrderStatus.Cangot) return open;

  if (!visit.world.sales.isOpen) throw new Refusal("tips24");
  if (product.isOnSale?.(visit) === false) throw new Refusal("pay_ended");
  if (product.isOwned?.(visit)) throw new Refusal("pay_soldOut");
  if (product.limit && timesBought(visit, product.id) >= product.limit.count) throw new Refusal("pay_soldOut");
  const details = { price: product.price, terms: product.terms?.(visit, params), orderedAt: visit.now };
  // One unpaid order for each product: several of them could be paid beyond its limit.
  if (open) return Object.assign(open, details);
  const id = `${uid}-${++payments.lastNumber}`;
  const order = { id, till, productId: product.id, status: OrderStatus.Create, ...details };
  payments.orders.push(order);
  return order;
}

export function findOrder({ player }: Visit, matches: (order: Order) => boolean): Order {
  const order = player.payments.orders.find(matches);
  if (!order) throw new Refusal("pay_noOrder");
  return order;
}

/** Call it only on the store's confirmation of the payment, never on the client's. Returns the receipt. */
export function markPaid(order: Order): string {
  if (order.status === OrderStatus.Create) order.status = OrderStatus.Cangot;
  return (order.receipt ??= randomUUID());
}

/** Delivers a paid order. Asked again, as after a lost reply, it says so and delivers nothing. */
export function deliverOrder(visit: Visit, order: Order): PayDelivery {
  const { productId, status } = order;
  if (status === OrderStatus.Create) throw new Refusal("tips57");
  if (status === OrderStatus.Delivered) return { orderId: productId, isRepeat: 1 };

  const { payments } = visit.player;
  const product = productNamed(visit, productId);
  const makeUp = product.isOwned?.(visit) ? { diamond: Math.round(order.price * diamondsPerYuan) } : null;
  order.status = OrderStatus.Delivered;
  const forgotten = payments.orders.filter((each) => each.status === OrderStatus.Delivered).slice(0, -keptDelivered);
  payments.orders = payments.orders.filter((each) => each === order || !forgotten.includes(each));
  // Prices have cents, which floating point would let drift.
  payments.totalPaid = Math.round((payments.totalPaid + order.price) * 100) / 100;
  countPurchase(visit, productId, order.orderedAt);
  visit.did("pay");
  visit.did("topUp", order.price);
  return {
    ...product.deliver(visit, order.terms),
    ...(makeUp && grant(visit, makeUp)),
    ...paidTotals(visit),
    orderId: productId,
    payRechargeDot: payRechargeDot(visit),
    resourcePops: resourcePops(visit),
  };
}

/** Orders, pays and delivers in one step, without money: for test payments, veterans and tests. */
export function buyForTest(visit: Visit, productId: string | undefined, params: OrderParams = {}): PayDelivery {
  const order = placeOrder(visit, "test", productId, params);
  markPaid(order);
  return deliverOrder(visit, order);
}
