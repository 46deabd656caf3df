/*
 * Joins the map battle to the server as one Feature object: request handlers merged from the
 * sibling modules, a weekly settlement, a repeating tick for the rivals, and hooks for members who
 * leave, players who are deleted and guilds that disband. The handlers written here get the
 * guild's group or the player's own goldWash state, change it, and build the reply from the
 * result. They share the group's watchers list: entering the map adds a uid, leaving the map or
 * the guild removes it, and pushChanges goes through that list.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { strongestPets } from "../../battle/fight/teams.ts";
import { everyWeek } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { setGuideStep } from "../../guide/progress.ts";
import { refreshDefence } from "./actions.ts";
import { attackHandlers } from "./attacking.ts";
import { defenceHandlers } from "./defending.ts";
import { addGold, diggingHandlers } from "./digging.ts";
import { findGroup, groupOf, ownGroup, runningGroups } from "./groups.ts";
import { pushChanges } from "./news.ts";
import { paidRow, pass } from "./pass.ts";
import { rankingHandlers } from "./ranking.ts";
import { summary, wholeState } from "./replies.ts";
import { playUntil } from "./rivals.ts";
import { clearMap, goldWashLeftovers, settleGroups } from "./settlement.ts";
import { newProspector } from "./state.ts";
import { supplyHandlers } from "./supplies.ts";
import { dailySupplies, rivals, veteranStock } from "./tables/battle.ts";
import { defendedBy } from "./territory.ts";

const suppliesKey = "goldWashSupplies";

/**
 * Entering twice leaves one entry in watchers, so a player does not get the same push twice. The
 * daily supplies are marked as used before they are granted. refreshDefence runs before wholeState
 * so that the reply carries whatever it changed.
 */
function enter(visit: Visit) {
  const group = ownGroup(visit);
  const { uid } = visit.player;
  if (!group.watchers.includes(uid)) group.watchers.push(uid);
  if (leftToday(visit, suppliesKey, 1)) {
    useToday(visit, suppliesKey, 1);
    grant(visit, dailySupplies);
  }
  refreshDefence(visit, group);
  return wholeState(visit, group);
}

/**
 * Uses findGroup, not ownGroup, so closing the map does not create a group for the week. Without a
 * group it returns undefined, which leaving relies on.
 */
function stopWatching(visit: Visit) {
  const group = findGroup(visit, visit.player.guildId);
  if (group) group.watchers = group.watchers.filter((uid) => uid !== visit.player.uid);
  return group;
}

/** A member who leaves the guild takes their pets off the map. */
function leaving(visit: Visit) {
  // The group is looked up through player.guildId, so this has to run while that still names the
  // old guild. The player's pending pop-ups are cleared even if there is no group or no posted
  // defence.
  const { uid, goldWash } = visit.player;
  Object.assign(goldWash, { lostDefence: null, result: null });
  const group = stopWatching(visit);
  const block = group && defendedBy(group, uid);
  if (!block) return;
  block.defence = null;
  pushChanges(visit, group, [block]);
}

/** The blocks that a deleted player took stay with the guild, without a developer. */
function deleting(visit: Visit) {
  // Goes through all stored groups, not just this week's. Zero means no developer; replies take
  // the name of a non-zero developer without checking that the person was found, so the uid must
  // not stay behind.
  const groups = visit.records("goldWashGroup").values();
  for (const block of groups.flatMap(({ blocks }) => blocks)) {
    if (block.developer === visit.player.uid) block.developer = 0;
  }
}

/**
 * The defence team is a copy of the array, so a later change to one team in place does not alter
 * the other.
 */
function veteran(visit: Visit) {
  const { pets, goldWash } = visit.player;
  goldWash.attackTeam = strongestPets(pets).map(({ id }) => id);
  goldWash.defenceTeam = [...goldWash.attackTeam];
  grant(visit, veteranStock.goods);
  pass.add(visit, veteranStock.points);
  setGuideStep(visit, GuideEventType.GuideGuildGoldWash, 1);
}

/** The weekly map battle: four guilds take, defend and dig the blocks of one map. */
export const goldWash = {
  player: { goldWash: newProspector },
  rewards: { goldWashGold: addGold },
  products: [paidRow],
  veteran,
  deleting,
  settlements: [{ schedule: everyWeek, world: settleGroups, player: clearMap }],
  leftovers: goldWashLeftovers,
  ticks: [
    {
      minutes: rivals.minutes,
      // Groups of past weeks are left out, so their scores no longer move through this tick.
      run: (turn, at) => {
        for (const group of runningGroups(turn)) playUntil(turn, group, at);
      },
    },
  ],

  guild: {
    // Showing a guild can create its group, because groupOf makes one when none exists for this
    // week.
    show: (visit, guild) => ({ goldWash: summary(visit, groupOf(visit, guild)) }),
    leaving,
    // Once the record is gone, the guild's arena falls back to its starting value, or to 1.
    disbanded: (scene, { id }) => scene.records("goldWashArena").delete(id),
  },

  handlers: {
    ...diggingHandlers,
    ...attackHandlers,
    ...defenceHandlers,
    ...supplyHandlers,
    ...rankingHandlers,
    "/guild-gold-wash/enter": enter,
    "/guild-gold-wash/sync-entrance": (visit) => ({ goldWash: summary(visit, ownGroup(visit)) }),
    "/guild-gold-wash/leave": (visit) => {
      stopWatching(visit);
      return {};
    },
    "/guild-gold-wash/read-pop-change": ({ player }) => {
      // The arena change pops up at each entry until this request clears the result.
      player.goldWash.result = null;
      return {};
    },
  },
} satisfies Feature;
