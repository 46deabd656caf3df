/*
 * Declares the guild feature: a player's starting guild, the profile fields, the daily settlement,
 * the ticks and what the client learns at login. Id and name are stored on the player side by
 * side, so code that changes one must change the other.
 */
import { everyDay } from "../core/calendar.ts";
import type { Feature } from "../core/feature.ts";
import { homeGuild } from "./guilds.ts";
import { enterDot, guildRecord } from "./replies.ts";
import { endDay, guildTicks } from "./townLife.ts";
import { makeVeteran } from "./veteran.ts";

/** Guilds and their membership. The guild's parts are features of their own, and take part through `hooks.ts`. */
export const guild = {
  player: {
    // Both fields start from the same `homeGuild` of the uid, so they agree from the beginning.
    guildId: ({ uid }) => homeGuild(uid).id,
    guildName: ({ uid }) => homeGuild(uid).name,
  },
  world: { lastGuildId: () => 0, guildsCheckedAt: () => 0 },
  profile: {
    guildId: { of: ({ player }) => player.guildId, typical: ({ uid }) => homeGuild(uid).id },
    guildName: { of: ({ player }) => player.guildName, typical: ({ uid }) => homeGuild(uid).name },
  },
  handlers: { "/guild/show": guildRecord },
  ticks: guildTicks,
  settlements: [{ schedule: everyDay, world: endDay }],
  veteran: makeVeteran,
  login: (visit) => {
    const { guildId, guildName } = visit.player;
    return { guild: { gid: guildId, name: guildName, guildEnterDot: enterDot(visit) } };
  },
} satisfies Feature;
