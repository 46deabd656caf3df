import type { BattlePlayer } from "../fight/wire.ts";
import type { Standing } from "../league/wire.ts";

export interface PetBattleRankEntry extends Standing {
  player: BattlePlayer;
  /** From 1; 0 is not listed. */
  rank: number;
  /** The team's power. */
  score: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The season's ranking by grade, and the overall one by power. */
    "/pet-fight/rank": {
      reply: { nowRank: PetBattleRankEntry[]; totalRank: PetBattleRankEntry[]; myNowRank: number; myTotalRank: number };
    };
  }
}
