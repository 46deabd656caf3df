/*
 * Honours the best members of each guild week by week. When a week ends, nameStars hands over
 * boxes its old holders left unclaimed and then stores the new holders with an empty list of
 * claims. During the following week holders claim through a request, or through the leftovers.
 * Both ways go through takeBox, which records the claim in the shared list and picks the reward by
 * the guild's activity level.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { GuildStarConfigReply, GuildStarRowRecord, GuildStarsRecord } from "#guild/stars/wire.ts";
import { everyWeek, roundAt, roundIdAt } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { handOver, type Leftovers } from "../../core/leftovers.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { activityLevel, bestMember } from "../activity.ts";
import { allGuilds, guildOf, membership, townspeopleIn } from "../guilds.ts";
import { guildHooks } from "../hooks.ts";
import { grantInGuild } from "../replies.ts";
import type { Guild } from "../state.ts";
import { starKinds, starTiers } from "./tables.ts";

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id: the stars of the week that ended last, and the kinds whose box is claimed. */
    guildStars: { holders: GuildStarsRecord; claimed: number[] };
  }
}

/**
 * Activity is judged here, and other stars come from the hooks, whose results overwrite the
 * defaults. A star that no hook names stays undefined, except for the race, which falls back to 0.
 */
function bestOfWeek(scene: Scene, guild: Guild, week: number): GuildStarsRecord {
  const starActive = bestMember(guild, ({ activity }) => activity[week] ?? 0);
  const others = guildHooks(scene).map(({ stars }) => stars?.(scene, guild, week));
  return Object.assign({ starActive, starRace: 0 }, ...others);
}

/** A guild has no holders before its first week has ended. */
function starsOf(scene: Scene, guild: Guild) {
  const holders = { starActive: 0, starRace: 0, starTask: 0, starOctopus: 0 };
  return scene.records("guildStars").get(guild.id) ?? { holders, claimed: [] };
}

function starRows(visit: Visit): GuildStarRowRecord[] {
  const { holders, claimed } = starsOf(visit, membership(visit).guild);
  return starKinds.flatMap(({ id, star, name }) => {
    const uid = holders[star];
    // A kind without a holder entry gets no row, while a holder of 0 still does.
    return uid === undefined ? [] : { type: id, uid, name, got: Number(claimed.includes(id)) };
  });
}

/**
 * rewardIdx counts the tiers reached, which works as a one-based index because the tiers ascend.
 * Level 7 reaches those from 1, 3 and 6, so it is 3.
 */
const tiersOf = (guild: Guild, { extra }: { extra: string }): GuildStarConfigReply => ({
  list: starTiers.map(({ des, rewards, extras }) => ({ des, rewards: { ...rewards, [extra]: extras } })),
  rewardIdx: starTiers.filter(({ fromLevel }) => activityLevel(guild) >= fromLevel).length,
});

function takeOwnBoxes(visit: Visit): Rewards {
  const guild = guildOf(visit);
  if (!guild) return {};
  const { holders, claimed } = starsOf(visit, guild);
  // The list is complete before the first box is taken, so the claims that takeBox adds do not
  // disturb it.
  const due = starKinds.filter(({ id, star }) => holders[star] === visit.player.uid && !claimed.includes(id));
  return sumRewards(due.map((kind) => takeBox(guild, claimed, kind)));
}

/**
 * Callers must have checked the holder and the claims. The level counts as it is at the time of
 * claiming, not as it was when the week ended, and must reach the first tier, or the index would
 * be -1.
 */
function takeBox(guild: Guild, claimed: number[], kind: (typeof starKinds)[number]): Rewards {
  claimed.push(kind.id);
  const { list, rewardIdx } = tiersOf(guild, kind);
  return list[rewardIdx - 1]!.rewards;
}

const leftovers: Leftovers = { inGuild: true, take: takeOwnBoxes };

/** Names the best of a week that has ended. Their predecessors' boxes are mailed. */
function nameStars(turn: Turn, guild: Guild, week: number) {
  const { holders } = starsOf(turn, guild);
  // A player may hold several stars, and the set visits them once, as takeOwnBoxes collects all
  // their boxes together. Townspeople are passed over.
  for (const uid of new Set(Object.values(holders))) {
    const visit = isTownsperson(uid) ? null : turn.find(uid);
    if (visit) handOver(visit, leftovers);
  }
  // Must follow the handing over, which reads the old holders and claims from the record replaced
  // here.
  turn.records("guildStars").set(guild.id, { holders: bestOfWeek(turn, guild, week), claimed: [] });
}

/**
 * Gives a veteran's guild a finished week to look at, unless it has a record already. The player
 * becomes the activity star with an unclaimed box, and the first townsperson, if there is one, the
 * race star.
 */
function veteran(visit: Visit) {
  const guild = guildOf(visit);
  if (!guild || visit.records("guildStars").get(guild.id)) return;
  const holders = bestOfWeek(visit, guild, roundIdAt(everyWeek, visit.now) - 1);
  Object.assign(holders, { starActive: visit.player.uid, starRace: townspeopleIn(guild)[0]?.uid ?? 0 });
  visit.records("guildStars").set(guild.id, { holders, claimed: [] });
}

/** Last week's best members, each of whom has this week to claim a box. */
export const guildStars = {
  veteran,
  leftovers: [leftovers],
  settlements: [
    {
      schedule: everyWeek,
      world: (turn, { id }) => {
        for (const guild of allGuilds(turn)) nameStars(turn, guild, id);
      },
    },
  ],

  guild: {
    // Shows who leads in the week now running, whereas star-show lists the holders of the week
    // that ended.
    show: (visit, guild) => ({ guildStars: bestOfWeek(visit, guild, roundIdAt(everyWeek, visit.now)) }),
    dots: (visit) => ({ star: Number(starRows(visit).some(({ uid, got }) => uid === visit.player.uid && !got)) }),
    disbanded: (scene, { id }) => scene.records("guildStars").delete(id),
  },

  handlers: {
    "/guild/star-show": (visit) => ({
      guildStars: starRows(visit),
      remainTime: roundAt(everyWeek, visit.now).secondsLeft,
    }),

    "/guild/star-show-config": (visit, { type }) => tiersOf(membership(visit).guild, byId(starKinds, type)),

    "/guild/star-got": (visit, { type }) => {
      const { guild } = membership(visit);
      const kind = byId(starKinds, type);
      const { holders, claimed } = starsOf(visit, guild);
      if (holders[kind.star] !== visit.player.uid) throw new Refusal("guild239");
      if (claimed.includes(kind.id)) throw new Refusal("guild256");
      // The box is taken before grantInGuild runs, so the dots in the reply already count it as
      // claimed.
      return grantInGuild(visit, takeBox(guild, claimed, kind));
    },
  },
} satisfies Feature;
