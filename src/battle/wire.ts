import type { Flag, PlayerRecord, RewardsListEntry, TimedEvent } from "#core/data/wire.ts";

type Ability = "endurance" | "astute" | "intelligence";

export interface SelectRoad {
  array: unknown[];
  bigLvl: number;
  bigLvlTitle: string;
  lvlCnt: number;
  nextFightLvl: number;
  enemyTeam: {
    score: number;
    rewardsList: RewardsListEntry[];
    list: { quality: string; qualityLvl: number; uuid: number }[];
  };
  myTeam: unknown;
  /** What gathers while the player is away. `seconds`: gathered, and the most that can be; `speed`: food per minute. */
  hungUp: { petFoot: number; seconds: number[]; speed: number };
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** By nature: what it adds to a pet's abilities, as fractions. */
    natureAddConfig: Record<number, Partial<Record<Ability, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: Ability[]; add: Record<number, number> }>;
    selectRoad: SelectRoad | null;
  }

  interface Activities {
    petFight?: TimedEvent & { unlock: Flag; unlockNeedPet: number };
    petPeak?: { guessDot: Flag; exchangeDot: Flag; isShow: Flag; statusInfo: object };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/activity/show": { reply: Pick<PlayerRecord, "exploreActivity"> };
    "/pet-fight/battle-pass-show": { reply: { dot: Flag } };
    "/pet-fight/show": { reply: object };
  }

  interface Pushes {
    "petFight:dot": "";
    "petFight:bpTask": object;
  }
}
