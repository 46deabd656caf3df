import type { Flag } from "#core/data/wire.ts";
import type { ChatMsgRecord } from "#social/chat/wire.ts";

/** The places of the guild that can have news. */
export type GuildDots = Partial<Record<"gift" | "jigsaw" | "member" | "task", Flag>>;

/** The player's guild. */
export interface GuildShow {
  id: number;
  name: string;
  guildEnterDot: Flag;
  members?: { uid: number; position: number }[];
  /** The player's jigsaw requests; `fid` is the member who helped. */
  slotList?: { id: number; fid: number }[];
}

/** A line of the guild's chat, or something that has happened in the guild. */
export interface GuildChatLine extends ChatMsgRecord {
  id: number;
  uid: number;
  content: string;
}

export interface GuildGift {
  boxId: number;
  id: number;
}

/** Changes of the guild's task race. */
export interface RaceTasks {
  taskBoard?: object[];
  remainAccept?: number;
  remainBuy?: number;
}

/** The player's part in the guild's task race. */
export interface LoginRaceInfo {
  /** The accepted task's kind; empty without one. */
  icon: string;
  val: number;
  nowVal: number;
  /** Match, reward, task. */
  raceDot: Flag[];
}

declare module "#core/data/wire.ts" {
  interface LoginGuildInfo {
    guildDot?: GuildDots;
    guildOctopusDot?: Flag;
    /** How the guild introduces itself, and where it can be reached. */
    notice?: string;
    contact?: string;
  }

  interface LoginBlocks {
    race: LoginRaceInfo;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/race-task/show": { reply: object };
    "/guild/join-list": { reply: object };
    "/guild/octopus/show-task": { reply: { guildOctopusDot: Flag } };
    "/guild/race/i-know": object;
    "/guild/race/show": { reply: Pick<LoginRaceInfo, "raceDot"> };
    "/guild/show": { reply: GuildShow };
    /** Who wants to join. */
    "/guild/verify-list": { reply: { memberDot?: Flag } };
  }

  interface Pushes {
    "guild:chat": GuildChatLine;
    /** The id of a line of the guild's chat. */
    "guild:cancel": number;
    "guild:help": number;
    "guild:gift": GuildGift;
    "guild:dot-enter": "";
    "guild:dot-gift": "";
    "guild:dot-jigsaw": "";
    "guild:dot-task": "";
    "guild:dot-member": "";
    "guild:verify": { memberDot: Flag };
    "guildOctopus:attack": { totalHurt: number; player: object };
    "guildOctopus:dot": "";
    "race:accept-task": RaceTasks & { id: number; uid: number; totalRemainCnt: number };
    "race:tear-up-task": RaceTasks & { deleteRunningTaskId?: number };
    "race:giveup-task": { runningTask: object };
    "race:refresh-task": RaceTasks;
    "race:finish-task": object;
    /** Progress and goal: "3/10". */
    "race:task-val": string;
    "race:dot": Flag[];
    "race:del-task": "";
    "goldWash:sync": object;
  }
}
