/*
 * Lets a player without a guild browse, search, join, apply to or found one. `obstacle` decides
 * who may enter which guild, both for the lists and for the actual joining. An open guild seats
 * the player at once and welcomes them, while one that asks for approval just records an
 * application. Requests that lead into a guild run `checkMayJoin` first, so that nobody gets into
 * two.
 */
import type { GuildJoinEntry } from "#guild/joining/wire.ts";
import { foundPrice, GuildPosition, JoinRule, memberLimit } from "#guild/wireRules.ts";
import { findPerson, headOf, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { addGuild, allGuilds, findGuild, leaderOf } from "../guilds.ts";
import { apply, join, obstacle, seat } from "../membership.ts";
import { guildRecord } from "../replies.ts";
import { freeName, readSettings } from "../settings/checks.ts";
import type { Guild } from "../state.ts";
import { welcome } from "../townLife.ts";
import { joining } from "./tables.ts";

const recommendKey = "guildRecommend";

const recommendationsLeft = (visit: Visit) => leftToday(visit, recommendKey, joining.recommendationsPerDay);

function checkMayJoin({ player }: Visit) {
  if (!hasUnlocked(player, "guild")) throw new Refusal("tips10");
  if (player.guildId) throw new Refusal("guild248");
}

/** The guilds that the player could join or apply to. */
function openGuilds(visit: Visit) {
  const person = personOf(visit);
  return allGuilds(visit).filter((guild) => !obstacle(guild, person));
}

/**
 * `status` is 1 while the player's application is waiting.
 */
const joinEntry = (visit: Visit, guild: Guild): GuildJoinEntry => ({
  id: guild.id,
  name: guild.name,
  icon: guild.icon,
  verify: guild.verify,
  prestige: guild.prestige,
  members: guild.members.length,
  membersLimit: memberLimit,
  status: Number(guild.applicants.includes(visit.player.uid)),
});

/** How players find a guild, or found one. */
export const guildJoining = {
  login: (visit) => ({
    guild: { recommendRemain: recommendationsLeft(visit), recommendPro: joining.recommendChance },
  }),

  handlers: {
    "/guild/join-list": (visit, { refresh }) => {
      // The `refresh` number seeds the shuffle, so the same number gives the same order for the
      // same guilds. Without it, the open guilds come first and the others fill the list.
      const guilds = refresh
        ? fixedRandom(whole(refresh), "batch").shuffle(allGuilds(visit))
        : [...openGuilds(visit), ...allGuilds(visit)];
      // The open guilds occur twice in the default list, and a set keeps the first place of each:
      // open 3 and 5 out of 1 to 6 gives 3, 5, 1, 2, 4, 6.
      return { list: [...new Set(guilds)].slice(0, joining.listLength).map((guild) => joinEntry(visit, guild)) };
    },

    "/guild/join-search": (visit, { id = "" }) => {
      // Text that is not one to nine digits finds nothing instead of being refused, and so does id
      // 0.
      const guild = /^\d{1,9}$/.test(id.trim()) && findGuild(visit, Number(id));
      return { list: guild ? [joinEntry(visit, guild)] : [] };
    },

    "/guild/join": (visit, { id }) => {
      checkMayJoin(visit);
      const guild = findGuild(visit, whole(id));
      if (!guild) throw new Refusal("guild186");
      const refusal = obstacle(guild, personOf(visit));
      if (refusal) throw new Refusal(refusal);
      // `success` 0 is not a refusal here: the application is filed, and the entry sent back shows
      // it.
      if (guild.verify === JoinRule.approval) {
        apply(visit, guild, visit.player.uid);
        return { success: 0, item: joinEntry(visit, guild) };
      }
      join(visit, guild);
      welcome(visit, guild);
      return { success: 1, guild: guildRecord(visit) };
    },

    "/guild/join-auto": (visit) => {
      checkMayJoin(visit);
      // Guilds that ask for approval are left out, since this request has to end with a seat.
      const open = openGuilds(visit).filter(({ verify }) => verify === JoinRule.anyone);
      // Most members first; guilds of equal size stay in order of age, as the sort is stable.
      const [liveliest] = open.sort((a, b) => b.members.length - a.members.length);
      if (!liveliest) throw new Refusal("guild104");
      join(visit, liveliest);
      welcome(visit, liveliest);
      return guildRecord(visit);
    },

    "/guild/recommend-show": (visit) => {
      checkMayJoin(visit);
      useToday(visit, recommendKey, joining.recommendationsPerDay);
      // Guilds where the player's application is waiting are not recommended again.
      const open = openGuilds(visit).filter(({ applicants }) => !applicants.includes(visit.player.uid));
      if (open.length === 0) throw new Refusal("guild104");
      const guild = visit.random.pick(open);
      const { id, name, icon, verify } = guild;
      return {
        recommendRemain: recommendationsLeft(visit),
        guildInfo: { id, name, icon, verify },
        bossInfo: headOf(findPerson(visit, leaderOf(guild).uid)!),
      };
    },

    "/guild/found": (visit, params) => {
      checkMayJoin(visit);
      // The name and settings are checked before the guild is stored, because arguments are
      // evaluated before the call.
      const guild = addGuild(visit, freeName(visit, params.name), readSettings(params));
      const paid = charge(visit, { diamond: foundPrice });
      // New guilds start without a free recruitment post; founding grants one.
      guild.hasFreeRecruit = true;
      // Has to come before `guildRecord`, whose parts look up the visitor's membership.
      seat(visit, guild, GuildPosition.leader);
      return { ...paid, guild: guildRecord(visit) };
    },
  },
} satisfies Feature;
