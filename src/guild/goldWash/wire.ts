import type { BattlePlayer, FightReply, PetBattleTeam, PetBattleWave } from "#battle/fight/wire.ts";
import type { Flag, Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { CellType, GoldType } from "./wireKinds.ts";

export type GoldWashPet = [quality: string, qualityLvl: number, species: number];

export interface GoldWashDefenderRecord {
  uid: number;
  name: string;
  headImg: string;
  nowAvatarFrame: number;
  score: number;
  /** Defences won on this block. */
  cnt: number;
  /** Earned and not yet collected. */
  addGuildCoin: number;
  /** Why the defence is weakened; empty when it is not. */
  des: string;
  pets: GoldWashPet[];
}

/** Its seconds count from the record's arrival. */
export interface GoldWashBlockRecord {
  /** Column and row are those of the lower left unit, from 1. The guild id is 0 while nobody holds the block. */
  base: [
    id: number,
    gid: number,
    column: number,
    row: number,
    configId: number,
    occupationSeconds: number,
    defenceScore: number,
    protectionSeconds: number,
  ];
  /** The seconds until each slot may be dug again. */
  slots: number[];
  near: number[];
  /** The name of the developer: the member who took the block. */
  owner: string;
  defense?: GoldWashDefenderRecord;
}

export interface GoldWashBlockConfig {
  name: string;
  /** The chances of the four sizes of a find. */
  weights: number[];
  /** Diamonds for each second of a slot's wait. */
  speedUpNeedDiamond: number;
  /** The developer's share of every dig. */
  ownerPer: number;
  showType: CellType;
}

export interface GoldWashGuildScore {
  score: number;
  rank: number;
}

export interface GoldWashGuildEntry extends GoldWashGuildScore {
  name: string;
  icon: number;
  /** 1 red, 2 green, 3 purple, 4 blue. */
  color: number;
}

export interface GoldWashTeamRecord {
  team: number[];
  score: number;
  boneAddScore: number;
}

/** An arena of the ladder. `icon` is its tier, 1 to 3. */
export interface GoldWashGradeEntry {
  id: number;
  name: string;
  icon: number;
}

export interface GoldWashGradeRecord extends GoldWashGradeEntry {
  week: number;
  /** Seconds until the phase ends, and the words before them. */
  remain: number;
  remainDes: string;
  /** 1 while the battle runs. */
  status: number;
}

export interface GoldWashGradeConfig {
  /** Who rises, and who falls. */
  des: string[];
  list: GoldWashGradeEntry[];
}

export interface GoldWashScoreProgress {
  progress: [inLevel: number, levelNeeds: number, total: number];
  lvl: number;
  hasBuy: Flag;
}

export interface GoldWashScorePassRow {
  id: number;
  needScore: number;
  rewards: [paid: Rewards, free: Rewards];
  got: [paid: Flag, free: Flag];
}

export interface GoldWashScorePass {
  orderId: string;
  price: number;
  rewards: GoldWashScorePassRow[];
}

/** The lists hold the old arena and the new. */
export interface GoldWashGradeChangePop {
  id: number[];
  name: string[];
  icon: number[];
  change: number;
  des: string;
}

export interface GoldWashOwnerPop {
  addScore: number;
}

export interface GoldWashDefensePop {
  /** The guild coins to collect. */
  addScore: number;
  blockId: number;
  defenseCnt: number;
}

export interface GoldWashWishState {
  lvl: number;
  firstFree: number;
  progress: [inLevel: number, levelNeeds: number];
  /** The chances of the five grades at this level and, below the top, at the next. */
  weights: number[][];
}

export interface GoldWashWishPrize {
  id: number;
  type: string;
  num: number;
  rare: number;
}

export interface GoldWashWishConfig {
  needDiamond: number;
  des: string[];
  list: GoldWashWishPrize[];
}

export interface GoldWashDotInfo {
  score: number;
  roll: number;
  upgrade: number;
  /** The block that pulses; 0 for none. */
  blockId: number;
}

export type GoldWashProps = [shovels: number, flags: number, bones: number];

/** What the competitions tab and the map both have. */
interface GoldWashShared {
  washGrade: GoldWashGradeRecord;
  gradeConfig: GoldWashGradeConfig;
  scoreRewardsBase: GoldWashScoreProgress;
  scoreRewards: GoldWashScorePass;
  dotInfo: GoldWashDotInfo;
}

export interface GoldWashSummary extends GoldWashShared {
  goldWashRankList: { gid: number; icon: number; name: string; score: number }[];
}

export interface GoldWashState extends GoldWashShared {
  map: Record<number, GoldWashBlockRecord>;
  blockConfig: Record<number, GoldWashBlockConfig>;
  guildList: Record<number, GoldWashGuildEntry>;
  guildGoldWashProp: GoldWashProps;
  myAttack: GoldWashTeamRecord;
  /** `block` is the one that the player defends; 0 for none. */
  myDefense: GoldWashTeamRecord & { block: number };
  /** By pet id: the seconds until it may attack again, from the record's arrival. */
  petCool: Record<number, number>;
  /** Diamonds for each second of a pet's cool-down. */
  baseConfig: number[];
  /** The defence team's attributes: base, the fractions from the bones of three days (oldest first), final. */
  boneAddProps: number[][];
  rollRewards: GoldWashWishState;
  rollRewardsConfig: GoldWashWishConfig;
  popGradeChange?: GoldWashGradeChangePop;
  popOwner?: GoldWashOwnerPop;
  popDefense?: GoldWashDefensePop;
}

export interface GoldWashUpdate extends Partial<Omit<GoldWashState, "map">> {
  guildScore?: Record<number, GoldWashGuildScore>;
  block?: GoldWashBlockRecord;
  blocks?: Record<number, GoldWashBlockRecord>;
}

type BlockUpdate = GoldWashUpdate & { block: GoldWashBlockRecord };

export type GoldWashDigReply = BlockUpdate & { addScoreType: GoldType; addScore: number; des: string };

/** `enemyPlayer` has the uid 0 when nobody defended the block. */
export type GoldWashFightReply = BlockUpdate & FightReply;

export interface GoldWashDefenceRecord {
  /** The attacker. */
  player: BattlePlayer & { showPlayerParams?: string };
  at: number;
  /** As the defender sees them. */
  history: PetBattleWave[];
  defenseTeam: PetBattleTeam;
  attackTeam: PetBattleTeam;
  /** 1 when the defence held. */
  win: Flag;
}

/** The content of a request for defenders in the guild's chat, which travels as JSON text. */
export interface GoldWashInvitation {
  blockName: string;
  blockId: number;
  msg: string;
}

/** `id` is the prize's on the wall. */
export type GoldWashWishResult = RewardsListEntry & { id: number; rare: number };

export type GoldWashWishReply = GoldWashUpdate & { rollRewards: GoldWashWishState; rewardsList: GoldWashWishResult[] };

export interface GoldWashRankRow {
  rank: number;
  icon: number;
  name: string;
  score: number;
}

export interface GoldWashRankReply {
  list: GoldWashRankRow[];
  /** -1 when the player's guild is not in this arena. */
  myRank: number;
  myScore?: number;
}

export interface GoldWashMemberContribution {
  uid: number;
  name: string;
  headImg: string;
  nowAvatarFrame: number;
  rank: number;
  scores: [gold: number, blocksTaken: number, defencesHeld: number];
}

export interface GoldWashContributionReply {
  gid: number;
  name: string;
  icon: number;
  score: number;
  list: GoldWashMemberContribution[];
}

export type GoldWashPassRecords = Pick<GoldWashState, "scoreRewards" | "scoreRewardsBase">;

declare module "#shop/pay/wire.ts" {
  interface PayDelivery extends Partial<GoldWashPassRecords> {}
}

declare module "../wire.ts" {
  interface GuildRecord {
    goldWash?: GoldWashSummary;
  }
}

declare module "#core/net/wire.ts" {
  /** `petIds` are joined by "_"; `idx` counts the slots from 1. */
  interface Endpoints {
    "/guild-gold-wash/enter": { reply: GoldWashState };
    "/guild-gold-wash/sync-entrance": { reply: { goldWash: GoldWashSummary } };
    "/guild-gold-wash/leave": object;
    "/guild-gold-wash/wash": { params: { blockId: number; idx: number }; reply: GoldWashDigReply };
    "/guild-gold-wash/wash-speed-up": { params: { blockId: number; idx: number }; reply: BlockUpdate };
    "/guild-gold-wash/set-attack-team": { params: { petIds: string }; reply: GoldWashUpdate };
    "/guild-gold-wash/set-defense-team": { params: { petIds: string; blockId?: number }; reply: GoldWashUpdate };
    "/guild-gold-wash/set-defense": { params: { blockId: number; up: Flag }; reply: BlockUpdate };
    "/guild-gold-wash/fight": { params: { petIds: string; blockId: number }; reply: GoldWashFightReply };
    "/guild-gold-wash/fight-speed-up-pet": { params: { petId: number }; reply: GoldWashUpdate };
    "/guild-gold-wash/got-defense-rewards": { reply: GoldWashUpdate & { guildCoin: number } };
    "/guild-gold-wash/show-defense-history": { params: { blockId: number }; reply: { list: GoldWashDefenceRecord[] } };
    "/guild-gold-wash/send-to-guild": { params: { blockId: number; content: string } };
    "/guild-gold-wash/got-owner-gold": { reply: GoldWashUpdate & { addScore: number } };
    "/guild-gold-wash/read-pop-change": object;
    "/guild-gold-wash/got-score-rewards": { reply: GoldWashUpdate & { rewards: Rewards; guildCoin: number } };
    "/guild-gold-wash/upgrade-score": { params: { bet: number }; reply: GoldWashUpdate };
    "/guild-gold-wash/roll": { params: { bet: number }; reply: GoldWashWishReply };
    "/guild-gold-wash/rank": { params: { gradeConfigId: number }; reply: GoldWashRankReply };
    "/guild-gold-wash/contribution": { params: { gid: number }; reply: GoldWashContributionReply };
  }

  interface Pushes {
    "goldWash:sync": GoldWashUpdate;
  }
}
