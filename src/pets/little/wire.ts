import type { CoinsReply, PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { LittlePetData, PetsReply } from "../wire.ts";

export type LittlePetConfig = PlayerRecord["littlePetConfigList"][number];

export const littleTeamSize = 3;

export interface LittlePetExchangeOffer {
  costType: "heart" | "diamond";
  /** The prices of the small and the large exchange. */
  costCnt: [number, number];
}

export interface LittlePetShopRecord {
  lvl: number;
  exp: [now: number, needed: number];
  list: LittlePetExchangeOffer[];
  /** How many little pets the small and the large exchange give. */
  gotCnt: [number, number];
  /** The chance of each quality, from 1. The top level has no next. */
  weights: [now: number[], next?: number[]];
}

/** One draw; `costType` is its reward key. */
export interface LittlePetDraw {
  data: { costType: string };
}

/** The little pets after a change, and the adults that they strengthen. */
export type LittlePetsReply = LittlePetData & Pick<PetsReply, "adultList" | "totalPetScore">;

export interface LittlePetUpgradeResult extends LittlePetsReply {
  upgradeList?: { id: number; lvl: [old: number, now: number] }[];
  /** The rise of the total pet score. */
  addScore: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/little-pet/show": { reply: LittlePetData };
    "/little-pet/set-on-team": { params: { up: 0 | 1; id: number }; reply: LittlePetsReply };
    "/little-pet/upgrade-all": { reply: LittlePetUpgradeResult };
    "/little-pet/shop-show": { reply: LittlePetShopRecord };
    "/little-pet/exchange": {
      /** `gotCnt` names the option: by its number, 1 or 2, or by the count that it gives. */
      params: { costType: string; gotCnt: number };
      reply: LittlePetShopRecord & LittlePetsReply & CoinsReply & { rewards: Rewards; rewardList: LittlePetDraw[] };
    };
  }
}
