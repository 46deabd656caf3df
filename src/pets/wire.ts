import type { CoinsReply, Flag, PlayerRecord, Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export type Quality = "N" | "R" | "S" | "SR" | "SSR" | "UR";

/** Endurance, astuteness, intelligence. */
export type Attributes = [number, number, number];

export interface PetData {
  id: number;
  name: string;
  /** 1 is the dog. */
  genus: number;
  species: number;
  /** 1 brave, 2 lively, 3 gentle, 4 loyal. */
  nature: number;
  quality: Quality;
  /** Final attributes, base attributes, and the battle power that each gives. */
  prop: Attributes;
  prop1: Attributes;
  prop2: Attributes;
  /** From 0 to 1. */
  pedigree: number;
  /** Final and base score. */
  score: number;
  score1: number;
  /** The text key of the shop that it works in; empty when it is free. */
  bindBuild: TextKey | "";
  bindBuildSpeed: number;
  /** What it adds to the shop's income per minute. */
  bindGain: number;
}

export interface PetMaterial {
  type: string;
  num: number;
}

export interface PetStatus {
  /** Whether it walks in the yard. */
  isShow: Flag;
  /** Pairing is 1 while it is offered, and any other number but 0 once it has a partner. */
  status: [pairing: number, resting: number, onTrip: number];
  /** The first is the seconds of rest left. */
  remain: [number, number, number];
  /** The uid of the pairing partner, or 0. */
  fid: number;
}

/** One level-up choice: the levels gained, 0 at the top level, and the pet food that they cost. */
export interface LevelUp {
  bet: number;
  need: number;
}

export interface PetAdultData extends PetData, PetStatus {
  qualityLvl: number;
  lvls: [now: number, highest: number];
  upgradeLvlNeed: [one: LevelUp, ten: LevelUp, toTop: LevelUp];
  upgradeQualityNeed: PetMaterial[];
  upgradeQualityBtnName: string;
  /** The pet after its next training. The quality is empty when there is none. */
  trainNext: [quality: Quality | "", plus: number, score: number, topLevel: number, bonusNow: number, bonus: number];
  addProps: [training: Attributes, littlePets: Attributes, levels: Attributes];
  baseProp: Attributes;
  /** `prop` with the effect of the little pets' team: what it brings into a lineup. */
  fightProp?: Attributes;
  trainAdd: { endurance: number; astute: number; intelligence: number };
  vals: [resetPrice: number];
  /** Not 0 when it can be trained now. */
  dot: number;
  lock: number;
  /** What it adds to a trip's level. */
  exp: number;
  /** The fraction that it adds to a shop's income. */
  goldAdd: number;
}

/** The three attributes and then the score, as the reveal shows them first and after its pedigree step. */
export interface RevealSteps {
  firstProp: number[];
  secondProp: number[];
}

export interface PetChildData extends PetData, RevealSteps {
  /** The bed, counted from 1. */
  idx: number;
  stage: [done: number, total: number];
  /** Seconds until the next feeding. */
  remain: number;
  costType: "petFood" | "petToy";
  costNum: number;
  /** The food that all steps still cost together. */
  allFood: number;
  /** The kind of care: 1 and 2 feed, 3 bathes, 4 plays. */
  action: number;
  /** The pedigree before any bonus. */
  basePedigree: number;
}

/** A pet that had to leave a full roster: 1 went into the recycle bin, 2 was released. */
export type SoldPet = PetAdultData & { sellType: 1 | 2 };

export interface PetOuting {
  group: number;
  petIds: number[];
  remainTime: number;
  /** 1 locked, 2 idle, 3 under way, 4 back with rewards. */
  status: number;
  uuid: number;
  baseRewards: Rewards;
}

export interface PetOutingConfig {
  id: number;
  uuid: number;
  group: number;
  name: TextKey;
  lvl: number;
  exp: number;
  rewardType: string[];
  rewardNum: [least: number, most: number][];
  specialWeight: number;
  time: number;
  unlock: number;
}

export interface PetBusinessRecord {
  remain: number;
  list: { id: number; rewardsList: RewardsListEntry[]; cost: { type: string; val: number }[] }[];
}

/** All that the pet home shows. */
export interface PetsState {
  adultList: PetAdultData[];
  childList: PetChildData[];
  trashCanList: PetAdultData[];
  /** The most adults of one species. */
  samePetLimit: number;
  /** How to raise that limit; empty when it cannot be raised. */
  petLimitDes: string;
  /** The player's post in the world chat; `petId` is 0 without one, `remain` the seconds until the next may be sent. */
  matingWorld: { petId: number; msg: string; remain: number };
  /** 0 once the first puppy has grown up, which skips the feeding part of the guide. */
  isInit: Flag;
  outings: PetOuting[];
  outingConfig: PetOutingConfig[];
  /** Pets obtained so far. */
  gotCnt: number;
  speedUpSecond: number;
  speedUpDiamond: number;
  /** The pedigree that a child can get, by its parents' average score, in ascending order. */
  childPedigreeConfig: { avgScore: number; range: [low: number, high: number] }[];
  /** Indexed by `PetDot`. */
  petDot: number[];
  unlockTrain: Flag;
  unlockTrainNeedSSR: number;
  /** How many pets of a species must be SSR or better before one of them becomes UR. */
  canTrainLimit: number;
  /** By grade and plus level, such as "SSR0". */
  sellRewards: Record<string, Rewards>;
  petBusiness: PetBusinessRecord | null;
}

export const PetDot = {
  trips: 1,
  index: 2,
  boost: 3,
  wheel: 4,
  wheelInvites: 5,
  photos: 6,
  photoRewards: 7,
  training: 8,
  box: 10,
  littlePets: 11,
} as const;

type ScoreFields = "totalPetScore" | "addPetScore" | "addPetScoreRank" | "trashCanFree" | "prestige";

/** What any reply of the pets may carry besides its own fields. */
export type PetsReply = Partial<PetsState & Pick<PlayerRecord, ScoreFields>> &
  CoinsReply & {
    /** By pet id. */
    changeAdultStatus?: Record<string, PetStatus>;
  };

export interface RecycleBinData {
  /** The next to be sold comes last. */
  trashCanList: PetAdultData[];
  trashCanLimit: number;
  unlockNeedDiamond: number;
}

export interface PetTrainEntry
  extends Pick<
    PetAdultData,
    "id" | "dot" | "name" | "genus" | "species" | "nature" | "pedigree" | "quality" | "qualityLvl" | "score" | "prop"
  > {
  nextQuality: Quality;
  nextQualityLvl: number;
  nextScore: number;
  nextProp: Attributes;
  canTrainCnt: number;
  need: PetMaterial[];
}

export interface PetTrainData {
  unlockTrain: Flag;
  trainDot: number;
  advancedDot: number;
  canTrainLimit: PetsState["canTrainLimit"];
  trainList: PetTrainEntry[];
  advancedList: PetTrainEntry[];
}

export interface LittlePetData {
  littlePetDot: number;
  /** The sum of the own effects, a fraction. */
  hasAddScorePer: number;
  onBattleList: number[];
  littlePets: Record<
    number,
    [level: number, pieces: number, needed: number, onDuty: number, ownBonus: number, dutyBonus: number, owned: number]
  >;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks extends Pick<PetsState, "adultList" | "petDot"> {}
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/show": { reply: PetsReply };
    "/pet/show-adults": { reply: PetsReply };
    "/pet/show-trash-can": { reply: RecycleBinData };
  }

  interface Pushes {
    "pet:dot": number[];
  }
}
