import type { Flag, PaidBlock, PlayerRecord, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";

export enum OrderStatus {
  /** Not paid yet. */
  Create = 1,
  /** Paid, and waiting for its delivery. */
  Cangot = 2,
  Delivered = 3,
}

/** Each channel has its own name for the id of an order. */
export type OrderField =
  "midasOrderId" | "zijieMiniOrderId" | "pvqOrderId" | "googleOrderId" | "appleOrderId" | "tapOrderId" | "wxAppOrderId";

export type OrderName = { [Field in OrderField]?: string };

/** What a host or a store needs to take the money. */
export interface ClientRequest {
  mode: string;
  env: number;
  offerId: string;
  currencyType: string;
  platform: string;
  buyQuantity: number;
  zoneId: string;
  /** The order's id. */
  customId: string;
  extraInfo: string;
}

export interface PayOrder extends OrderName, Partial<Pick<PlayerRecord, "resourcePops">> {
  status: OrderStatus;
  /** Both name the product. */
  orderId: string;
  productId: string;
  clientRequest: ClientRequest;
  clientData: ClientRequest;
}

/** The reply to a delivery. A feature adds the fields that its products send by declaration merging. */
export interface PayDelivery
  extends Omit<TotalsReply, "totalPaid" | keyof RewardReply>,
    RewardReply,
    Partial<Omit<PaidBlock, "vip">>,
    Partial<Pick<PlayerRecord, "resourcePops" | "loginDot">> {
  /** The product. */
  orderId: string;
  /** The order was delivered before, and this reply brings nothing. */
  isRepeat?: Flag;
  /** For the purchase report of the "zr" shell. */
  reportInfo?: { uid: number };
}

/** The option that the player has picked for each slot of a product, counted from 1: `{ id2: 12 }`. */
export type Choices = { [slot: `id${number}`]: number };

type Create = { params: { productId: string } & Choices; reply: PayOrder };
type Check = { params: OrderName; reply: PayOrder };
type Dispatch<Proof = unknown> = { params: OrderName & Proof; reply: PayDelivery };

declare module "#core/data/wire.ts" {
  /** Features add the records of what they sell. Offers that do not run are null, but every key is sent. */
  interface PaidBlock {
    totalPaid: number;
    /** How often each product was bought. */
    hasPaidOrderIds: Record<string, number>;
    orderIds: string[];
    /** The paid orders of the native builds that wait for their delivery. */
    appOrders?: ({ orderId: string; status: number } & OrderName)[];
    petFightGift: {
      orderId: string;
      price: number;
      limit: number;
      buyCnt: number;
      rewardsList: { type: string; cnt: number }[];
    };
    slingshotGift: { id: string; costNum: number; rewards: Rewards };
    jigsawGift: { id: string; costNum: number; rewards: Rewards };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pay-on-midas/create-order": Create;
    "/pay-on-midas/check-order": Check;
    "/pay-on-midas/dispatch": Dispatch;
    "/pay-on-qq-midas/create-order": Create;
    "/pay-on-qq-midas/check-order": Check;
    "/pay-on-qq-midas/dispatch": Dispatch;
    "/pay-on-zijie-mini/create-order": Create;
    "/pay-on-zijie-mini/check-order": Check;
    "/pay-on-zijie-mini/dispatch": Dispatch;
    "/pay-on-pvq/create-order": Create;
    "/pay-on-pvq/check-order": Check;
    "/pay-on-pvq/dispatch": Dispatch;
    "/pay-tap/create-order": Create;
    "/pay-tap/check-order": Check;
    "/pay-tap/dispatch": Dispatch;
    "/pay-on-wx-app/create-order": { params: { orderId: string } & Choices; reply: PayOrder };
    "/pay-on-wx-app/check-order": Check;
    "/pay-on-wx-app/dispatch": Dispatch;
    "/pay-on-google/create-order": Create;
    "/pay-on-google/check-order": Check;
    "/pay-on-google/set-order-token": {
      params: { googleOrderId: string; purchaseToken: string };
      reply: Partial<Pick<PlayerRecord, "resourcePops">>;
    };
    /** Takes the order's id, or the store's purchase as JSON. */
    "/pay-on-google/dispatch": Dispatch<{ data?: string }>;
    "/pay-on-apple/create-order": Create;
    /** Takes the order's id, or the product and the store's receipt. */
    "/pay-on-apple/dispatch": Dispatch<{ order?: string; receipt?: string }>;

    /** `isPaid`: a former order for it is paid and waits for its delivery, so nothing must be charged. */
    "/paid/can-pay": { params: { id: string } & Choices; reply: { isPaid: Flag } };
    "/paid/create-order": { params: { data: string; sign: string } };
    /** Without the store's signed purchase it is a test payment for the product `orderId`. */
    "/paid/pay-by-rmb": { params: { data: string; sign: string } | { orderId: string }; reply: PayDelivery };

    /** These three exist only where the server allows test payments. */
    "/pay/pay-on-test": { params: { orderId: string } & Choices; reply: PayDelivery };
    /** A stand-in store reports an order as paid, by its id or its product. */
    "/pay/stand-in-paid": { params: { order: string }; reply: { id: string; productId: string; receipt: string } };
    "/pay/stand-in-prices": { reply: { prices: Record<string, number> } };
  }
}
