import type { Rewards, ShopItem } from "#core/data/wire.ts";
import type { TextKey } from "../core/texts.ts";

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
export const largePack = 10;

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

/** A way to get more of something. */
export interface Way {
  /** A picture under `image`. */
  icon: string;
  title: TextKey;
  des: TextKey;
  button: TextKey;
  /** A navigation code. */
  goto: string;
  /** The feature that it leads to; the row is locked until its prestige is reached. */
  system?: string;
}

/** An advert that brings some of it, a few times a day. */
export interface VideoWay extends Pick<Way, "icon" | "title" | "des"> {
  /** Different for each in all lists. */
  id: number;
  rewards: Rewards;
  limit: number;
}

interface Shortage {
  title: TextKey;
  /** Where the paid offer at the top leads, what it says, and its price in tenths of the full one. */
  offer?: { goto: string; des: TextKey; discount: number };
  ways: (Way | VideoWay)[];
}

const video = (id: number, icon: string, rewards: Rewards): VideoWay => ({
  id,
  rewards,
  limit: 3,
  icon: `comIcon/${icon}`,
  title: "get_resource12",
  des: "get_resource13",
});

const dailyTasks: Way = {
  icon: "ways/tasks",
  title: "get_resource10",
  des: "get_resource11",
  button: "get_resource26",
  goto: "dailyTask",
  system: "dailyTask",
};

/** What the client proposes to a player who is short of something. */
export const shortages: Record<"diamond" | "wood" | "petFood" | "petBoxKey" | "littlePet", Shortage> = {
  diamond: {
    title: "get_resource04",
    offer: { goto: "shop_diamond", des: "tips30", discount: 5 },
    ways: [video(101, "comIcon_diamond2", { diamond: 5 }), dailyTasks],
  },
  wood: {
    title: "get_resource05",
    offer: { goto: "shop_hot", des: "get_resource_pack", discount: 5 },
    ways: [
      video(102, "comIcon_wood2", { wood: 30 }),
      {
        icon: "ways/board",
        title: "get_resource14",
        des: "get_resource15",
        button: "get_resource27",
        goto: "dice",
      },
      {
        icon: "ways/ship",
        title: "get_resource16",
        des: "get_resource17",
        button: "get_resource27",
        goto: "cargoShip",
        system: "cargoShip",
      },
    ],
  },
  petFood: {
    title: "get_resource06",
    offer: { goto: "shop_hot", des: "get_resource_pack", discount: 5 },
    ways: [
      video(103, "comIcon_petFood", { petFood: 20 }),
      {
        icon: "comIcon/comIcon_petFood",
        title: "get_resource20",
        des: "get_resource21",
        button: "get_resource27",
        goto: "pet",
        system: "pet",
      },
    ],
  },
  petBoxKey: {
    title: "get_resource07",
    offer: { goto: "shop_hot", des: "get_resource_pack", discount: 5 },
    ways: [
      {
        icon: "comIcon/comIcon_petBoxKey1",
        title: "get_resource20",
        des: "get_resource_keys",
        button: "get_resource27",
        goto: "selectWayView",
        system: "pet",
      },
    ],
  },
  littlePet: {
    title: "littlePet06",
    ways: [
      {
        icon: "comIcon/comIcon_heart",
        title: "littlePet23",
        des: "mergeDes198",
        button: "get_resource28",
        goto: "littlePetShop",
        system: "merge",
      },
    ],
  },
};
