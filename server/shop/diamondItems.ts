import type { ShopItem } from "#core/data/wire.ts";
import { mostPacks } from "#core/tables/limits.ts";
import type { Feature } from "../core/feature.ts";
import { byId, whole } from "../core/params.ts";
import type { TextKey } from "../core/texts.ts";
import { charge, grant } from "../core/wallet.ts";
import { boughtSlingshotItems } from "../games/slingshot/records.ts";
import { boughtSupplies } from "../parking/records.ts";

interface DiamondItem {
  id: number;
  /** The reward key. */
  type: string;
  name: TextKey;
  /** What one purchase brings, and what it costs. */
  num: number;
  money: number;
  /** What a large pack brings on top. */
  bonus?: number;
}

/** How many purchases the large pack of the diamond exchange holds. */
const largePack = 10;

/** Sold one by one wherever the player runs out of them. The ids are known to the client. */
const diamondItems: DiamondItem[] = [
  { id: 101, type: "horn", name: "ui_shop15", num: 5, money: 20 },
  { id: 102, type: "slingshotStone", name: "slingshot7", num: 5, money: 30 },
  { id: 103, type: "slingshotCard", name: "slingshot10", num: 1, money: 20 },
  { id: 104, type: "parkExpelCard", name: "park7", num: 1, money: 20 },
  { id: 105, type: "parkGas", name: "park95", num: 10, money: 20 },
  { id: 106, type: "renameCard", name: "ui_shop6", num: 1, money: 100 },
  { id: 107, type: "guildRenameCard", name: "ui_shop6", num: 1, money: 100 },
  { id: 108, type: "nbJigsaw", name: "ui_shop20", num: 1, money: 40 },
  { id: 109, type: "wantedCard", name: "ui_enemy13", num: 1, money: 20 },
  { id: 110, type: "petFood", name: "ui_pets98", num: 100, money: 20, bonus: 100 },
  { id: 111, type: "petToy", name: "ui_pets99", num: 10, money: 20 },
  { id: 112, type: "petCoin", name: "ui_pets221", num: 1, money: 50 },
  { id: 114, type: "petBoxKey3", name: "ui_petBoxKey3", num: 1, money: 200, bonus: 1 },
];

export const shopDiamondItemConfigs: ShopItem[] = diamondItems.map(({ bonus = 0, ...item }) => ({
  payType: "diamond",
  show: 1,
  ...item,
  money10Bet: item.money * largePack,
  numAdd10Bet: String(bonus),
}));

/** What diamonds buy. */
export const diamondShop = {
  login: () => ({ shopDiamondItemConfigs }),

  handlers: {
    "/shop/buy-diamond-item": (visit, { id, buyCnt }) => {
      const item = byId(shopDiamondItemConfigs, id);
      const count = whole(buyCnt, 1, mostPacks);
      const paid = charge(visit, { diamond: item.money * count });
      const bonus = Math.floor(count / largePack) * Number(item.numAdd10Bet);
      return {
        ...paid,
        ...grant(visit, { [item.type]: item.num * count + bonus }),
        ...boughtSupplies(visit, item.type),
        ...boughtSlingshotItems(visit, item.type),
      };
    },
  },
} satisfies Feature;
