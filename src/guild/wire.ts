import type { Flag, Head, Rewards } from "#core/data/wire.ts";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import type { GuildPosition, JoinRule } from "./wireRules.ts";

/** The places of the guild that can have news. */
export type GuildDotRecord = Record<"gift" | "jigsaw" | "member" | "task" | "star" | "shop" | "contact", Flag>;

export interface GuildDots {
  guildDot: GuildDotRecord;
  /** The dot of the main screen's button. */
  guildEnterDot: Flag;
}

export interface GuildRewardReply extends GuildDots {
  rewards: Rewards;
  guildCoin: number;
}

export interface GuildMemberRecord extends Head {
  position: GuildPosition;
  /** Activity points of this week. */
  exp: number;
  offlineSecond: number;
}

/** The uids of this week's best members; 0 for nobody. The hall hides the seat of one that is absent. */
export interface GuildStarsRecord {
  starActive: number;
  starRace: number;
  starTask?: number;
  starOctopus?: number;
}

export interface GuildSignBoxRecord {
  id: number;
  need: number;
  got: Flag;
  rewards: Rewards;
}

export interface GuildExpBoxRecord extends GuildSignBoxRecord {
  unlock: Flag;
}

/** One of the player's two requests for a jigsaw piece. */
export interface GuildAskSlotRecord {
  /** New with every request; 0 for an empty slot. */
  id: number;
  /** The piece, 1 to 9; 0 for an empty slot. */
  idx: number;
  type: string;
  /** The member who helped; 0 while nobody has. */
  fid: number;
  name: string;
}

export interface GuildSettings {
  icon: number;
  verify: JoinRule;
  /** What it takes to join. */
  prestige: number;
  /** Ids of `setMemberAutoQuit` and `setRaceAcceptLimit` of the player record. */
  autoQuit: number;
  raceAcceptLimit: number;
}

export interface GuildExpBoxes {
  expLvl: number;
  expBoxsLvl: number;
  /** The activity points at which the bar begins. */
  expBeginNum: number;
  expBoxs: GuildExpBoxRecord[];
}

export interface GuildSigns {
  /** Whether the player has signed in today, and how many members have. */
  sign: Flag;
  signCnt: number;
  signRewards: Rewards;
  signBoxs: GuildSignBoxRecord[];
}

/** The player's guild. The competitions add their optional fields by declaration merging. */
export interface GuildRecord extends GuildSettings, GuildExpBoxes, GuildSigns {
  id: number;
  name: string;
  notice: string;
  contact: string;
  recruitNotice: string;
  /** The player's own. */
  guildCoin: number;
  exp: number;
  members: GuildMemberRecord[];
  slotList: GuildAskSlotRecord[];
  guildDot: GuildDotRecord;
  guildOctopusDot: Flag;
  guildStars: GuildStarsRecord;
}

export type GuildShowReply = GuildRecord & GuildDots;

export type GuildSignReply = GuildSigns & GuildDots & { exp?: number; guildCoin: number };

export interface GuildJoinEntry extends Pick<GuildRecord, "id" | "name" | "icon" | "verify" | "prestige"> {
  members: number;
  membersLimit: number;
  /** 1 while the player's application is pending. */
  status: number;
}

export interface GuildJoinListReply {
  list: GuildJoinEntry[];
}

export type GuildJoinReply = { success: 1; guild: GuildRecord } | { success: 0; item: GuildJoinEntry };

export type GuildPostReply = Pick<GuildRecord, "members" | "exp">;

export interface GuildVerifyListReply extends Partial<GuildDots> {
  list: Head[];
  memberDot?: Flag;
}

/** The `params` of a recruitment post, which travel as JSON text. */
export interface RecruitParams {
  gid: number;
  memberLen: number;
  memberLimit: number;
  joinPrestige: number;
}

/** A line of the guild's chat, or something that has happened in the guild. */
export interface GuildChatLine extends ChatMsgRecord {
  id: number;
  uid: number;
  content: string;
}

declare module "#core/data/wire.ts" {
  interface GuildRecommendation {
    guildInfo: Pick<GuildRecord, "id" | "name" | "icon" | "verify">;
    /** The leader. */
    bossInfo: Head;
  }

  interface LoginGuildInfo {
    slotList?: GuildAskSlotRecord[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/show": { reply: GuildShowReply };
    "/guild/sign": { reply: GuildSignReply };
    "/guild/got-sign-box": { params: { id: number }; reply: GuildSignReply };
    "/guild/got-exp-box": { params: { id: number }; reply: GuildExpBoxes & GuildDots & { guildCoin: number } };

    "/guild/join-list": { params: { refresh?: boolean }; reply: GuildJoinListReply };
    "/guild/join-search": { params: { id: string }; reply: GuildJoinListReply };
    "/guild/join": { params: { id: number }; reply: GuildJoinReply };
    "/guild/join-auto": { reply: GuildRecord };
    "/guild/found": { params: { name: string } & GuildSettings; reply: { guild: GuildRecord } };

    "/guild/update-post": { params: { fid: number; position: GuildPosition }; reply: GuildPostReply };
    "/guild/fire": { params: { fid: number }; reply: GuildPostReply };
    "/guild/quit": object;
    "/guild/verify-list": { reply: GuildVerifyListReply };
    "/guild/verify": { params: { agree: boolean; fid: number }; reply: GuildVerifyListReply };
    "/guild/recruit": { params: { notice: string; free: Flag }; reply: { horn?: number } };

    "/guild/verify-change": { params: GuildSettings; reply: GuildSettings };
    "/guild/rename": { params: { name: string }; reply: { diamond?: number } };
    "/guild/edit-notice": { params: { notice: string } };
    "/guild/edit-contact": { params: { content: string }; reply: GuildDots };
  }

  interface Pushes {
    "guild:chat": GuildChatLine;
    /** The id of a line of the guild's chat. */
    "guild:cancel": number;
    "guild:help": number;
    "guild:dot-enter": "";
    "guild:dot-gift": "";
    "guild:dot-jigsaw": "";
    "guild:dot-task": "";
    "guild:dot-member": "";
    "guild:verify": { memberDot?: Flag };
    /** How many members have signed in today. */
    "guild:sign": number;
  }
}
