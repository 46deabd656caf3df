/*
 * Closes a week of the guild battle and hands out what players have not collected. Settling first
 * plays each group of the ended round to its end, then ranks the sides, stores their guilds' next
 * arenas and mails prizes, and deletes the group records last. The leftovers table covers supplies
 * that would be lost at the turn of the week or on leaving a guild. Its takers empty the balances
 * that they read, so that nothing is paid twice.
 */
import { frameFor } from "../../account/frames.ts";
import { everyWeek, type Round } from "../../core/calendar.ts";
import type { Leftovers } from "../../core/leftovers.ts";
import { sendMail } from "../../core/mail.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { findGuild, playersIn } from "../guilds.ts";
import { addGold } from "./digging.ts";
import { arenaRanking } from "./groups.ts";
import { pass } from "./pass.ts";
import { playUntil } from "./rivals.ts";
import type { Group, Side } from "./state.ts";
import { arenaNames, rankedArenas, weekPrize } from "./tables/battle.ts";
import { rankedSides } from "./territory.ts";

/** The arena in which a side plays next week. Nobody rises without a point. */
function nextArena(turn: Turn, groups: Group[], group: Group, side: Side) {
  const { arena } = group;
  const isRanked = arena >= rankedArenas.from;
  const peers = groups.filter((one) => one.arena === arena);
  const sides = isRanked ? arenaRanking(turn, peers) : rankedSides(group);
  // The search is by identity, so the ranking has to hold the same side objects as the groups, not
  // copies.
  const place = sides.indexOf(side);
  // The share is rounded up: of 10 sides in a ranked arena, 10 * 0.25 gives 3 that may rise and 3
  // that may fall.
  const moving = isRanked ? Math.ceil(sides.length * rankedArenas.share) : 1;
  // Rising is tested first, so it wins where a short ranking makes both ranges overlap. A leader
  // without points stays, or falls if it is also among the last.
  if (place < moving && side.score > 0) return Math.min(arena + 1, arenaNames.length);
  return place >= sides.length - moving ? Math.max(arena - 1, 1) : arena;
}

/** Ends the week of every group: guilds change arenas, and members who took part get their prize. */
export function settleGroups(turn: Turn, round: Round) {
  const records = turn.records("goldWashGroup");
  // Groups of earlier rounds are only deleted below. They get neither results nor prizes.
  const ended = records.values().filter((group) => group.round <= round.id);
  const groups = ended.filter((group) => group.round === round.id);
  // This needs a loop of its own: a ranked arena compares sides across groups, so their scores
  // must be final before the first side is placed.
  for (const group of groups) playUntil(turn, group, round.ends);
  for (const group of groups) {
    for (const [place, side] of rankedSides(group).entries()) {
      const guild = findGuild(turn, side.gid);
      if (!guild || side.isGuest) continue;
      const result = { from: group.arena, to: nextArena(turn, groups, group, side), rank: place + 1 };
      // The new arena goes into the guild's record and not into the group, because the sides still
      // to be placed are compared by the group's old arena.
      turn.records("goldWashArena").set(guild.id, { arena: result.to });
      for (const { uid } of playersIn(guild)) {
        const visit = turn.find(uid);
        if (!visit) continue;
        visit.player.goldWash.result = result;
        // Members without a contribution still see the result, but get no mail. In arena 7, rank 1
        // brings (5 - 1) * (80 + 20 * 7) = 880 guild coins and 4 * 11 = 44 diamonds.
        if (!side.contributions[uid]) continue;
        const params = [result.rank, { key: arenaNames[result.to - 1]! }];
        const rewards = { ...weekPrize(group.arena, result.rank), ...frameFor(visit, "goldWash", result.rank) };
        sendMail(visit, { title: "guildGoldWash45", content: "goldWash_result", params, rewards });
      }
    }
  }
  for (const { id } of ended) records.delete(id);
}

/**
 * Forgets only what refers to blocks and fights on the map. Teams, bones and uncollected balances
 * stay.
 */
export function clearMap({ player }: Visit) {
  Object.assign(player.goldWash, { lostDefence: null, restsUntil: {} });
}

/**
 * The balance is set to zero as it is read, so a second call yields 0 coins.
 */
function takeDefenceCoins({ player: { goldWash } }: Visit) {
  const guildCoin = goldWash.defenceCoins;
  goldWash.defenceCoins = 0;
  return { guildCoin };
}

/** The developer's share counts for the guild that is being left, too. */
function takeOwnerGold(visit: Visit) {
  const { goldWash } = visit.player;
  addGold(visit, goldWash.ownerGold);
  goldWash.ownerGold = 0;
  return pass.claimAll(visit);
}

export const goldWashLeftovers: Leftovers[] = [
  {
    until: everyWeek,
    take: (visit) => pass.claimLast(visit),
    letter: { title: "guildGoldWash45", content: "goldWash_leftovers" },
  },
  {
    until: everyWeek,
    take: takeDefenceCoins,
    letter: { title: "guildGoldWash55", content: "goldWash_leftovers" },
  },
  { inGuild: true, take: (visit) => sumRewards([takeDefenceCoins(visit), takeOwnerGold(visit)]) },
];
