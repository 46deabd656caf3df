/*
 * Declares the shapes of the shop's data on the network; nothing here runs. Fields, endpoints and
 * pushes are merged into interfaces of other modules, so that each feature can add its own share.
 * The show endpoints reply with picks of PaidBlock, which means that their keys and types follow
 * the block when it changes.
 */
import type { CoinsReply, Flag, PaidBlock, Rewards } from "#core/data/wire.ts";
import type { SlingshotItems } from "#games/slingshot/wire.ts";
import type { ParkingSupplies } from "#parking/wire.ts";
import type { MarketBox } from "./gifts/wire.ts";
import type { ShopGift } from "./store/wire.ts";

/** An offer for a limited time. */
export interface PaidOffer {
  orderId: string;
  price: number;
  originalPrice: number;
  endRemain: number;
  /**
   * A list instead of a Rewards map, so entries keep their order, have an id and may repeat a
   * type.
   */
  rewardsPre: { id: number; type: string; cnt: number }[];
}

/**
 * The common part of the two funds in PaidBlock; the pet fund adds a score to it.
 */
interface Fund {
  orderId: string;
  isPay: Flag;
  price: number;
}

declare module "#core/data/wire.ts" {
  interface LimitGift {
    id: string;
    costType: string;
    costNum: number;
    isFirstUnlock: Flag;
    rewards: Rewards;
  }

  /** Offers that do not run are null. The client takes no key that it does not have yet, so all of them are sent. */
  interface PaidBlock {
    totalPaid: number;
    /** How often each product was bought. */
    hasPaidOrderIds: Record<string, number>;
    orderIds: string[];
    /**
     * The dots from here to shopFreeRewardsDot lie flat in the block, while coolGift,
     * sevenGiftLogin, monthlyCard and comeOnGift carry a dot of their own inside.
     */
    payNewGiftDot: Flag;
    vipDot: Flag;
    payFundPrestigeDot: Flag;
    payFundPetDot: Flag;
    payLuckRollDot: Flag;
    payRechargeDot: Flag;
    shopFreeRewardsDot: Flag;
    newGift: {
      id: string;
      price: number;
      isPay: Flag;
      finish: Flag;
      isDayShow: Flag;
      isOpenShow: Flag;
      userType: string;
      /**
       * canGot is kept apart from got, so an entry that is not open yet can be told from one
       * already taken.
       */
      list: { canGot: Flag; got: Flag; rewards: Rewards }[];
    };
    coolGift: {
      prestigeLimit: number;
      dot: Flag;
      theme: number;
      endRemain: number;
      list: { costType: string; costNum: number; orderId: string; canBuy: Flag; isGot: Flag; rewards: Rewards }[];
    };
    sevenGiftLogin: { remainSecond: number; dot: Flag };
    /**
     * This field and prestigeGift are declared in the welfare folder's wire file as well.
     * TypeScript accepts a repeated property only with an identical type, so both places have to
     * change together.
     */
    monthlyCard: { id: string; isActive: Flag; dot: Flag; remainDay: number };
    prestigeGift: { id: string; costNum: number; isPay: Flag };
    /**
     * Has money where prestigeGift, slingshotGift and jigsawGift have costNum, so code for those
     * does not fit this one unchanged.
     */
    parkGift: { id: string; money: number; rewards: Rewards };
    specialStaff: { day: number; list: SpecialStaff[] };
    fundPrestige: Fund;
    fundPet: Fund & { score: number };
    vipLogin: {
      monthOrderId: string;
      allLifeOrderId: string;
      lifeOriginalOrderId: string;
      monthPrice: number;
      lifePrice: number;
      lifeOriginalPrice: number;
      canBuyMonth: Flag;
    };
    /**
     * The show endpoint may also leave this key out, so its reply has three cases: absent, null
     * and present.
     */
    vipWeek: {
      orderId: string;
      monthPrice: number;
      remainSecond: number;
      dayRewards: Rewards;
    } | null;
    vip: {
      costNum: number;
      oldCostNum: number;
      diamond: number;
      energy: number;
      remainDay: number;
      showItems: number[];
    };
    piggyBank: { begin: number; end: number; now: number; orderId: string; price: number; endRemain: number } | null;
    /**
     * Not a PaidOffer: it lacks originalPrice, and its entries carry pro besides.
     */
    superJackpot: {
      orderId: string;
      price: number;
      endRemain: number;
      rewardsPre: { id: number; type: string; cnt: number; pro: number }[];
    } | null;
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
    /**
     * Each entry is a full offer with an endRemain of its own, next to the one of the whole block,
     * so a reader has to choose between the two.
     */
    boostCompetition: { endRemain: number; list: (PaidOffer & { id: number; remainCnt: number })[] } | null;
    comeOnGift: {
      dot: Flag;
      endRemain: number;
      rewardsList: { id: number; type: string; val: number; got: Flag; orderId: string; price: number }[];
    } | null;
    supermarket: { endRemain: number; list: MarketBox[] } | null;
    /**
     * Typed without null, unlike petGift or supermarket, so the compiler asks for no check before
     * reading it.
     */
    petFightGift: {
      orderId: string;
      price: number;
      limit: number;
      buyCnt: number;
      rewardsList: { type: string; cnt: number }[];
    };
    slingshotGift: { id: string; costNum: number; rewards: Rewards };
    jigsawGift: { id: string; costNum: number; rewards: Rewards };
    payShopGift: ShopGift[];
  }
}

