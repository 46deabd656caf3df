import type { BoardBlock, UnlockReply } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    /** The next bet to be unlocked: `need` more energy has to be spent on the board. */
    unlockBet: { now: number; next: number; need: number; name: string; des: string };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Unlocks the next bet, when enough energy has been spent. */
    "/system-unlock/unlock-dice-bet": { reply: UnlockReply & Pick<BoardBlock, "unlockBet"> };
  }
}
