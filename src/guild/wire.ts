import type { Flag, PlayerRecord } from "#core/data/wire.ts";

/** The places of the guild that can have news. */
export type GuildDots = Partial<Record<"gift" | "jigsaw" | "member" | "task", Flag>>;

/** The player's guild. */
export interface GuildShow {
  id: number;
  name: string;
  guildEnterDot: Flag;
}

declare module "#core/data/wire.ts" {
  interface LoginGuildInfo {
    guildDot?: GuildDots;
    guildOctopusDot?: Flag;
    /** How the guild introduces itself, and where it can be reached. */
    notice?: string;
    contact?: string;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/join-list": { reply: object };
    "/guild/octopus/show-task": { reply: { guildOctopusDot: Flag } };
    "/guild/race/i-know": object;
    "/guild/race/show": { reply: Pick<PlayerRecord["race"], "raceDot"> };
    "/guild/show": { reply: GuildShow };
    /** Who wants to join. */
    "/guild/verify-list": { reply: { memberDot?: Flag } };
  }
}
