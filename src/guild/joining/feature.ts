import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showGuildInvite } from "./recommend.ts";

declare module "#core/feature.ts" {
  interface Services {
    showGuildInvite: typeof showGuildInvite;
  }
}

/** How a player finds a guild, or founds one. */
export const guildJoining: Feature = {
  name: "guildJoining",
  services: { showGuildInvite },
  views: { [ViewType.GuildJoinView]: { hidesTitle: true } },
};
