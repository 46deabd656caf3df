/*
 * Handles digging by players: washing a slot, paying diamonds to end its rest, and claiming the
 * developer's share. Points travel as the reward "goldWashGold", which `addGold` turns into
 * progress on the pass and score for the guild. Refusals come before the shovel is charged and the
 * slot changes.
 */
import { secondsTo } from "../../core/clock.ts";
import type { Handlers, Received } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { guildOf } from "../guilds.ts";
import { addScore, dig } from "./actions.ts";
import { groupOf, ownGroup } from "./groups.ts";
import { pushChanges } from "./news.ts";
import { pass } from "./pass.ts";
import { ownUpdate } from "./replies.ts";
import { actorOf, announce, heldBlock } from "./requests.ts";
import { checkOpen } from "./schedule.ts";
import { diamondsPerSecond } from "./tables/battle.ts";
import { isSettled } from "./territory.ts";

/** The reward "goldWashGold": points for the player's pass and for their guild. */
export function addGold(visit: Visit, points: number) {
  // The pass gains the points even when the player has no guild; only the score depends on one.
  pass.add(visit, points);
  const guild = guildOf(visit);
  if (guild) addScore(groupOf(visit, guild), guild.id, visit.player.uid, points);
}

function requestedSlot(visit: Visit, { blockId, idx }: Received<"/guild-gold-wash/wash">) {
  checkOpen(visit);
  const { group, block } = heldBlock(visit, blockId);
  // The client counts slots from 1 and the array from 0, so `idx` 1 means `slots[0]`. The upper
  // bound is the block's own number of slots.
  const slot = whole(idx, 1, block.slots.length) - 1;
  return { group, block, slot, wait: secondsTo(block.slots[slot]!, visit.now) };
}

export const diggingHandlers = {
  "/guild-gold-wash/wash": (visit, params) => {
    const { group, block, slot, wait } = requestedSlot(visit, params);
    if (!isSettled(block, visit.now)) throw new Refusal("goldWash_occupying");
    if (wait > 0) throw new Refusal("goldWash_slotResting");
    charge(visit, { goldWashShovel: 1 });
    // `dig` sets the slot's rest time and the developer's share, but the digger's points reach
    // pass and guild only through the `grant` below.
    const { type, name, points } = dig(actorOf(visit, group), block, slot);
    grant(visit, { goldWashGold: points });
    const { language } = visit.player;
    const des = textOf("goldWash_found", language, { 1: textOf(name, language), 2: points });
    return { ...announce(visit, group, block), addScoreType: type, addScore: points, des };
  },

  "/guild-gold-wash/wash-speed-up": (visit, params) => {
    const { group, block, slot, wait } = requestedSlot(visit, params);
    // Part of a diamond is rounded up. The charge comes before the slot is cleared, so a payment
    // that is refused leaves the rest time as it was.
    const paid = charge(visit, { diamond: Math.ceil(wait * diamondsPerSecond.slot) });
    block.slots[slot] = 0;
    return { ...paid, ...announce(visit, group, block) };
  },

  "/guild-gold-wash/got-owner-gold": (visit) => {
    const group = ownGroup(visit);
    const { goldWash } = visit.player;
    const points = goldWash.ownerGold;
    if (points === 0) throw new Refusal("goldWash_nothingToClaim");
    // The points were copied first, so emptying the store does not lose them, and a repeated claim
    // finds nothing.
    goldWash.ownerGold = 0;
    grant(visit, { goldWashGold: points });
    // The list is empty because a claim alters the score but no block.
    pushChanges(visit, group, []);
    return { ...ownUpdate(visit, group), addScore: points };
  },
} satisfies Handlers;
