import type { Node, Vec2 } from "#engine";
import { version } from "../../../package.json";
import type { Cargo, Flag, IslandBlock, RewardsListEntry } from "../data/wire.ts";

/** A reward that waits for the reward pop-up. */
export interface RewardEntry {
  type: string;
  cnt: number;
  double?: Flag;
  hideName?: boolean;
  /** How rare it is, for the guild's gold wash. */
  rare?: number;
}

/** Another player's raid on this town, or a request in the guild's chat, for the notice bar. */
export interface AttackMessage {
  typeIcon: "attack" | "ad" | "fruit" | "jigsaw";
  /** The chat line of a request. */
  id?: number;
  isSuccess?: boolean;
  msgId?: number;
  content?: string;
  extraData?: { cnt?: number; fruitId?: number };
}

/** The fields of a roll's reply that are needed when the roll ends. */
export interface RollResult {
  extraRewards?: RewardsListEntry[];
  triggerPassBusiness?: Flag;
  isDoubleGold?: boolean;
}

/** A product in the price list of a native store. */
export interface StoreProductConf {
  productKey: string;
  formattedPrice: string;
  priceAmountMicros: number;
  priceCurrencyCode: string;
}

/** Shared run-time state; none of it is stored. Times are those of `clock.now`. */
export class Global {
  static version = version;
  /** The distribution channel: a build setting. */
  static channel: string = import.meta.env.VITE_CHANNEL || "web";
  static language = "zh";
  /** The build is under review by a store. */
  static isAudit = false;
  /** The screen is more than twice as high as wide: the top edge may have a notch. */
  static isNotchMobile = false;
  static WxSystemInfo = { SDKVersion: "1.0.0", screenWidth: 375, screenHeight: 667, windowWidth: 375, system: "" };
  static MainSceneOpen = false;
  /** The launch options of a mini-game. */
  static loginParams: Record<string, string> | null = null;
  static isShare = false;
  static shareTime = -1;
  static FBShareType = -1;
  static bannerAdTime = 0;
  /** The "wx" player can still subscribe to update notices. */
  static isShowSubscribeWhatsNew = false;
  static lastLogin = "";
  static isVisitor = false;
  /** The "zr" player has signed in with a store reviewer's account, so the store's prices apply. */
  static isZrIos = false;
  static shopProductConf: StoreProductConf[] = [];

  static startTime = 0;
  static lastSpeed = 0;
  static lastURL = "";
  /** How far the device's clock is ahead of the server's, in milliseconds. */
  static offsetTime = 0;
  static admob_ad_revenue = "";
  static socketReconnectTimes = 0;
  static isPaying = false;
  /** The order of the "zr" purchase that is under way. */
  static lastPayOrderId = "";
  /** Run once when the offer that is open closes without a purchase. */
  static noPayCallback: (() => void) | null = null;
  static payVipCustom: string | null = null;
  /** Offers that were unlocked and are still to be shown once. */
  static PaidGiftShow = {
    PiggyBank: false,
    PetGift: false,
    PetRoller: false,
    supermarket: false,
    boostCompetition: false,
    specialDiamond: false,
  };
  /** Free offers of gold or wood that were declined in a row. */
  static freeGoldAndWood = 0;
  static vipCloseAdCnt = 0;

  static diceRuning = false;
  static diceAuto = false;
  static lastRollData: RollResult | null = null;
  static rollMaxBet = 1;
  static windFallCloseCnt = 0;
  /** A three-day race has begun, which the end of the roll is still to show. */
  static day3Open = false;
  /** The same for stars that the move has brought. */
  static day3GetStar = false;
  static isUnlockWait = false;
  static attackMsgList: AttackMessage[] = [];

  static islandActive = true;
  static islandScaleLock = false;
  static isIslandChange = false;
  static isBuildingPublic = false;
  static countRolenum = 0;
  /** An island's first visitors, each as `[[id, kind, 0, 0], ids of the shops that they skip]`. */
  static listOld: [number[], number[]][] = [0, 1, 2, 3, 4, 5].map((id) => [[id, 1, 0, 0], []]);
  static goldPetCoinGetTime: number[] = [];
  /** Bought in the open view of the cargo ship: goods with their slots, and where the wood's icon is on the stage. */
  static freighterMaps: { ware: Cargo; slot: number }[] = [];
  static freighterWoods: Vec2 | null = null;
  /** Bought goods that will fly from the ship to their shops, with their stage positions. */
  static freighterNodeMaps: { icon: Node; from: Vec2; shop: number }[] = [];
  static guideIslandData: IslandBlock | null = null;
  static lastDayNightTime = 0;
  static addRank = 0;

  static isMenuHide = false;
  /** The pop-up chain after the start or a return has ended. */
  static isOfflineEnd = false;
  static isNewGoalGuide = false;
  static authDotShow = true;
  static rankSelectIndex = 0;
  static actPetFeel = false;

  static rewardList: RewardEntry[] = [];
  static rewardCallList: ((() => void) | null | undefined)[] = [];
}
