/*
 * Declares the data for members, posts, applicants and recruitment, and merges it into the guild
 * record and the maps of endpoints and pushes. It consists of types alone, so it has no effect at
 * run time.
 */
import type { Flag, Head } from "#core/data/wire.ts";
import type { GuildDots, GuildRecord } from "../wire.ts";
import type { GuildPosition } from "../wireRules.ts";

export interface GuildMemberRecord extends Head {
  position: GuildPosition;
  /** Activity points of this week. */
  exp: number;
  /**
   * `GuildMembersItem` treats values below 180 as online.
   */
  offlineSecond: number;
}

/**
 * `GuildManagerView` puts these members in place of the old list, so the reply must hold them all
 * and not just the changed one.
 */
export type GuildPostReply = Pick<GuildRecord, "members" | "exp">;

export interface GuildVerifyListReply extends Partial<GuildDots> {
  list: Head[];
  /**
   * Optional on purpose for its readers: when it is absent they leave the dot unchanged.
   */
  memberDot?: Flag;
}

/** The `params` of a recruitment post, which travel as JSON text. */
export interface RecruitParams {
  gid: number;
  memberLen: number;
  memberLimit: number;
  joinPrestige: number;
}

declare module "../wire.ts" {
  interface GuildRecord {
    members: GuildMemberRecord[];
    /** The text of the last recruitment post. */
    recruitNotice: string;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/update-post": { params: { fid: number; position: GuildPosition }; reply: GuildPostReply };
    "/guild/fire": { params: { fid: number }; reply: GuildPostReply };
    "/guild/quit": object;
    "/guild/verify-list": { reply: GuildVerifyListReply };
    "/guild/verify": { params: { agree: boolean; fid: number }; reply: GuildVerifyListReply };
    "/guild/recruit": { params: { notice: string; free: Flag }; reply: { horn?: number } };
  }

  interface Pushes {
    "guild:dot-member": "";
    "guild:verify": { memberDot?: Flag };
  }
}
