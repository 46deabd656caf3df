import type { BoardBlock, CoinsReply, Rewards } from "#core/data/wire.ts";

/** A scratch card. */
export interface Lottery {
  luckNum: number;
  list: { nums: number[]; rewards: Rewards }[];
  /** Recent winners. */
  marquee: { diamond: number; name: string }[];
}

/** For a bet of 1. A row pays for each lucky number in it. */
export const diamondsWon = ({ luckNum, list }: Lottery) =>
  list.reduce(
    (sum, { nums, rewards }) => sum + nums.filter((num) => num === luckNum).length * (rewards.diamond ?? 0),
    0,
  );

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    lottery: Lottery;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/lottery/scrape": { reply: CoinsReply & { rewards: Rewards; qipanInfo: Omit<BoardBlock, "bet"> } };
  }
}
