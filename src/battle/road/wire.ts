import type { Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { FightReply, PetBattleTeam } from "../fight/wire.ts";
import type { PetLineup, Season } from "../league/wire.ts";

/** The pet food that gathers while the player is away, as of the reply. */
export interface IdleStore {
  petFoot: number;
  seconds: [gathered: number, cap: number];
  /** Food per minute. */
  speed: number;
}

export interface SelectRoad {
  /** The chapter's number and name. */
  bigLvl: number;
  bigLvlTitle: string;
  lvlCnt: number;
  /** The stage to fight next, from 1; above `lvlCnt` at the end of the road. */
  nextFightLvl: number;
  enemyTeam?: PetBattleTeam;
  rewards: RewardsListEntry[];
  hungUp: IdleStore;
  myTeam: PetLineup;
}

export interface RoadFightReply extends FightReply, Partial<Season> {
  selectRoad?: SelectRoad;
  rewardsList?: RewardsListEntry[];
  rewards?: Rewards;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    selectRoad: SelectRoad | null;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/select-road/fight": { reply: RoadFightReply };
    "/select-road/got-hung-up-rewards": { reply: { hungUp: IdleStore; rewards?: Rewards } };
  }
}
