import { everyDay } from "../core/calendar.ts";
import type { Feature } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { addActivity } from "./activity.ts";
import { allGuilds, guildOf, homeGuild, membership } from "./guilds.ts";
import { hallHandlers } from "./hall.ts";
import { joinHandlers, recommendationsLeft } from "./joining.ts";
import { memberHandlers, quit } from "./members.ts";
import { dropApplication } from "./membership.ts";
import { recruitTick } from "./recruiting.ts";
import { enterDot } from "./replies.ts";
import { settingHandlers } from "./settings.ts";
import { activity, autoQuitOptions, joining, joinPrestigious, raceAcceptOptions } from "./tables/guild.ts";
import { dealWithAbsent, guildTicks } from "./townLife.ts";
import { makeVeteran } from "./veteran.ts";

/** Guilds: membership, posts, the hall and the settings. What lives inside a guild takes part through `hooks.ts`. */
export const guild = {
  player: {
    guildId: ({ uid }) => homeGuild(uid).id,
    guildName: ({ uid }) => homeGuild(uid).name,
  },
  world: { lastGuildId: () => 0 },
  profile: {
    guildId: { of: ({ player }) => player.guildId, typical: ({ uid }) => homeGuild(uid).id },
    guildName: { of: ({ player }) => player.guildName, typical: ({ uid }) => homeGuild(uid).name },
  },
  handlers: { ...joinHandlers, ...hallHandlers, ...memberHandlers, ...settingHandlers },
  ticks: [...guildTicks, recruitTick],
  settlements: [{ schedule: everyDay, world: dealWithAbsent }],
  veteran: makeVeteran,

  deleting: (visit) => {
    // Refuses a leader, who has to hand the guild over first.
    if (visit.player.guildId) quit(visit);
    for (const guild of allGuilds(visit)) dropApplication(visit, guild, visit.player.uid);
  },

  deed: (visit, deed, count) => {
    const points = activity.points[deed];
    if (!points || !guildOf(visit)) return;
    const { guild, member } = membership(visit);
    addActivity(guild, member, points * count, visit.now);
  },

  login: (visit) => {
    const { guildId, guildName, language } = visit.player;
    return {
      guild: {
        gid: guildId,
        name: guildName,
        guildEnterDot: enterDot(visit),
        joinPrestigious,
        recommendRemain: recommendationsLeft(visit),
        recommendPro: joining.recommendChance,
      },
      setMemberAutoQuit: autoQuitOptions.map(({ id, days }) => ({
        id,
        des: textOf(days ? "guild_quitAfter" : "guild_quitNever", language, { 1: days }),
      })),
      setRaceAcceptLimit: raceAcceptOptions.map(({ id, text }) => ({ id, des: textOf(text, language) })),
    };
  },
} satisfies Feature;
