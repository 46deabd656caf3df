import type { GuildSettings } from "#guild/settings/wire.ts";
import type { GuildPosition } from "#guild/wireRules.ts";

export interface Member {
  uid: number;
  position: GuildPosition;
  /** Activity points by the id of the week; this week's and the last are kept. */
  activity: Record<number, number>;
  /** The first activity box that is theirs; the guild had reached those before when they came. */
  firstBox?: number;
  /** The first activity box that they have not claimed, and the later ones that they have. */
  nextBox: number;
  gotBoxes: number[];
}

/** What the guild's other features store goes into collections of their own, by the guild's id. */
export interface Guild extends GuildSettings {
  id: number;
  name: string;
  notice: string;
  contact: string;
  recruitNotice: string;
  hasFreeRecruit: boolean;
  /** All activity points ever earned. */
  exp: number;
  members: Member[];
  applicants: number[];
  signs: { day: number; uids: number[] };
}

declare module "../core/state.ts" {
  interface PlayerParts {
    /** 0 without a guild. Only `membership.ts` changes it. */
    guildId: number;
    /** A copy for the directory, which is written after every turn. */
    guildName: string;
  }
  interface WorldParts {
    /** 0 until the townspeople's guilds are made. */
    lastGuildId: number;
    /** When the guilds' absent members were last looked for. */
    guildsCheckedAt: number;
  }
  interface Collections {
    /** Read it through `guilds.ts`. */
    guild: Guild;
  }
}

declare module "../core/directory.ts" {
  interface Profile {
    /** Empty without a guild. */
    guildName: string;
    guildId: number;
  }
}
