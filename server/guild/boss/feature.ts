/*
 * Joins the daily boss to the rest of the game: its routes, its resets at midnight, its ticks and
 * its part in the guild's life. A roll passes from the run route to `run`, which checks that it is
 * allowed, takes the energy, moves the figure and books the damage on the guild's boss. Ring,
 * cannon and dice count belong to the player's `bossFight`, energy lies in the bag, and health and
 * tallies are shared by the guild. Replies are built last, so they show the state after the
 * change.
 */
import { OctopusRunEventType } from "#guild/boss/wireKinds.ts";
import type { Feature } from "../../core/feature.ts";
import { byId, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { bestMember } from "../activity.ts";
import { guildOf, membership } from "../guilds.ts";
import { guildCoins, guildDots } from "../replies.ts";
import type { Guild } from "../state.ts";
import { announce, arrivalOn, bossOf, refuseDefeated, strike, weekTally } from "./boss.ts";
import { move, newFight } from "./fight.ts";
import { bossRecord, ranking } from "./replies.ts";
import { bossRules, effects, energyTasks, segments, townAttacks, veteranHurtShare } from "./tables.ts";
import { claimTask, countDice, taskDot, taskRecords } from "./tasks.ts";
import { playTownspeople, wearDown } from "./townAttacks.ts";

function run(visit: Visit, steps: number) {
  const { player, now } = visit;
  const { guild } = membership(visit);
  const boss = bossOf(visit, guild);
  // The order of the checks decides which refusal a player sees: not yet arrived, then defeated,
  // then out of energy. Nothing is charged until all three have passed.
  if (now < arrivalOn(now)) throw new Refusal("guildOctopus37");
  refuseDefeated(boss);
  if (!player.bag.guildOctopusSpirit) throw new Refusal("guildOctopus22");
  charge(visit, { guildOctopusSpirit: 1 });

  // `move` changes the fight but neither the bag nor the boss, so the energy found and the damage
  // are booked here.
  const eventsList = move(player.bossFight, steps, visit.random);
  if (eventsList.some(({ eventType }) => eventType === OctopusRunEventType.AddSpirit))
    grant(visit, { guildOctopusSpirit: effects.energy });
  // Events without damage drop out, such as an upgrade or the start of a time bomb, whose damage
  // is 0.
  const hits = eventsList.flatMap(({ eventType, extra: { damage } }) => (damage ? { eventType, damage } : []));
  if (hits.length > 0) {
    // Must come before `announce`, which sends the boss's total hurt as it then stands.
    strike(visit, guild, player.uid, hits);
    announce(visit, guild, player.uid, hits);
  }
  visit.did("octopus");
  return { ...bossRecord(visit), runStep: steps, eventsList };
}

function starOf(scene: Scene, guild: Guild, week: number) {
  const tally = weekTally(scene, guild, week);
  return { starOctopus: bestMember(guild, ({ uid }) => tally[uid] ?? 0) };
}

function veteran(visit: Visit) {
  const guild = guildOf(visit);
  if (!guild) return;
  const { bossFight, bag } = visit.player;
  bag.guildOctopusSpirit = bossRules.dailyEnergy;
  bossFight.hasSeenBoss = true;
  // Takes the first dice task's 100, so that one can be claimed at once while the 300 of the next
  // is still open.
  bossFight.diceUsed = energyTasks.find(({ costType }) => costType === "useDice")!.costNum;
  wearDown(visit, guild, veteranHurtShare);
}

/** The daily boss: the guild shares its health, and each member has a ring, a cannon and energy of their own. */
export const guildBoss = {
  player: { bossFight: ({ uid }) => newFight(uid, 0) },
  // Replaces the whole fight: ring, bomb levels, cannon charge, burning bombs and dice count.
  // Energy is set, not added, so what was left over is lost.
  midnight: ({ player }) => {
    player.bossFight = newFight(player.uid, player.day);
    player.bag.guildOctopusSpirit = bossRules.dailyEnergy;
  },
  deed: (visit, deed, count) => {
    if (deed === "spend:energy") countDice(visit, count);
  },
  ticks: [{ ...townAttacks, run: playTownspeople }],
  veteran,

  guild: {
    show: (visit) => ({ guildOctopusDot: taskDot(visit) }),
    hasNews: (visit) => taskDot(visit) > 0,
    stars: starOf,
    // For a player's first day, before any midnight has given them energy.
    joined: ({ player }) => {
      // Fills in a missing value but keeps a 0, so changing guilds brings no new energy to a
      // player who has spent theirs.
      player.bag.guildOctopusSpirit ??= bossRules.dailyEnergy;
    },
    disbanded: (scene, { id }) => scene.records("guildBoss").delete(id),
  },

  handlers: {
    "/guild/octopus/show": (visit) => {
      const record = bossRecord(visit);
      const { bossFight } = visit.player;
      // True for one request a day at most: the boss must have arrived, and `hasSeenBoss` then
      // stays set until midnight brings a new fight.
      const isFirst = record.remain === 0 && !bossFight.hasSeenBoss;
      bossFight.hasSeenBoss ||= isFirst;
      return { ...record, isFirst: Number(isFirst) };
    },

    "/guild/octopus/run": (visit, { id, mustIds }) => {
      // Segment 1 covers 1 to 2 steps and the others a single number. A given `mustIds` takes the
      // place of the draw.
      const [low, high = low] = byId(segments, id).num;
      return run(visit, mustIds ? whole(mustIds, 1, 6) : visit.random.whole(low, high));
    },

    "/guild/octopus/show-rank": (visit) => {
      const { guild } = membership(visit);
      const { today } = bossOf(visit, guild);
      return { list: ranking(visit, guild, today), weekList: ranking(visit, guild, weekTally(visit, guild)) };
    },

    "/guild/octopus/show-task": (visit) => {
      membership(visit);
      return { tasks: taskRecords(visit), guildOctopusDot: taskDot(visit) };
    },

    "/guild/octopus/got-task-rewards": (visit, { id, rewardType }) => {
      membership(visit);
      const gained = claimTask(visit, id, rewardType);
      // Read after the claim, so the totals include what was just paid and gained.
      const totals = { ...guildCoins(visit), ...guildDots(visit) };
      return { ...gained, ...totals, ...bossRecord(visit), tasks: taskRecords(visit) };
    },
  },
} satisfies Feature;
