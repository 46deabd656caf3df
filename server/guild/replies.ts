import type { Rewards } from "#core/data/wire.ts";
import type { GuildDotRecord, GuildJoinEntry, GuildMemberRecord, GuildRecord, GuildSigns } from "#guild/wire.ts";
import { GuildPosition, memberLimit } from "#guild/wireRules.ts";
import { findPerson, headOf } from "../core/directory.ts";
import { offlineSeconds } from "../core/presence.ts";
import { leftToday } from "../core/today.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { bestMember, expBoxes, signCount, weeklyActivity } from "./activity.ts";
import { guildOf, membership } from "./guilds.ts";
import { guildHooks } from "./hooks.ts";
import type { Guild } from "./state.ts";
import { signBoxes, signing } from "./tables/guild.ts";

/** Keys of the daily limits. They are the player's, so changing guilds does not renew them. */
export const signKey = "guildSign";
export const signBoxKey = (id: number) => `guildSignBox${id}`;

export const memberRecords = (visit: Visit, guild: Guild): GuildMemberRecord[] =>
  guild.members.map((member) => ({
    ...headOf(findPerson(visit, member.uid)!),
    position: member.position,
    exp: weeklyActivity(member, visit.now),
    offlineSecond: offlineSeconds(visit, member.uid),
  }));

export const signsOf = (visit: Visit, guild: Guild): GuildSigns => ({
  sign: 1 - leftToday(visit, signKey, 1),
  signCnt: signCount(guild, visit.now),
  signRewards: signing.rewards,
  signBoxs: signBoxes.map((box) => ({ ...box, got: 1 - leftToday(visit, signBoxKey(box.id), 1) })),
});

function hasHallReward(visit: Visit) {
  const { guild, member } = membership(visit);
  const { sign, signCnt, signBoxs } = signsOf(visit, guild);
  return (
    !sign ||
    signBoxs.some(({ got, need }) => !got && signCnt >= need) ||
    expBoxes(guild, member).expBoxs.some(({ got, unlock }) => !got && unlock)
  );
}

/** `guildDot` and `guildEnterDot`, for the reply of any request that may change them. */
export function guildDots(visit: Visit) {
  const { guild, member } = membership(visit);
  const hooks = guildHooks(visit);
  const guildDot: GuildDotRecord = Object.assign(
    { gift: 0, jigsaw: 0, task: 0, star: 0, shop: 0 },
    { member: Number(member.position <= GuildPosition.viceLeader && guild.applicants.length > 0) },
    { contact: Number(member.position === GuildPosition.leader && !guild.contact) },
    ...hooks.map(({ dots }) => dots?.(visit, guild)),
  );
  // A leader may not want to publish a contact.
  const { contact: _, ...urgent } = guildDot;
  const hasNews =
    Object.values(urgent).some(Boolean) || hasHallReward(visit) || hooks.some((of) => of.hasNews?.(visit, guild));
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

/** The player's guild as the client stores it. */
export function guildRecord(visit: Visit): GuildRecord & { guildEnterDot: number } {
  const { guild, member } = membership(visit);
  const { id, name, icon, verify, autoQuit, raceAcceptLimit, prestige, notice, contact, recruitNotice, exp } = guild;
  const hooks = guildHooks(visit);
  const starActive = bestMember(guild, (member) => weeklyActivity(member, visit.now));
  const record = {
    id,
    name,
    icon,
    verify,
    autoQuit,
    raceAcceptLimit,
    prestige,
    notice,
    contact,
    recruitNotice,
    exp,
    ...expBoxes(guild, member),
    ...signsOf(visit, guild),
    ...guildCoins(visit),
    ...guildDots(visit),
    members: memberRecords(visit, guild),
    slotList: [],
    guildOctopusDot: 0,
    guildStars: Object.assign({ starActive, starRace: 0 }, ...hooks.map(({ stars }) => stars?.(visit, guild))),
  } satisfies Partial<GuildRecord>;
  return Object.assign(record, ...hooks.map(({ show }) => show?.(visit, guild)));
}

export const joinEntry = (visit: Visit, guild: Guild): GuildJoinEntry => ({
  id: guild.id,
  name: guild.name,
  icon: guild.icon,
  verify: guild.verify,
  prestige: guild.prestige,
  members: guild.members.length,
  membersLimit: memberLimit,
  status: Number(guild.applicants.includes(visit.player.uid)),
});

export const enterDot = (visit: Visit) => (guildOf(visit) ? guildDots(visit).guildEnterDot : 0);
