import type { Carried } from "../state/carried.ts";
import type { Holding } from "../tables/holdings.ts";
import type { TextKey } from "../tables/TextKey.ts";
import type { ServerConfig } from "./wireConfig.ts";
import type {
  Activities,
  ExploreEntry,
  Invitations,
  LoginGuildInfo,
  LoginSelectionInfo,
  LoginSelectionNewInfo,
  VideoOffer,
} from "./wireEvents.ts";

export type * from "./wireConfig.ts";
export type * from "./wireEvents.ts";

/** 0 or 1; anything but 0 counts as set. */
export type Flag = number;

/** Counts by reward key: `{ gold: 100, petFood: 2 }`. */
export type Rewards = Record<string, number>;

/** One entry of a reply's reward list. */
export interface RewardsListEntry {
  type: string;
  val: number;
  /** Marks a reward that was doubled; `val` is the final count. */
  double?: Flag;
  rare?: number;
}

interface Account {
  uid: number;
  token: string;
  name: string;
  /** A built-in head's number, or an address. */
  headImg: string;
  /** The chosen figure, 0 or 1. */
  gender: number;
  /** 1 is the plain frame. */
  nowAvatarFrame: number;
  title: number;
  myZoneId: number;
  channel: string;
  shareCode: string;
  /** The server gives a repeated request its first answer again. */
  keepsAnswers: Flag;
  /** This login created the account. */
  isNew: Flag;
  /** The player has granted the host's user profile. */
  auth: Flag;
  authDot: Flag;
  authRewards: Rewards;
  /** `rename` counts the renames done; the first two are free. */
  stat: { rename: number };
  renameCost: number;
  bindGoogle: Flag;
  bindApple: Flag;
  fbUname: string;
  fbGotReward: Flag;
  /** `beijing` is the background music. */
  setting: { beijing: boolean; sound: boolean };
  friendRemarks: Record<number, string>;
  blackIds: number[];
}

interface Holdings extends Record<Holding, number> {
  energy: number;
  /** The cap of regeneration; rewards may exceed it. */
  maxEnergy: number;
  /** Seconds to the next energy. */
  energyRemainSecond: number;
  prestige: number;
  /** The town's income per minute. */
  speed: number;
  /** Pet food, toys, coins, medicine. */
  petProp: number[];
  petTag: Record<string, number>;
  /** Keys of the three pet boxes. */
  petBoxKeys: number[];
  trashCanFree: number;
  totalPetScore: number;
  totalPaid: number;
  /** Seconds of VIP left; -1 is lifetime VIP. */
  vipRemain: number;
}

interface RankChanges {
  addSpeed: number;
  addSpeedRank: number;
  addPetScore: number;
  addPetScoreRank: number;
  /** Dots of the speed and the pet ranking. */
  rankDotNew: Flag[];
  rankLikeRemain: number;
  speedRankLikeRemain: number;
}

interface RedDots {
  /** By feature: 3 cards, 4 daily rewards, 6 slingshot, 7 jigsaw. */
  loginDot: Flag[];
  cardDot: Flag;
  mailDot: Flag;
  msgDot: Flag;
  noticeDot: Flag;
  dailyTaskDot: Flag;
  dailyEnergyDot: Flag;
  avatarFrameDot: Flag;
  battlePassDot: Flag;
  monthDiamondCardDot: Flag;
  shopPrestigeDot: Flag;
  ultimateServiceDot: Flag;
  /** 1 shows a dot, 2 the mark that the merge energy is full. */
  mergeDot: number;
  chatDot: Flag;
  selectionNewDot: Flag;
}

/** A locked feature, with the player's progress towards it. */
export interface UnlockRow {
  system: string;
  name: TextKey;
  des: string;
  systemDes?: TextKey;
  /** The condition's numbers, the target first. */
  desParams: number[];
  current: number;
  /** The condition is met; the unlocking may be shown. */
  canUnlock: Flag;
}

export interface SystemUnlock {
  unlocked: string[];
  running: UnlockRow[];
}

interface Unlocks {
  systemUnlock: SystemUnlock;
  /** Prestige that opens a main system: `pet`, `card`, `goOut`, `guild`, `merge`. */
  mainSystemUnlock: Record<string, number>;
  /** The highest island that the player may enter. */
  unlockIsland: number;
  guideStep: number;
  /** Progress of the guides by 10000 + guide number. */
  clientData: Record<string, number>;
  /** Texts that replace those of a guide's talk. */
  clientData2: Record<string, { content: TextKey }>;
}

