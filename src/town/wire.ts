import type { FightReply } from "#battle/fight/wire.ts";
import type {
  CoinsReply,
  DailyRemain,
  EnergyReply,
  Flag,
  IslandBlock,
  IslandBuild,
  IslandPublic,
  PlayerRecord,
  Rewards,
  SpeedReply,
} from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

/** An ornament, repair or clearing that a shop still needs or has got. */
export interface Decoration {
  id: number;
  /** 1 clearing, 2 the shop itself, 3 an ornament. */
  type: number;
  name: TextKey;
  costType: string;
  costNum: number;
  prestige: number;
}

/** A stage of an upgrade track: its first and last level, and the track's maximum level. */
export type Stage = [start: number, end: number, max: number];

/** One of the coming output levels, with all that it changes. */
export type OutputStep = [
  /** 1 for the level after the record's own, 2 for the one after that. */
  step: number,
  cost: number,
  /** The shop's income per minute without bonuses. */
  base: number,
  /** The coins that the shop's till then takes at a time, as in `petVals`. */
  coins: number,
  endsStage: Flag,
  /** The whole town's income per minute. */
  speed: number,
  price: number,
  /** How much the following level adds to the price. */
  nextRise: number,
  /** What the player then has left; below 0 when they cannot pay. */
  gold: number,
  stageStart: number,
  stageEnd: number,
  stageMax: number,
  /** The count of the current goal, if the level changes it. */
  goal: number | null,
  addPrestige: number,
  addSpeed: number,
];

/** Its number and its look: 1 to 5 plain, 3 spends thrice as much, 11 to 14 are special. Then the shops that it avoids. */
export type VisitorEntry = [visitor: [id: number, type: number], avoided?: number[]];

export interface Income {
  /** The town's income per minute, and its rise by this action. */
  speed: number;
  addSpeed: number;
  /** Places gained in the ranking of incomes. */
  addSpeedRank: number;
}

/** What every step of building brings. */
export type Growth = Income &
  CoinsReply & {
    prestige: number;
    /** Places gained in the ranking of prestige. */
    addRank: number;
    dailyRemain?: DailyRemain;
    /** The advert offer, which grows with the town. */
    videoNew?: PlayerRecord["videoNew"];
  };

/** The shops of the island, and what comes next on it. */
export type Sites = Pick<
  IslandBlock,
  | "islandIdx"
  | "confBuildCnt"
  | "status"
  | "nextElsewhere"
  | "islandBuilds"
  | "nextBuilds"
  | "unlockIslandGold"
  | "unlockIslandPetScore"
>;

/** A way to raise the town's income. Its texts are ready to be shown. */
export interface SpeedWay {
  /** A navigation code. */
  goto: string;
  title: string;
  des: string;
  /** The current value and the target. */
  vals: [now: number, target: number];
  unitName: string;
  btnName: string;
  /** Below `image/`. */
  icon: string;
}

/** What was collected on an island, shop by shop. */
export interface Ledger {
  island: number;
  islandName: TextKey;
  gold: number;
  /** `second` is how long the shop has gathered it; `goto` is the shop's navigation code. */
  builds: { id: number; name: TextKey; gold: number; second: number; goto: string }[];
}

/** What raises an island's income for a while, and the records that depend on it. */
export type Boosts = Pick<IslandBlock, "islandBuffs" | "islandBuilds"> & Pick<PlayerRecord, "goods" | "speed">;

/** An upgrade request for the current island. Repeating it for the same level charges only once. */
interface Upgrade {
  islandId: number;
  /** The level that the player sees. If the server's is higher, an earlier request succeeded and its reply was lost. */
  fromLvl: number;
}

declare module "#core/data/wire.ts" {
  /** Lists of three are for output, capacity and renovation. */
  interface IslandBuild {
    /** Where it stands. Templates have none. */
    islandId?: number;
    type: number;
    name: TextKey;
    costNum: number[];
    costType: string[];
    /** Price, service time, places. */
    vals: number[];
    /** The same after the next level, and the output level that the next capacity level needs. */
    nextVals: number[];
    /** What the next renovation adds to the price and to the service time. */
    extendVals: number[];
    /** For output and capacity. */
    stages: Stage[];
    addPrestige: number[];
    /** What the next one of each adds to the income per minute; 0 when there is none. */
    addSpeeds: number[];
    canExtend: Flag;
    /** The output levels at which the renovations become possible. */
    extendConf: number[];
    /** The base income per minute, an unused entry, and the bonuses of the pet, the manager and everything else. */
    speedVals: number[];
    buildSpeed: number;
    /** What a pet with a bonus of 100 % would add to it. */
    petWorth: number;
    /** Above 0 when every open shop of the town has a gold pet. */
    hasSetAllGoldPet?: number;
    next: OutputStep[];
    confDecorateCnt: number;
    decorate: Decoration[];
    nextDecorate: Decoration[];
    confRepairTime: number;
  }

  interface NextBuild {
    name: TextKey;
    needSpeed: number;
    needHappy: number;
    needWood: number;
    enemyTeam?: { score: number; list: { uuid: number; quality: string; qualityLvl?: number }[] };
  }