/**
 * Nothing in the type ties the lengths of skillType, skillVal and des together, so code that pairs
 * them by index has to allow for a shorter one.
 */
export interface SpecialStaff {
  uuid: number;
  name: string;
  icon: string;
  remain: number;
  costType: string;
  costNum: number;
  skillType: string[];
  skillVal: number[];
  des: string[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pay/show-vip-week": { reply: Partial<Pick<PaidBlock, "vipWeek">> };
    /** The packs that are offered for a time. */
    "/paid/limit-gift/show": { reply: Pick<PaidBlock, "limitGift"> };
    "/paid/limit-gift/show-boost-competition": { reply: Pick<PaidBlock, "boostCompetition"> };
    "/paid/limit-gift/show-come-on-gift": { reply: Pick<PaidBlock, "comeOnGift"> };
    "/paid/limit-gift/got-come-on-gift-rewards": {
      params: { id: number };
      /**
       * Brings the whole comeOnGift block along with the rewards, so the got flags can be renewed
       * without a second request.
       */
      reply: CoinsReply & Pick<PaidBlock, "comeOnGift"> & { rewards: Rewards };
    };
    "/paid/limit-gift/show-special-diamond": { reply: Pick<PaidBlock, "specialDiamond"> };
    "/paid/limit-gift/show-super-jackpot": { reply: Pick<PaidBlock, "superJackpot"> };
    "/paid/limit-gift/show-piggy-bank": { reply: Pick<PaidBlock, "piggyBank"> };
    "/paid/limit-gift/show-pet-gift": { reply: Pick<PaidBlock, "petGift"> };
    "/paid/limit-gift/show-pet-roller-gift": { reply: Pick<PaidBlock, "petRollerGift"> };
    "/paid/cool-gift/show": { reply: Pick<PaidBlock, "coolGift"> };
    "/new-gift/show": {
      /**
       * The same two flags that newGift holds, here sent by the client.
       */
      params: { isDayShow: Flag; isOpenShow: Flag };
      /**
       * May carry the complete block under paid; without it, the reply renews just newGift and
       * payNewGiftDot.
       */
      reply: Pick<PaidBlock, "newGift" | "payNewGiftDot"> & { paid?: PaidBlock };
    };
    "/paid/limit-gift/show-supermarket": { reply: Pick<PaidBlock, "supermarket"> };
    "/paid/limit-gift/show-training-pet-gift": { reply: Pick<PaidBlock, "trainingPetGift"> };
    /** Takes the price `buyCnt` times, and gives as often what one purchase brings. */
    "/shop/buy-diamond-item": {
      params: { id: number; buyCnt: number };
      /**
       * Parking supplies can come at the top level, in part or in full, or complete under
       * parkItem. All of it is optional, so a handler has to look in both places.
       */
      reply: CoinsReply &
        Partial<ParkingSupplies> & { rewards: Rewards; parkItem?: ParkingSupplies; slingshotItem?: SlingshotItems };
    };
  }

  // Each key names a push, and its type is that of the payload. The first two are declared in the
  // welfare folder's wire file too and need the same type there.
  interface Pushes {
    "shop:prestigeDot": "";
    "shop:monthDiamondCardDot": "";
    "weekVip:show": "";
    /** The key of a gift pack. */
    "limitGift2:unlock": string;
    "limitGift3:unlock": string;
    "pay:fundPetDot": "";
    "pay:fundPrestigeDot": "";
  }
}
