import type { FightReply } from "#battle/fight/wire.ts";
import type { VideoRewardType } from "#core/data/earned.ts";
import type {
  CoinsReply,
  DailyRemain,
  EnergyReply,
  Flag,
  Head,
  IslandBlock,
  IslandBuild,
  IslandPublic,
  PastedAd,
  PlayerRecord,
  Rewards,
  Rubbish,
  SpeedReply,
} from "#core/data/wire.ts";

/** An ornament, repair or clearing that a shop still needs or has got. */
export interface Decoration {
  id: number;
  /** 1 clearing, 2 the shop itself, 3 an ornament. */
  type: number;
  name: string;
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
  /** Progress of the goal that counts such levels; null when there is none. */
  goal: number | null,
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
  "islandIdx" | "confBuildCnt" | "status" | "islandBuilds" | "nextBuilds" | "unlockIslandGold" | "unlockIslandPetScore"
>;

export interface MapIsland {
  name: string;
  /** 0 locked, 1 can be unlocked, 2 open, 3 not released yet. */
  status: number;
  /** Prestige earned on it, and all that it can bring. */
  prestige: number;
  maxPrestige: number;
}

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
  islandName: string;
  gold: number;
  /** `second` is how long the shop has gathered it; `goto` is the shop's navigation code. */
  builds: { id: number; name: string; gold: number; second: number; goto: string }[];
}

/** What raises an island's income for a while, and the records that depend on it. */
export type Boosts = Pick<IslandBlock, "islandBuffs" | "islandBuilds"> & Pick<PlayerRecord, "goods" | "speed">;

/** The day's state of the advert service. */
export interface UltimateServiceData {
  /** Videos watched today, and how many open the service. */
  cnt: number;
  limit: number;
  open: boolean;
  /** Translated texts, not keys. */
  buffList: { des: string }[];
  /** The gift is one of these. */
  rewardsPre: { id: number; type: string; cnt: number }[];
  /** 0 until the gift is claimed. */
  gotRewardId: number;
  ultimateServiceDot?: Flag;
}

/** A place where videos can be watched; `des` is a text key, `goto` a navigation code. */
export interface AdServiceTask {
  des: string;
  num: number;
  limit: number;
  goto: string;
}

/** An upgrade request for the current island. Repeating it for the same level charges only once. */
interface Upgrade {
  islandId: number;
  /** The level that the player sees. If the server's is higher, an earlier request succeeded and its reply was lost. */
  fromLvl: number;
}

/** An attack on the player's town. */
export interface AttackReport {
  islandId: number;
  buildId: number;
  status: number;
  fixGold: number;
  attackPlayer: Head;
  rubbishes?: Rubbish[];
  /** The id with which the notice requests the attacker. */
  msgId: number;
}

/** An advert that somebody has put up in the player's town, or tried to. */
export interface AdReport extends PastedAd {
  islandId: number;
  msgId: number;
}

declare module "#core/data/wire.ts" {
  /** Lists of three are for output, capacity and renovation. */
  interface IslandBuild {
    type: number;
    name: string;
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
    /** Above 0 when every open shop of the town has a gold pet. */
    hasSetAllGoldPet?: number;
    next: OutputStep[];
    confDecorateCnt: number;
    decorate: Decoration[];
    nextDecorate: Decoration[];
    confRepairTime: number;
  }

  interface NextBuild {
    name: string;
    needSpeed: number;
    needHappy: number;
    needWood: number;
    enemyTeam?: { score: number; list: { uuid: number; quality: string; qualityLvl?: number }[] };
  }

  interface IslandPublic {
    name: string;
    des: string;
    /** A fraction: how much faster visitors walk after a rest on the bench. */
    abilityNum: number;
    abilityType: string;
    /** What building it, or its next level, adds to the income per minute. */
    addSpeed: number;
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

  interface Cargo {
    name: string;
    rewardType: string;
    cnt: number;
    /** 1 bought, 2 on sale, 3 locked until `unlockNeed` prestige, 4 its shop is not open. */
    status: number;
    costType: string;
    costNum: number;
    icon: number;
    unlockNeed: number;
  }

  interface CargoShip {
    /** 1 away, 2 docked. */
    status: number;
    islandId: number;
    cnt: number;
    limit: number;
  }

  interface LostItem {
    /** Distinguishes this quest from the player's earlier ones. */
    serial: number;
    name: string;
    /** 1 none, 2 offered, 3 being searched for, 4 failed, 5 found. */
    status: number;
    showRemain: number;
    endRemain: number;
    params: string[];
    pos: number;
    rewards: Rewards;
    islandId: number;
  }

  interface OfflineInfo {
    steal: number;
    ad: number;
    attack: number;
    time: number;
    maxTime: number;
    extraGold: number;
  }

