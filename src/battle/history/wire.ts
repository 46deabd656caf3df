import type { BattlePlayer, PetBattleTeam, PetBattleWave } from "../fight/wire.ts";

export interface PetBattleHistoryEntry {
  /** The opponent. */
  player: BattlePlayer;
  /** Above 0: won; below 0: lost. */
  win: number;
  /** The stars gained or lost. */
  star: number;
  /** In seconds since the epoch. */
  at: number;
  history: PetBattleWave[];
  my: PetBattleTeam;
  enemy: PetBattleTeam;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet-fight/show-history": { reply: { list: PetBattleHistoryEntry[] } };
  }
}
