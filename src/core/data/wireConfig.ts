import type { TextKey } from "../tables/TextKey.ts";
import type { Flag, Rewards } from "./wire.ts";

/** How a reward key is shown. Texts are keys. */
export interface ItemConfig {
  id: number;
  /** The reward key. */
  type: string;
  /** A picture under `image/comIcon`. */
  icon: string;
  name: TextKey;
  desc: TextKey;
  qqDesc: TextKey | "";
  unit: TextKey;
  animation: string;
  quality: number;
  shadow: number;
}

/** Something sold for diamonds. */
export interface ShopItem {
  id: number;
  money: number;
  /** The price of ten purchases at once, and the bonus that they bring. */
  money10Bet: number;
  numAdd10Bet: string;
  name: TextKey;
  /** What one purchase brings. */
  num: number;
  payType: string;
  show: Flag;
  /** The reward key. */
  type: string;
}

/** A way to get more of a resource. */
export interface ResourceOffer {
  id: number;
  icon: string;
  title: string;
  des: string;
  /** A navigation code. */
  goto: string;
  discount: number;
  needPrestige: number;
  /** The label of its button. */
  btnName: string | number;
  type: number;
  cnts: number[];
}

export interface ResourcePop {
  title: string;
  list: Partial<ResourceOffer>[];
}

/** The server's settings for the client. All are strings, numbers too. */
export interface EnvConf {
  discordURL: string;
  groupCode: string;
  officialCode: string;
  bannerScore: string;
  qq_ios: string;
  qq_android: string;
  shareLimitMinTime: string;
  shareLimitTime: string;
  dirShare: string;
  newGiftCdLimit: string;
  showVipBroadCnt: string;
  popCommentNewGoalId: string;
  DailyShareCnt?: string;
  version?: string;
  customerQQ?: string;
  playerQQ?: string;
  newGoalRemain?: string;
}

export interface ConstConfig {
  directShareLimit: number;
  /** Seconds of a repair that one diamond buys. */
  fixSpeedUpPerSecond: number;
  interstitialAdFactor1: number;
  interstitialAdFactor2: number;
  joinDiscordDiamond: number;
  newGiftCdLimit?: number;
}

/** The server's tables. */
export interface ServerConfig {
  envConf: EnvConf;
  constConfig: ConstConfig;
  itemConfigs: ItemConfig[];
  cardConfigs: { id: number; name: TextKey }[];
  shopDiamondItemConfigs: ShopItem[];
  /** The species by genus. */
  petDetailsConfig: Record<number, { uuid: number; name: TextKey }[]>;
  petQualityConfig: Record<number, { score: number; pre: number }[]>;
  /** By quality and quality level: `N0`. */
  petQualityConfigPrestige: Record<string, { pre: number; score: number }>;
  gradeConfigs: { grade: number; id: number; levelCnt: number; name: TextKey; stage: number }[];
  littlePetConfigList: { id: number; title: string; quality: number; des: string[] }[];
  qipanBetConfig: { bet: number; limit: number }[];
  day3StarConfig: { describe: string; id: number; num: number }[];
  signConfig: { id: number; rewards: Rewards }[];
  signCumulativeConfig: { addDay: number; id: number; rewards: Rewards }[];
  shareConfigs: { active: Flag; desc: string; id: number; img: string }[];
  directShareRewards: Rewards;
  directShareRewardsBig: { id: number; rewards: Rewards; shareNum: number }[];
  setMemberAutoQuit: { id: number; des: string }[];
  setRaceAcceptLimit: { id: number; des: string }[];
  /** By resource: `diamond`, `wood`, `petFood`, `petBoxKey`, `littlePet`. */
  resourcePops: Record<string, Partial<ResourcePop>>;
  failPops: { icon: string; goto: string; des: string }[];
  /** Strengths of the island's advert buffs, in percent. */
  videoBuffNum: Record<string, number>;
}
