import type { Rewards } from "#core/data/wire.ts";
import type { GuildDotRecord, GuildRecord } from "#guild/wire.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { guildOf, membership } from "./guilds.ts";
import { guildHooks } from "./hooks.ts";

/** `guildDot` and `guildEnterDot`, for the reply of any request that may change them. */
export function guildDots(visit: Visit) {
  const { guild } = membership(visit);
  const hooks = guildHooks(visit);
  const guildDot: GuildDotRecord = Object.assign({}, ...hooks.map(({ dots }) => dots?.(visit, guild)));
  // A leader may not want to publish a contact.
  const { contact: _, ...urgent } = guildDot;
  const hasNews = Object.values(urgent).some(Boolean) || hooks.some((of) => of.hasNews?.(visit, guild));
  return { guildDot, guildEnterDot: Number(hasNews) };
}

/** The player's guild coins, for a reply. They are kept in the bag. */
export const guildCoins = ({ player }: Visit) => ({ guildCoin: player.bag.guildCoin ?? 0 });

/** Gives rewards. Returns them with the new totals, guild coins and dots, for the reply. */
export const grantInGuild = (visit: Visit, rewards: Rewards) => ({
  ...grant(visit, rewards),
  ...guildCoins(visit),
  ...guildDots(visit),
});

/** The player's guild as the client stores it. Its parts add their fields. */
export function guildRecord(visit: Visit): GuildRecord & { guildEnterDot: number } {
  const { guild } = membership(visit);
  const { id, name } = guild;
  const parts = guildHooks(visit).map(({ show }) => show?.(visit, guild));
  return Object.assign({ id, name, ...guildCoins(visit), ...guildDots(visit) }, ...parts);
}

export const enterDot = (visit: Visit) => (guildOf(visit) ? guildDots(visit).guildEnterDot : 0);
