/*
 * Describes what the server sends for the event: the steps of the reward track, the tasks by day,
 * and the requests and pushes that carry them. Both claims answer with the whole event data, so
 * the view can refresh from the reply without asking again.
 */
import type { Flag, Rewards, RewardsListEntry, TimedEvent } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface RedFlowerStep {
  id: number;
  /**
   * Total coins to reach, not the distance from the previous step; reaching it exactly is enough.
   */
  need: number;
  got: Flag;
  rewardsList: RewardsListEntry[];
}

export interface RedFlowerTask {
  uuid: string;
  /** A text key, with `need` as {1}. */
  title: TextKey;
  need: number;
  /**
   * Progress towards `need`; the task can be collected once it is at least that.
   */
  now: number;
  got: Flag;
  /**
   * Coins paid when the task is collected, counted towards the track.
   */
  coin: number;
  goto: string;
}

export interface RedFlowerData {
  redFlowerCoin: number;
  flowerRewardsList: RedFlowerStep[];
  taskList: { day: number; unlock: Flag; dot: Flag; list: RedFlowerTask[] }[];
  /** Of the reward track and the tasks. */
  redFlowerDot: Flag[];
  title: string;
  des: [string, string];
  bigRewards?: RewardsListEntry;
  /** The reward key whose icon stands for the coin. */
  getRewardType?: string;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/red-flower/show": { reply: RedFlowerData };
    "/red-flower/got-task": { params: { uuid: string }; reply: RedFlowerData };
    "/red-flower/got-rewards": { params: { id: number }; reply: RedFlowerData & { rewards: Rewards } };
  }

  interface Pushes {
    "redFlower:dot": "";
  }
}

declare module "#core/data/wire.ts" {
  interface Activities {
    redFlower?: TimedEvent;
  }
}
