import type { CoinsReply, Day3, Head, Rewards } from "#core/data/wire.ts";

export interface Day3MemberRecord extends Pick<Head, "uid" | "name" | "headImg" | "nowAvatarFrame"> {
  rank: number;
  star: number;
  /** The rewards for this rank. */
  rewards: Rewards;
}

type Claimed = CoinsReply & { day3: Day3; rewards: Rewards };

declare module "#core/data/wire.ts" {
  interface Day3 {
    confId: number;
    /** The rewards of the current tier. */
    rewards: Rewards;
    rank: number;
    /** The rank reward that waits after the race's end. */
    rankRewards: Rewards | null;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/activity-day3/show": { reply: { day3: Day3; day3Members: Day3MemberRecord[] } };
    /** Claims the current tier; the reply has the next. */
    "/activity-day3/got-reward": { reply: Claimed };
    "/activity-day3/got-rank-reward": { reply: Claimed };
  }
}