  interface IslandBlock {
    /** 1 choose a shop, 2 decorate it, 3 buy the next island, 4 bought, 5 not open yet. */
    status: number;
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
    /** The numbers of satisfied and unsatisfied visitors. */
    satisfaction: number[];
    happy: number;
    specialVisitor: {
      /** 1 none, 2 counting down, 3 on its way, 4 there. */
      status: number;
      remain: number;
      arriveId: number;
      list: { id: number; name: string; des: string; need: number; bet: number; addHappy: number }[];
    };
    unlockIslandPetScore: number;
    unlockIslandPrestige: number;
    unlockIslandGold: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The income of the current island. */
    "/island/show-speed": { reply: SpeedReply & Boosts };
    /** Travels to an island; the server stores it as the current one. */
    "/island/show": {
      params: { islandId: number };
      reply: IslandBlock & Pick<PlayerRecord, "unlockIsland" | "goods">;
    };
    /** A finished island, as it was before the storm. */
    "/island/show-tmp": { params: { islandId: number }; reply: IslandBlock };
    "/island/show-map": { reply: { list: MapIsland[] } };
    "/island/unlock-island": {
      params: { islandId: number };
      reply: CoinsReply & Pick<PlayerRecord, "unlockIsland"> & Pick<IslandBlock, "status">;
    };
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
    /** Returns the visitors' current satisfaction. */
    "/island-visitor/got-reward": {
      params: { islandId: number };
      reply: Pick<IslandBlock, "satisfaction" | "happy" | "specialVisitor">;
    };

    /** Clears a heap of rubbish, or begins a repair. */
    "/island/fix-island": {
      params: {
        islandId: number;
        /** 1 fire, 2 leak, 3 rubbish. */
        attackType: number;
        attackBuildId: number;
        rubbishId?: number;
        /** Repairs cannot be paid with an advert. */
        useVideo?: "false";
      };
      reply: CoinsReply & Pick<IslandBlock, "islandBuilds" | "publics">;
    };
    "/island/fix-island-speed-up": {
      params: { islandId: number; buildId: number };
      reply: CoinsReply & Pick<IslandBlock, "islandBuilds" | "publics">;
    };
    /** `id` is the shop. Without an island, it is the one on which the server has the player. */
    "/island/clean-ad": { params: { id: number; islandId?: number }; reply: CoinsReply & Pick<IslandBlock, "beAd"> };

    "/player/got-offline-reward": {
      params: { rewardType: VideoRewardType };
      reply: CoinsReply & { rewards: Rewards };
    };
    "/player/unlock-day-night": { reply: Pick<PlayerRecord, "dayNight"> };

    "/lost-item/show": { reply: Pick<IslandBlock, "lostItem"> };
    /** Starts the search; after a failed one it counts a video. */
    "/lost-item/begin": { reply: CoinsReply & Pick<IslandBlock, "lostItem"> };
    "/lost-item/end": {
      params: { success: "true" | "false" };
      reply: CoinsReply & Pick<IslandBlock, "lostItem" | "satisfaction" | "happy"> & { rewards: Rewards };
    };

    "/video/ultimate-service/show": { reply: UltimateServiceData };
    "/video/ultimate-service/show-video": { reply: { list: AdServiceTask[] } };
    "/video/ultimate-service/open": {
      params: { islandId: number };
      reply: UltimateServiceData & Boosts & Partial<Pick<PlayerRecord, "dayNight"> & Pick<IslandBlock, "visitorInfo">>;
    };
    "/video/ultimate-service/got-rewards": { reply: UltimateServiceData & CoinsReply & { rewards: Rewards } };

    "/cargo-ship/got": {
      params: { id: number; price?: number };
      reply: CoinsReply & Boosts & Pick<IslandBlock, "cargoShip">;
    };

    /** The island's advert offer, and its claim, which brings the next one. */
    "/video/get": { reply: Pick<PlayerRecord, "video"> };
    "/video/watch": {
      params: { islandId: number; type: string; rewardType: VideoRewardType };
      reply: SpeedReply &
        CoinsReply &
        Pick<PlayerRecord, "video"> &
        Partial<Pick<PlayerRecord, "dayNight">> &
        Boosts &
        Pick<IslandBlock, "visitorInfo"> & { rewards: Rewards };
    };
  }

  interface Pushes {
    "attack:success": AttackReport;
    "attack:fail": AttackReport;
    "ad:success": AdReport;
    "ad:fail": AdReport;
    sendRedBag: PlayerRecord["receiveRedBagList"][number];
    lostItem: "";
    specialVisitor: "";
    "video:buff": "";
    "ultimateService:dot": "";
    "ultimateService:cnt": number;
  }
}