/** What is left today. */
export interface DailyRemain {
  energyByVideo: number;
  directShare: number;
  directShareBig1: number;
  directShareBig2: number;
  slingshotRefresh: number;
  freeRedBag?: number;
  freeDiamond?: number;
  upgradeBuildByVideo?: number;
  goldByVideo?: number;
  woodByVideo?: number;
}

/** Counters of the day that the client asks the server to keep. */
export interface ClientDaily {
  fbDayShow: number;
  offlineViewShare: number;
  WindfallShare: number;
  FreeEnergyOrGoldShare: number;
  ShopWheelShare: number;
  VideoViewShare: number;
  GetGoldViewShare: number;
  MergeEnergyShare: number;
  shareAlert?: number;
}

interface Day {
  todaySign: boolean;
  signDay: number;
  cumulativeSign: number;
  gotCumulativeSignRewards: Record<number, Flag>;
  dailyRemain: DailyRemain;
  clientDaily: ClientDaily;
  dayShareCnt: number;
  manageDay: { cnt: number; isFirst: Flag };
  online: { finish: Flag; remain: number; levelCnt: number; id: number; rewards: Rewards };
  /** Reminders of the host that the player has subscribed to. */
  wxSubscribe: Record<string, Flag>;
  /** The server's day clock: `conf` is a day's length, the other three are moments of it. */
  dayNight: { begin: number; conf: number; end: number; now: number };
}

interface Events {
  activity: Activities;
  /** By feature: petSmash, petPeak, petPhoto, dice, bestMayor, jigsaw, slingshot, grabParking, redFlower. */
  exploreActivity: Record<string, ExploreEntry>;
  battlePassEndRemain: number;
  battlePassMonth: number;
  selection: LoginSelectionInfo;
  selectionNew: LoginSelectionNewInfo | null;
  inviteNew: Invitations;
  guild: LoginGuildInfo;
  video: VideoOffer;
  videoNew: { gold: number; wood: number; remain: number };
  videoEnergyVal: number;
  videoScore: number;
  ultimateServiceVideo: number;
  ultimateServiceLimit: number;
  paid: PaidBlock | null;
  /** The shops' crates from the cargo ship; `remain` is the seconds until the next one is used up. */
  goods: {
    islandId: number;
    list: { id: number; cnt: number; icon: number; remain?: number }[];
    /** Seconds until a shop on another island runs out of goods. */
    elsewhere?: number;
  };
  receiveRedBagList: {
    cnt: number;
    headImg: string;
    name: string;
    uid: number;
    nowAvatarFrame?: number;
    isFriend?: Flag;
  }[];
}

/** Sent for older clients. */
type Outdated = Partial<Omit<typeof Carried, "prototype">>;

/** The player as the server knows them. Names that end in `Remain` or `Second` are seconds. */
export interface PlayerRecord
  extends Account,
    Holdings,
    RankChanges,
    RedDots,
    Unlocks,
    Day,
    Events,
    ServerConfig,
    Outdated {}

export interface LimitGift {
  endRemain: number;
}

/** The player's purchases and paid privileges. */
export interface PaidBlock {
  /** Payments are offered at all. */
  switch: Flag;
  /** Timed gift packs: `townPack`, `dicePack`, `buildPack`, `staffPack`. */
  limitGift?: Record<string, LimitGift>;
  midasOrders?: { orderId: string; midasOrderId: string; status: number }[];
  ziJieMiniOrders?: { orderId: string; zijieMiniOrderId: string; status: number }[];
}

/** What is needed to draw a player's head. */
export interface Head {
  uid: number;
  name: string;
  headImg: string;
  gender: number;
  nowAvatarFrame: number;
  prestige: number;
  isVip: Flag;
}

/** What another player has left in the town, and what its removal costs. */
interface Litter extends Head {
  fixGold: number;
}

export interface Rubbish extends Litter {
  /** The heap's place before the shop: 1 or 2. */
  id: number;
}

export interface PastedAd extends Litter {
  /** The shop that carries it. */
  id: number;
}

export interface IslandBuild {
  id: number;
  finish: boolean;
  status: number;
  repairTime: number;
  lvls: number[];
  /** The third is the gold pet placed in the shop. */
  petVals: number[];
  fixGold: number;
  attackPlayer: Head | null;
  rubbishes: Rubbish[];
}

export interface NextBuild {
  id: number;
  /** 0 while an enemy holds the site. */
  isBuilding: number;
}

export interface PublicUnlock {
  /** 0 needs more shops, 1 can be built, 2 is built. */
  unlock: number;
}

