import type { Flag } from "#core/data/wire.ts";
import type { Quality } from "#pets/wire.ts";

/** The attributes by name, in the order of a pet's `prop`. */
export type PropertyName = "endurance" | "astute" | "intelligence";

export interface PetBattleWave {
  type: PropertyName;
  /** 1: the own side takes the wave; 0: a draw; -1: the other side takes it. */
  win: number;
  /** The health that is left: own side, other side. */
  blood: [number, number];
}

export interface BattlePet {
  /** The species. */
  uuid: number;
  prop: number[];
  prop1: number[];
  nature: number;
  quality: Quality;
  qualityLvl?: number;
}

export interface BattlePlayer {
  uid: number;
  name?: string;
  headImg?: string;
  nowAvatarFrame?: number;
  gender?: number;
  prestige?: number;
}

export interface PetBattleTeam {
  /** The team's power, and its full health. */
  score: number;
  /** By attribute: the total, the nature bonus as a fraction, and the total with that bonus. */
  nature: Record<PropertyName, [number, number, number]>;
  list: BattlePet[];
  littlePets?: number[];
  player?: BattlePlayer;
}

/** A fight as it is played back. */
export interface PetBattleRecord {
  success: number | boolean;
  history: PetBattleWave[];
  /** The saved lineup when left out. */
  my?: PetBattleTeam;
  enemy: PetBattleTeam;
  enemyPlayer: BattlePlayer;
  /** A replay: no search for an opponent, no boxes, and skipping closes the view. */
  isRecord?: boolean;
  /** Begins with the first wave at once. */
  isJumpPvpAni?: boolean;
  isHideReward?: boolean;
}

/** How fights outside the league are answered. */
export interface FightReply {
  success: Flag;
  history: PetBattleWave[];
  myTeam: PetBattleTeam;
  enemyTeam: PetBattleTeam;
  enemyPlayer: BattlePlayer;
}
