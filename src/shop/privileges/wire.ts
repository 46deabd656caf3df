/*
 * Declares the shapes of the data that the privilege cards, the hired staff and the two funds
 * exchange with the server; it holds types only and adds nothing at run time. The blocks at the
 * end merge these shapes into the core and payment declarations. Paid records, endpoints and
 * pushes are thereby typed wherever the core types are used, and the replies reuse the fields of
 * `PaidBlock` instead of repeating them.
 */
import type { Flag, PaidBlock, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export type CardRewards = { diamond: number; energy: number };

/** Also carries the cards' prices and the fields of the offer panel, which go into the paid record. */
export interface VipCardRecord extends Partial<PaidBlock["vipLogin"] & PaidBlock["vip"]> {
  dayRewards: Rewards;
  offlineHour: number;
  todayGot: Flag;
  monthRewards: CardRewards;
  lifeRewards: CardRewards;
}

/**
 * `vip` is left out of the block and declared again, because here it is the wider card record and
 * must be present, while the other fields may be missing.
 */
export interface VipReply extends Partial<Omit<PaidBlock, "vip">> {
  vip: VipCardRecord;
  /** Seconds; -1 with the life card. */
  vipRemain?: number;
}

export interface SpecialStaff {
  uuid: number;
  name: TextKey;
  icon: string;
  /**
   * Seconds. The shop's tick writes the count-down into this field, and at 0 it asks for the
   * energy to be synchronised two seconds later.
   */
  remain: number;
  costType: string;
  costNum: number;
  skillType: string[];
  skillVal: number[];
  des: TextKey[];
}

interface Fund {
  orderId: string;
  isPay: Flag;
  price: number;
}

/**
 * What the rows of both funds share; each fund adds the measure that its rows are reached by.
 */
export interface FundRow {
  id: number;
  rewards: Rewards;
  got: Flag;
}

export interface PrestigeFundRow extends FundRow {
  prestige: number;
}

export interface PetFundRow extends FundRow {
  score: number;
  /** "large" when the reward is a pet. */
  size: "large" | "normal";
}

/**
 * Both funds' records and dots, so that a reply about one fund may also bring the other's state up
 * to date.
 */
export type FundRecords = Pick<PaidBlock, "fundPrestige" | "fundPet" | "payFundPrestigeDot" | "payFundPetDot">;

export interface PrestigeFundData extends FundRecords {
  list: PrestigeFundRow[];
}

export interface PetFundData extends FundRecords {
  list: PetFundRow[];
  /** The points for a new pet of each grade. */
  scoreConfigs: number[];
}

/**
 * Merging works by the module's exact name, so a moved core file needs the same change here.
 */
declare module "#core/data/wire.ts" {
  interface PaidBlock {
    vipDot: Flag;
    vipLogin: {
      monthOrderId: string;
      allLifeOrderId: string;
      lifeOriginalOrderId: string;
      monthPrice: number;
      lifePrice: number;
      lifeOriginalPrice: number;
      canBuyMonth: Flag;
    };
    vipWeek: {
      orderId: string;
      monthPrice: number;
      /**
       * Counted down in place. The trial's gate is shown only while this is above 0, and a null
       * record hides it as well.
       */
      remainSecond: number;
      dayRewards: Rewards;
    } | null;
    vip: {
      costNum: number;
      /**
       * The offer shows a discount only when this is above `costNum`.
       */
      oldCostNum: number;
      diamond: number;
      energy: number;
      remainDay: number;
      showItems: number[];
    };
    specialStaff: { day: number; list: SpecialStaff[] };
    fundPrestige: Fund;
    payFundPrestigeDot: Flag;
    fundPet: Fund & { score: number };
    payFundPetDot: Flag;
  }
}

/**
 * A delivered payment can bring the same card record that the card replies carry.
 */
declare module "#shop/pay/wire.ts" {
  interface PayDelivery {
    vip?: VipCardRecord;
  }
}

/**
 * Each route is the key by which its parameter and reply types are found, so a reply's type
 * follows from the route alone.
 */
declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pay/show-vip-week": { reply: Partial<Pick<PaidBlock, "vipWeek">> };
    "/pay-have-fun/show": { reply: VipReply };
    "/pay-vip/got-day-rewawrds": { reply: VipReply & RewardReply };
    "/pay-fund/prestige-show": { reply: PrestigeFundData };
    "/pay-fund/pet-show": { reply: PetFundData };
    "/pay-fund/got-prestige-reward": { params: { id: number }; reply: PrestigeFundData & RewardReply };
    "/pay-fund/got-pet-reward": { params: { id: number }; reply: PetFundData & RewardReply };
    "/pay-special-staff/buy": {
      params: { uuid: number };
      reply: TotalsReply & Pick<PaidBlock, "specialStaff"> & { addSpeed?: number; addSpeedRank?: number };
    };
  }

  interface Pushes {
    "weekVip:show": "";
    "pay:fundPetDot": "";
    "pay:fundPrestigeDot": "";
  }
}
