/*
 * Plays one visit to the guild's gold wash, from enter to leave. The map and the dots come from
 * the reply to enter and are not refreshed, so a block won during the visit is not washed until a
 * later one. Rolling and washing come before the fight, and the payouts are claimed last.
 */
import { wishPrice } from "../../../server/guild/goldWash/tables/rewards.ts";
import type { Mayor } from "../Mayor.ts";
import { bestTeam } from "./pets.ts";

export function goldWash(mayor: Mayor) {
  const { map, dotInfo } = mayor.look("/guild-gold-wash/enter");
  const { guildId } = mayor.player;
  const petIds = bestTeam(mayor).join();
  const blocks = Object.values(map).map(({ base: [blockId, gid], slots, near }) => ({ blockId, gid, slots, near }));
  const ours = blocks.filter(({ gid }) => gid === guildId);
  if (dotInfo.roll || mayor.treats("wish", wishPrice)) mayor.tries("wheel", "/guild-gold-wash/roll", { bet: 1 });
  mayor.repeats("tap", "/guild-gold-wash/upgrade-score", { bet: 1 });
  // Shovels are counted again before each shot, since washing may use them up. Slots are numbered
  // from 1 in the request.
  for (const { blockId, slots } of ours)
    for (const index of slots.keys())
      if (mayor.has("goldWashShovel")) mayor.tries("shot", "/guild-gold-wash/wash", { blockId, idx: index + 1 });
  // A target belongs to someone else, has slots and is listed as a neighbour of one of our blocks;
  // a guild without blocks therefore finds none.
  const target = blocks.find(
    ({ blockId, gid, slots }) => gid !== guildId && slots.length && ours.some(({ near }) => near.includes(blockId)),
  );
  const blockId = target?.blockId;
  if (blockId && mayor.tries("fight", "/guild-gold-wash/fight", { petIds, blockId })?.success) {
    mayor.look("/guild-gold-wash/set-defense-team", { petIds });
    mayor.tries("choice", "/guild-gold-wash/set-defense", { blockId, up: 1 });
  }
  const { ownerGold, defenceCoins } = mayor.player.goldWash;
  if (ownerGold) mayor.tries("claim", "/guild-gold-wash/got-owner-gold");
  if (defenceCoins) mayor.tries("claim", "/guild-gold-wash/got-defense-rewards");
  if (dotInfo.score) mayor.tries("claim", "/guild-gold-wash/got-score-rewards");
  mayor.look("/guild-gold-wash/leave");
}
