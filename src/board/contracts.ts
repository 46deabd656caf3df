import type { Reply } from "#core/net/wire.ts";
import type { GuildChatLine } from "#guild/wire.ts";
import type { AdReport, AttackReport } from "#town/wire.ts";
import type { DiceRollReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    AttackRankView: Reply<"/attack/enemy-rank">;
  }
  interface Events {
    DiceRollClick: { data: DiceRollReply };
    /** The count of the dot. */
    RefreshSuperJackDot: number;
    RefreshDailyEnergyDot: number;
    /** False after a landing. */
    RefreshStealInfo: boolean;
    /** True lets the airport animate the change. */
    RefreshAirportNode: boolean | undefined;
    /** The steps to walk. */
    Role_go: number;
    /** True chooses the highest bet. */
    RefreshUnlockDoubleEnergy: boolean | undefined;
    /** Whether the player is told of the change. */
    RefreshTempBet: boolean;
    /** A line for the notice bar. */
    RefreshAttackNode:
      | ((AttackReport | AdReport) & { typeIcon: "attack" | "ad"; isSuccess: boolean })
      | (GuildChatLine & { typeIcon: "fruit" | "jigsaw" });
  }
}
