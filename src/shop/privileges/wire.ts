import type { Flag, PaidBlock, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";

export type CardRewards = { diamond: number; energy: number };

/** Also carries the cards' prices and the fields of the offer panel, which go into the paid record. */
export interface VipCardRecord extends Partial<PaidBlock["vipLogin"] & PaidBlock["vip"]> {
  dayRewards: Rewards;
  offlineHour: number;
  todayGot: Flag;
  monthRewards: CardRewards;
  lifeRewards: CardRewards;
}

export interface VipReply extends Partial<Omit<PaidBlock, "vip">> {
  vip: VipCardRecord;
  /** Seconds; -1 with the life card. */
  vipRemain?: number;
}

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

export type FundRecords = Pick<PaidBlock, "fundPrestige" | "fundPet" | "payFundPrestigeDot" | "payFundPetDot">;

export interface PrestigeFundData extends FundRecords {
  list: PrestigeFundRow[];
}

export interface PetFundData extends FundRecords {
  list: PetFundRow[];
  /** The points for a new pet of each grade. */
  scoreConfigs: number[];
}

declare module "#shop/pay/wire.ts" {
  interface PayDelivery {
    vip?: VipCardRecord;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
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
}
