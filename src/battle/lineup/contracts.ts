import type { Reply } from "#core/net/wire.ts";

/* What the team card and the playback need of the guild's map battle. */

declare module "#core/feature.ts" {
  interface Events {
    GuildGoldWashTopActive: boolean;
  }
  interface Services {
    /** Merges the reply of a speed-up into the map battle's model; its cooldowns count from now. */
    takePetCooldowns(reply: Reply<"/guild-gold-wash/fight-speed-up-pet">): void;
  }
}