  interface IslandPublic {
    name: TextKey;
    des: TextKey;
    /** A fraction: how much faster visitors walk after a rest on the bench. */
    abilityNum: number;
    abilityType: string;
    /** What building it, or its next level, adds to the income per minute, and the prestige that it brings. */
    addSpeed: number;
    addPrestige: number;
    upgrade: {
      lvl: number;
      maxLvl: number;
      costNum: number;
      costType: string;
      capacity: number;
      time: number;
      nextCapacity: number;
      nextTime: number;
    };
  }

  interface PublicUnlock {
    needBuild: number;
    costNum: number;
    costType: string;
  }

  interface IslandBlock {
    /** 1 choose a shop, 2 decorate it, 3 buy the next island, 4 bought, 5 not open yet. */
    status: number;
    /** What the next building step on the latest island costs, for who is on another one; empty while it has to wait. */
    nextElsewhere: { costType: string; costNum: number }[];
    confBuildCnt: number;
    /** The coin machine's takings: `second` of at most `max` seconds. */
    publicRewards: { id: number; second: number; rewardType: string; rewardNum: number; max: number }[];
    /** The harbour. Lists of two are for the ship's dispatch and its capacity. */
    visitorInfo: {
      lvl: number;
      lvls: number[];
      costNum: number[];
      costType: string[];
      addPrestige: number[];
      /** What the next level of each adds to the income per minute; 0 when there is none. */
      addSpeeds: number[];
      vals: number[];
      /** After the next level, and the dispatch level that the next capacity level needs. */
      nextVals: number[];
      stages: Stage[];
      /** Visitors per minute. */
      flow: number;
      /** Seconds until the next ship. */
      remainTime: number;
      buff: string;
      buffRemain: number;
      listNew: VisitorEntry[];
      listOld: VisitorEntry[];
      hasTip: Flag;
    };
    islandBuffs: { islandBuff: string; islandBuffRemain: number }[];
    unlockIslandPetScore: number;
    unlockIslandPrestige: number;
    unlockIslandGold: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The town's income, and what raises that of an island. */
    "/island/show-speed": { params: { islandId?: number }; reply: SpeedReply & Boosts };
    /** Travels to an island; the server stores it as the current one. */
    "/island/show": {
      params: { islandId: number };
      reply: IslandBlock & Pick<PlayerRecord, "unlockIsland" | "goods">;
    };
    /** A finished island, as it was before the storm. */
    "/island/show-tmp": { params: { islandId: number }; reply: IslandBlock };
    /** `rank` is a place, or a text to be shown as it is. */
    "/island/show-speed-map": { reply: { speed: number; rank: number | string; list: SpeedWay[] } };

    "/island/choose-build": { params: { islandId: number; buildId: number }; reply: Sites & { addRank: number } };
    "/island/choose-build-by-wood": { params: { islandId: number; buildId: number }; reply: Sites & CoinsReply };
    "/island/choose-build-by-fight": {
      params: { islandId: number; buildId: number };
      reply: Sites & FightReply;
    };
    "/island/choose-decorate": { params: { islandId: number; decorateId: number }; reply: Sites & Growth };
    /** Opens the shop that is ready for it. */
    "/island/got-finish-reward": {
      params: { islandId?: number };
      reply: Growth & EnergyReply & { rewards: Rewards; builds: Sites; cargoShip?: IslandBlock["cargoShip"] };
    };

    "/island/show-build": { params: { islandId: number; buildId: number }; reply: IslandBuild };
    "/island/upgrade-build": {
      params: Upgrade & {
        buildId: number;
        type: "output" | "capacity";
        /** How many levels at once; only for the output. */
        upgradeLvl?: number;
      };
      reply: Growth & { build: IslandBuild; rewards?: Rewards };
    };
    "/island/extend": {
      params: Upgrade & { buildId: number };
      reply: Growth & { build: IslandBuild; rewards?: Rewards };
    };

    /** Takes what lies in one shop's till, or in all of them. */
    "/island/got-build-gold": {
      params: { islandId: number; buildId: number };
      reply: CoinsReply & { build: IslandBuild; rewards: Rewards };
    };
    "/island/got-all-build-gold": {
      params: { islandId?: number };
      reply: CoinsReply & {
        rewards: Rewards;
        islandBuilds: IslandBuild[];
        goldMap: Ledger[];
        /** Seconds until it can be done again. */
        gotAllBuildCool: number;
      };
    };

    "/island-public/unlock": {
      params: { islandId: number; publicId: number };
      reply: Growth & { public: IslandPublic } & Pick<IslandBlock, "publicRewards">;
    };
    "/island-public/upgrade": {
      params: Upgrade & { publicId: number };
      reply: Growth & { public: IslandPublic } & Pick<IslandBlock, "publicRewards">;
    };
    "/island-public/got-reward": {
      params: { islandId: number; publicId: number };
      reply: CoinsReply & { rewards: Rewards } & Pick<IslandBlock, "publicRewards">;
    };

    "/island-visitor/show": { params: { islandId: number }; reply: Pick<IslandBlock, "visitorInfo"> };
    "/island-visitor/upgrade": {
      params: Upgrade & { type: "stream" | "capacity" };
      reply: Growth & Pick<IslandBlock, "visitorInfo">;
    };
    /** Asks for the visitors of a ship that is due; `listNew` is empty when none is. */
    "/island-visitor/add": { params: { islandId: number }; reply: Pick<IslandBlock, "visitorInfo"> };
    "/player/unlock-day-night": { reply: Pick<PlayerRecord, "dayNight"> };
  }
}