export interface IslandPublic {
  id: number;
  status: number;
  repairTime: number;
  unlock: PublicUnlock;
  fixGold: number;
  attackPlayer: Head | null;
}

export interface Cargo {
  id: number;
}

export interface CargoShip {
  /** Seconds until it leaves; 0 while it is away. */
  hideRemain: number;
  /** Seconds until it arrives; 0 while it is in the harbour. */
  showRemain: number;
  list: Cargo[];
}

/** Something that a visitor has lost on the island. */
export interface LostItem {
  id: number;
}

/** What the town has earned while the player was away. */
export interface OfflineInfo {
  gold: number;
}

/** The island that the player is on. */
export interface IslandBlock {
  islandIdx: number;
  islandBuilds: IslandBuild[];
  nextBuilds: NextBuild[];
  publics: IslandPublic[];
  /** Adverts that other players have put up. */
  beAd: PastedAd[];
  cargoShip: CargoShip;
  lostItem: LostItem;
  offlineInfo: OfflineInfo;
}

/** The three-day race of the board. */
export interface Day3 {
  endRemain: number;
  star: number;
  needStar: number;
}

/** The dice board. */
export interface BoardBlock {
  bet: number;
  day3: Day3;
}

/** Dots for friends' gifts and friend requests. */
export interface FriendBlock {
  donateDot: Flag;
  requestDot: Flag;
}

/**
 * What the replies carry for single features, besides the record. A feature adds its own, and fields to those that
 * stand here because the core reads them, in its `wire.ts` (one that imports nothing ends with `export {}`, or it would
 * hide this file instead of adding to it):
 *
 *     declare module "#core/data/wire.ts" {
 *       interface LoginBlocks {
 *         petDot: number[];
 *       }
 *     }
 */
export interface LoginBlocks {
  island: IslandBlock;
  qipanInfo: BoardBlock;
  friend: FriendBlock;
}

/** The player's whole state. */
export type LoginReply = PlayerRecord & LoginBlocks;

/** The parameters of all sign-in methods; each uses some of them. */
export interface LoginParams {
  user_id?: string;
  token?: string;
  language?: string;
}

/** The currencies and goods that a reply may update. */
export type CoinsReply = Partial<
  Pick<PlayerRecord, Holding | "title" | "petTag" | "petProp" | "petBoxKeys"> & RenewedBlocks
>;

/** Totals that belong to one feature's model, and that other replies bring too. */
export interface RenewedBlocks {
  mergeEnergy: { energy: number; energyRemainSecond: number; maxEnergy: number };
  petTicket: number;
}

export type EnergyReply = Partial<Pick<PlayerRecord, "energy" | "energyRemainSecond" | "maxEnergy">>;
export type SpeedReply = Partial<Pick<PlayerRecord, "speed" | "videoNew">>;
/** Every total that `takeTotals` takes. */
export type TotalsReply = CoinsReply & SpeedReply & Partial<Holdings & Pick<PlayerRecord, "dailyRemain">>;
export type UnlockReply = Partial<Pick<PlayerRecord, "exploreActivity" | "systemUnlock">>;

/** Guilds that the player might join. */
export interface GuildRecommendation {
  recommendRemain?: number | null;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/basic/login": { params: LoginParams; reply: LoginReply };
    "/player/re-enter": { params: { islandId: number; shareCode: string }; reply: LoginReply };
    "/player/sync-energy": { reply: EnergyReply };
    /** `nowAvatarFrame` is what the player wears once VIP has ended, if not the plain frame. */
    "/player/sync-vip": { reply: Partial<Pick<PlayerRecord, "vipRemain" | "nowAvatarFrame">> };
    "/player/set-guide": { params: { guide: number } };
    /** Sets a daily counter that the client keeps on the server. */
    "/player/set-client-daily": {
      params: { key: keyof ClientDaily; val: number };
      reply: Pick<PlayerRecord, "clientDaily">;
    };
    "/cargo-ship/show": { reply: { cargoShip: CargoShip } };
    "/guild/recommend-show": { reply: GuildRecommendation };
    "/invite-new/show": { reply: { inviteNew: Pick<PlayerRecord["inviteNew"], "dot" | "hasInvite" | "list"> } };
  }

  interface Pushes {
    /** The player has done something on another device. */
    elsewhere: "";
    /** The server's day has changed: fetch the whole state. */
    zeroTime: "";
    af_lv40: "";
    af_time30: "";
    af_time60: "";
  }
}
