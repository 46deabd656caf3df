import type { Flag, PlayerRecord, RewardsListEntry, TimedEvent } from "#core/data/wire.ts";
import type { PropertyName } from "./fight/wire.ts";
import type { PetLineup } from "./league/wire.ts";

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
    natureAddConfig: Record<number, Partial<Record<PropertyName, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: PropertyName[]; add: Record<number, number> }>;
    /** The picker also opens from the town, before the league has been fetched. */
    petFightTeam: PetLineup;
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
  }

  interface Pushes {
    "petFight:dot": "";
    "petFight:bpTask": object;
  }
}
