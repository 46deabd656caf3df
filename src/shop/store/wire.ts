import type { CoinsReply, EnergyReply, Flag, PaidBlock, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { SlingshotItems } from "#games/slingshot/wire.ts";
import type { ParkingSupplies } from "#parking/wire.ts";

export interface PackReward {
  rewardType: string;
  rewardVal: number;
}

export interface HotPackChoice extends PackReward {
  id: number;
}

/** A pack of the shop's hot tab. */
export interface ShopGift {
  orderId: string;
  /** "shopHotGift1" the daily one, 2 dice, 3 pets, 4 building. */
  orderType: string;
  name: TextKey;
  price: number;
  originalPrice: number;
  /** Bought in this day or week. */
  cnt: number;
  limit: number;
  limitType: "day" | "week";
  rewards: PackReward[];
  chooseCnt: number;
  /** The options of each slot that the player fills. */
  chooses: HotPackChoice[][];
  color: number;
  icon: number;
}

interface CurrencyPack {
  orderId: string;
  name: TextKey;
  cnt: number;
  icon: number;
  price: number;
}

export interface DiamondPack extends CurrencyPack {
  extra: number;
  /** `extra` is the bonus of the first purchase. */
  isFirst: Flag;
}

export interface EnergyPack extends CurrencyPack {
  /** How much more it holds for its price than the smallest pack, as a fraction. */
  more: number;
}

export interface RechargeTier {
  id: number;
  /** The paid totals at which its bar begins and ends. */
  begin: number;
  need: number;
  /** `need` as a multiple of the base product's price, for stores with their own currency. */
  bet: number;
  rewards: Rewards;
}

export interface ShopCatalogue
  extends Pick<PaidBlock, "payLuckRollDot" | "payRechargeDot" | "shopFreeRewardsDot" | "payShopGift"> {
  payShopDiamond: DiamondPack[];
  payShopEnergy: EnergyPack[];
  payShopLuckRoll: { freeCnt: number; freeLimit: number; videoCnt: number; videoLimit: number };
  payShopLuckRollRewards: (PackReward & { pro: number })[];
  recharge: { configList: RechargeTier[]; baseOrderId: string; gotId: number; total: number };
  shopFreeRewards: { remain: number; rewardsPre: { id: number; type: string; cnt: number }[] };
}

type Claimed<Part extends keyof ShopCatalogue> = CoinsReply &
  EnergyReply &
  Pick<ShopCatalogue, Part> & { rewards: Rewards };

declare module "#core/data/wire.ts" {
  interface PaidBlock {
    payShopGift: ShopGift[];
    payLuckRollDot: Flag;
    payRechargeDot: Flag;
    shopFreeRewardsDot: Flag;
  }
}

declare module "../pay/wire.ts" {
  interface PayDelivery {
    payShopDiamond?: DiamondPack[];
    payShopEnergy?: EnergyPack[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Takes the price `buyCnt` times, and gives as often what one purchase brings. */
    "/shop/buy-diamond-item": {
      params: { id: number; buyCnt: number };
      reply: CoinsReply &
        Partial<ParkingSupplies> & { rewards: Rewards; parkItem?: ParkingSupplies; slingshotItem?: SlingshotItems };
    };
    "/pay-shop/show": { reply: ShopCatalogue };
    "/pay-shop/got-free-rewards": { reply: Claimed<"shopFreeRewards"> & Pick<PaidBlock, "shopFreeRewardsDot"> };
    "/pay-shop/luck-roll": {
      params: { rewardType: number };
      reply: Claimed<"payShopLuckRoll" | "payLuckRollDot"> & { index?: number };
    };
    "/pay-recharge/got-rewards": { params: { id: number }; reply: Claimed<"recharge" | "payRechargeDot"> };
  }
}
