import type { Flag, Head, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { GuildDots } from "../wire.ts";
import type { GuildPosition } from "../wireRules.ts";
import type { OctopusEventType, OctopusRunEventType } from "./wireKinds.ts";

export interface OctopusStepCell {
  id: number;
  type: OctopusEventType;
}

export interface OctopusDiceSegment {
  id: number;
  /** The lowest and the highest number of steps. */
  num: [low: number, high?: number];
  /** Per mille of the bar. */
  width: number;
}

export interface OctopusRewardBox {
  id: number;
  /** The guild's damage that opens it. */
  score: number;
  rewards: Rewards;
}

export interface OctopusEventConfig {
  type: OctopusEventType;
  /** Text keys; `params` fill the description. */
  name: TextKey;
  des: TextKey;
  params: number[];
  upgradeInc: number;
  lvl: number;
  /** 0 for the attack cells, which never move. */
  isRandom: Flag;
  damage: number;
}

/** A bomb that works over several turns; `remain` counts those that are left. */
export interface OctopusLastingBomb {
  remain: number;
  damage: number;
  bet: number;
}

export interface GuildOctopusRecord {
  /** Whether an energy task can be claimed. */
  guildOctopusDot: Flag;
  /** 1 at the player's first look at this boss. */
  isFirst: Flag;
  /** The player's energy. */
  guildOctopusSpirit: number;
  totalBlood: number;
  /** The damage of the whole guild. */
  hurt: number;
  /** Seconds until the boss arrives; 0 while it is there. */
  remain: number;
  fire: OctopusLastingBomb;
  time: OctopusLastingBomb;
  stepInfo: { stepId: number; stepType: OctopusEventType };
  /** The cannon's charge, and the multiplier of its next shot. */
  firePower: { now: number; limit: number; attackBet: number };
  stepList: OctopusStepCell[];
  diceShow: OctopusDiceSegment[];
  octopusRewards: OctopusRewardBox[];
  events: Partial<Record<OctopusEventType, OctopusEventConfig>>;
}

export interface OctopusRunEvent {
  eventType: OctopusRunEventType;
  /** Events that use the cannon play one after another. */
  useBarrel: boolean;
  extra: { bet?: number; damage?: number; upgradeType?: OctopusEventType };
}

export interface OctopusRunReply extends GuildOctopusRecord {
  runStep: number;
  eventsList: OctopusRunEvent[];
}

export interface OctopusAttackPush {
  /** The guild's damage after this attack. */
  totalHurt: number;
  player: Head;
  events?: { eventType: OctopusRunEventType; damage: number }[];
}

export interface OctopusRankEntry extends Head {
  position: GuildPosition;
  damage: number;
}

export interface OctopusRankReply {
  list: OctopusRankEntry[];
  weekList: OctopusRankEntry[];
}

export interface OctopusTaskRecord {
  id: number;
  color: 1 | 2 | 3;
  rewards: { guildOctopusSpirit: number };
  /** A text key, filled with `costNum`. */
  des: TextKey;
  costType: "video" | "guildCoin" | "useDice";
  costNum: number;
  /** The dice used so far. */
  taskVal: number;
  got: Flag;
}

export interface OctopusTaskReply {
  tasks: OctopusTaskRecord[];
  guildOctopusDot: Flag;
}

declare module "../wire.ts" {
  interface GuildRecord {
    guildOctopusDot: Flag;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/octopus/show": { reply: GuildOctopusRecord };
    /** `id` names the segment. `mustIds` names the number of steps; only test servers listen to it. */
    "/guild/octopus/run": { params: { id: number; mustIds?: string }; reply: OctopusRunReply };
    "/guild/octopus/show-rank": { reply: OctopusRankReply };
    "/guild/octopus/show-task": { reply: OctopusTaskReply };
    "/guild/octopus/got-task-rewards": {
      params: { id: number; rewardType: number };
      reply: OctopusTaskReply & GuildOctopusRecord & GuildDots & { guildCoin: number };
    };
  }

  interface Pushes {
    "guildOctopus:attack": OctopusAttackPush;
    "guildOctopus:dot": "";
  }
}
