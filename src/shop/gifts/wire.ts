/*
 * Describes the gift data that the client and the server exchange. The first types are shapes that
 * views and helpers share. The `declare module` blocks then merge the gifts into types that other
 * modules own: the paid record, the payment delivery, the endpoints and the pushes. Many replies
 * are picked from `PaidBlock`, so a record and the reply that renews it cannot drift apart.
 * Nothing here exists at run time.
 */
import type { CoinsReply, Flag, PaidBlock, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import type { ParkingSupplies } from "#parking/wire.ts";

/** An offer for a limited time. */
interface PaidOffer {
  orderId: string;
  price: number;
  originalPrice: number;
  endRemain: number;
  rewardsPre: { id: number; type: string; cnt: number }[];
}

export interface SevenGift {
  orderId: string;
  price: number;
  /**
   * `takeStarterRecords` copies this and `dot` into `sevenGiftLogin`.
   */
  remainSecond: number;
  /** How many days are reached, 0 to 7. */
  day: number;
  /**
   * Decides whether the view offers the purchase or the collecting of all due days.
   */
  hasBuy: Flag;
  dot: Flag;
  /** A day is due when its `remain` is below 1. */
  rewards: { id: number; rewards: Rewards; got: Flag; remain: number }[];
}

/**
 * One reward that may fill a slot. It is also what the picker's event carries.
 */
export interface MarketCandidate {
  id: number;
  type: string;
  cnt: number;
}

export interface MarketSlot {
  /**
   * Serves as the slot's key in the `chooseIds` object.
   */
  id: number;
  /**
   * The slot picture depends on it: 2 has its own, and other values share one.
   */
  quality: number;
  /** 0 while nothing is picked. */
  chooseId: number;
  /**
   * `chooseId` refers to the `id` of one of these.
   */
  rewardsPre: MarketCandidate[];
}

export interface MarketBox {
  /**
   * Sent as `itemId` with a pick, while `orderId` is what the purchase uses.
   */
  id: number;
  orderId: string;
  price: number;
  /**
   * The bargain label appears when this is above 0.
   */
  originalPrice: number;
  /**
   * Above 0 the box can be bought and its picks changed; at 0 neither is offered.
   */
  remainCnt: number;
  items: MarketSlot[];
}

/**
 * Fields that both replies declare are dropped from `TotalsReply` first. A plain intersection
 * would demand both types at once, so a field that is a string in one and a number in the other
 * would become `never`.
 */
type Granted = Omit<TotalsReply, keyof RewardReply> & RewardReply;

/** `sevenGift` is left out when that offer does not run. */
export type StarterClaim = Granted & Pick<PaidBlock, "newGift" | "payNewGiftDot"> & { sevenGift?: SevenGift };

declare module "#core/data/wire.ts" {
  interface LimitGift {
    id: string;
    costType: string;
    costNum: number;
    isFirstUnlock: Flag;
    rewards: Rewards;
  }

  // Offers typed with `null` can be absent, so readers must check them before use.
  interface PaidBlock {
    newGift: {
      /**
       * Goes to the pay button as the order id.
       */
      id: string;
      price: number;
      /**
       * Once set, the views offer claiming in place of the pay button.
       */
      isPay: Flag;
      finish: Flag;
      isDayShow: Flag;
      isOpenShow: Flag;
      userType: string;
      /**
       * The position is the day: entry 0 is day 1, which is claimed with `id` 1. An entry is
       * claimable while `canGot` is set and `got` is not.
       */
      list: { canGot: Flag; got: Flag; rewards: Rewards }[];
    };
    payNewGiftDot: Flag;
    /**
     * A short form of `SevenGift` without its rewards, which come with the show request.
     */
    sevenGiftLogin: { remainSecond: number; dot: Flag };
    coolGift: {
      prestigeLimit: number;
      dot: Flag;
      theme: number;
      endRemain: number;
      list: { costType: string; costNum: number; orderId: string; canBuy: Flag; isGot: Flag; rewards: Rewards }[];
    };
    piggyBank: { begin: number; end: number; now: number; orderId: string; price: number; endRemain: number } | null;
    trainingPetGift: PaidOffer | null;
    petGift: PaidOffer | null;
    petRollerGift: PaidOffer | null;
    specialDiamond: {
      orderId: string;
      price: number;
      endRemain: number;
      rewardDiamond: number;
      originalRewardDiamond: number;
    } | null;
    boostCompetition: { endRemain: number; list: (PaidOffer & { id: number; remainCnt: number })[] } | null;
    comeOnGift: {
      dot: Flag;
      endRemain: number;
      rewardsList: { id: number; type: string; val: number; got: Flag; orderId: string; price: number }[];
    } | null;
    /**
     * A reply to a pick replaces this as a whole, so old boxes and slots should not be kept across
     * it.
     */
    supermarket: { endRemain: number; list: MarketBox[] } | null;
    parkGift: { id: string; money: number; rewards: Rewards };
  }
}

declare module "#shop/pay/wire.ts" {
  // `Partial` makes the parking supplies optional, since a payment need not deliver them.
  interface PayDelivery extends Partial<ParkingSupplies> {
    sevenGift?: SevenGift;
  }
}

declare module "#core/net/wire.ts" {
  // Each key is a path. `params` is declared just where the request takes some.
  interface Endpoints {
    "/new-gift/show": {
      params: { isDayShow: Flag; isOpenShow: Flag };
      reply: Pick<PaidBlock, "newGift" | "payNewGiftDot"> & { paid?: PaidBlock };
    };
    /** The packs that are offered for a time. */
    "/paid/limit-gift/show": { reply: Pick<PaidBlock, "limitGift"> };
    "/paid/limit-gift/show-boost-competition": { reply: Pick<PaidBlock, "boostCompetition"> };
    "/paid/limit-gift/show-come-on-gift": { reply: Pick<PaidBlock, "comeOnGift"> };
    "/paid/limit-gift/got-come-on-gift-rewards": {
      params: { id: number };
      reply: CoinsReply & Pick<PaidBlock, "comeOnGift"> & { rewards: Rewards };
    };
    "/paid/limit-gift/show-special-diamond": { reply: Pick<PaidBlock, "specialDiamond"> };
    "/paid/limit-gift/show-piggy-bank": { reply: Pick<PaidBlock, "piggyBank"> };
    "/paid/limit-gift/show-pet-gift": { reply: Pick<PaidBlock, "petGift"> };
    "/paid/limit-gift/show-pet-roller-gift": { reply: Pick<PaidBlock, "petRollerGift"> };
    "/paid/limit-gift/show-training-pet-gift": { reply: Pick<PaidBlock, "trainingPetGift"> };
    "/paid/limit-gift/show-supermarket": { reply: Pick<PaidBlock, "supermarket"> };
    "/paid/cool-gift/show": { reply: Pick<PaidBlock, "coolGift"> };
    /** `id` is the day, counted from 1. */
    "/new-gift/got-rewards": { params: { id: number }; reply: StarterClaim };
    "/paid/seven/show": { reply: { sevenGift?: SevenGift } };
    "/paid/seven/got": { params: { id: number }; reply: StarterClaim };
    "/paid/seven/got-all": { reply: StarterClaim };
    /** Takes the next step, if it is free. */
    "/paid/cool-gift/got": { reply: Granted & Pick<PaidBlock, "coolGift"> };
    /** `chooseIds` is a JSON object: the picked candidate, or 0, for every slot of the box. */
    "/paid/limit-gift/choose-supermarket-reward": {
      /**
       * `itemId` is the id of the box, not of the slot.
       */
      params: { itemId: number; chooseIds: string };
      reply: Pick<PaidBlock, "supermarket">;
    };
  }

  interface Pushes {
    /** The key of a gift pack. */
    "limitGift2:unlock": string;
    "limitGift3:unlock": string;
  }
}
