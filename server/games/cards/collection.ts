/*
 * Joins the fixed card table with a player's levels and bag to make the card records that the
 * shop, the upgrade and the red dot work from. The records are built anew on each call, so code
 * that has changed a level or the bag must ask for them again.
 */
import { canUpgrade, type StaffCard } from "#games/cards/wire.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { TextKey } from "../../core/texts.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { levelOf } from "./effects.ts";
import { maxLevel, piecesNeeded, staffCards } from "./tables.ts";

export const cardConfigs = Object.values(staffCards).map(({ id, step }) => ({
  id,
  step,
  name: `card_role${id}` satisfies TextKey,
}));

export const hasHall = ({ player }: Visit) => hasUnlocked(player, "card");

export function requireHall(visit: Visit) {
  if (!hasHall(visit)) throw new Refusal("card46");
}

export const cardRecords = ({ player }: Visit): StaffCard[] =>
  cardConfigs.map(({ id, step, name }) => {
    // With a step of 3, level 0 gives `value` 0 and `addValue` 3, and level 20 gives 60 and 0.
    const lvl = levelOf(player, id);
    return {
      id,
      icon: id,
      name,
      lvl,
      maxLvl: maxLevel,
      piece: player.bag[`card${id}`] ?? 0,
      needPiece: piecesNeeded(lvl),
      skillDes: `card_effect${id}` satisfies TextKey,
      value: lvl * step,
      addValue: lvl < maxLevel ? step : 0,
    };
  });

/**
 * While the hall is locked there is no dot, whatever the bag holds.
 */
export const cardDot = (visit: Visit) => flagOf(hasHall(visit) && cardRecords(visit).some(canUpgrade));
