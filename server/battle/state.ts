import type { BattlePlayer, PetBattleTeam, PetBattleWave } from "#battle/fight/wire.ts";
import type { Settlement } from "#battle/league/wire.ts";
import type { Flag, Rewards } from "#core/data/wire.ts";

export interface League {
  isUnlocked: boolean;
  /** The ids of the saved lineup. */
  team: number[];
  /** All stars of this season; grade and stage follow from them. */
  stars: number;
  mostStars: number;
  /** The best of all seasons. */
  best: { month: number; stars: number };
  wins: number;
  losses: number;
  /** What the boxes of won fights hold until one is opened. */
  unclaimed: Rewards;
  /** The last season's result, until the player has seen it. */
  ended: Settlement | null;
}

export interface PastFight {
  at: number;
  win: Flag;
  history: PetBattleWave[];
  my: PetBattleTeam;
  enemy: PetBattleTeam;
  player: BattlePlayer;
}

declare module "../core/state.ts" {
  interface PlayerParts {
    league: League;
  }
  interface Collections {
    /** By uid: a player's latest league fights, the newest first. */
    leagueFights: PastFight[];
  }
}

export const newLeague = (): League => ({
  isUnlocked: false,
  team: [],
  stars: 0,
  mostStars: 0,
  best: { month: 0, stars: 0 },
  wins: 0,
  losses: 0,
  unclaimed: {},
  ended: null,
});
