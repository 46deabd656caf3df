import type { Flag, Rewards } from "#core/data/wire.ts";

/** How a player's head is drawn anywhere. */
export interface Head {
  uid: number;
  name: string;
  headImg: string;
  gender: number;
  nowAvatarFrame: number;
  prestige: number;
  isVip: Flag;
}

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

/** Of the upgrade tracks of shops and visitors: where the stage begins and ends, and the track's last level. */
type Stage = [start: number, end: number, max: number];

export interface IslandVisitor {
  id: number;
  type: number;
}

export interface Cargo {
  id: number;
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

declare module "#core/data/wire.ts" {
  /** Lists of three tell of the output, the capacity and the renovation. */
  interface IslandBuild {
    type: number;
    name: string;
    costNum: number[];
    costType: string[];
    /** Price, service time, places. */
    vals: number[];
    nextVals: number[];
    extendVals: number[];
    stages: Stage[];
    addPrestige: number[];
    canExtend: Flag;
    extendConf: number[];
    speedVals: number[];
    buildSpeed: number;
    /** The coming output levels, each a row of 14. */
    next: number[][];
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
    enemyTeam: { score: number; list: { uuid: number; quality: string; qualityLvl: number }[] };
  }

  interface IslandPublic {
    name: string;
    des: string;
    abilityNum: number;
    abilityType: string;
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

  interface CargoShip {
    /** 1 away, 2 docked. */
    status: number;
    islandId: number;
    cnt: number;
    limit: number;
  }

  interface LostItem {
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
    publicRewards: { id: number; second: number; rewardType: string; rewardNum: number; max: number }[];
    visitorInfo: {
      lvl: number;
      lvls: number[];
      costNum: number[];
      costType: string[];
      addPrestige: number[];
      vals: number[];
      nextVals: number[];
      stages: Stage[];
      remainTime: number;
      buff: string;
      buffRemain: number;
      listNew: IslandVisitor[];
      listOld: IslandVisitor[];
      hasTip: Flag;
    };
    islandBuffs: { islandBuff: string; islandBuffRemain: number }[];
    /** Content visitors, and the others. */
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
