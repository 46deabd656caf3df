import type { Flag } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { GuildRewardReply } from "../wire.ts";

/** Boxes that a guild can win in a day. A higher `taskBoxsLvl` means that it has them all. */
export const taskBoxesPerDay = 3;

export interface GuildTaskEntry {
  id: number;
  /** A text key; its {1} is `need`. */
  desc: TextKey;
  need: number;
  cnt: number;
  /** The stars that it brings, up to 3. */
  exp: number;
  guildCoin: number;
  /** The difficulty, from 1. */
  level: number;
  got: Flag;
}

/** The box that the guild's stars are filling. */
export interface GuildTaskBox {
  taskBoxsLvl: number;
  taskBoxsExp: number;
  taskBoxsNeedExp: number;
}

export interface GuildTaskRecord extends GuildTaskBox {
  /** The first is on offer. */
  taskList: GuildTaskEntry[];
  task: GuildTaskEntry | null;
}

export enum TaskStatus {
  notTaken,
  running,
  done,
}

export interface TaskContributionEntry {
  uid: number;
  status: TaskStatus;
  exp: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/task-show": { reply: GuildTaskRecord };
    "/guild/task-get": { params: { id: number }; reply: { task: GuildTaskEntry } };
    "/guild/task-finish": { reply: GuildRewardReply & GuildTaskBox };
    "/guild/task-refresh": { reply: Pick<GuildTaskRecord, "taskList"> };
    "/guild/task-giveup": { reply: Pick<GuildTaskRecord, "taskList"> };
    "/guild/task-contribute": { reply: { list: TaskContributionEntry[] } };
  }

  interface Pushes {
    "guild:dot-task": "";
  }
}
