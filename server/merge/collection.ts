/*
 * Sells further bag slots for diamonds and pays merge energy for items found. Each slot makes the
 * next one dearer, and each atlas entry pays once.
 */
import { itemOf, mostBagSlots } from "#merge/rules/items.ts";
import type { Handlers } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { charge } from "../core/wallet.ts";
import { progressOf } from "./progress.ts";
import { grantOnBoard } from "./supplies.ts";
import { atlasEnergy, bag } from "./tables/board.ts";
import { keepUp } from "./upkeep.ts";

/** The bag's slots and the atlas's rewards. */
export const collectionHandlers = {
  "/merge/got-unlock-bag-by-diamond": (visit) => {
    // Brings the board up to date before its state is read and changed.
    keepUp(visit);
    const { bags } = visit.player.merge.state;
    if (bags.list.length >= mostBagSlots) throw new Refusal("mergeDes214");
    const paid = charge(visit, { diamond: bags.unlockCostDiamond });
    bags.list.push({ id: bags.list.length + 1, type: 0, lvl: 0 });
    bags.unlockCostDiamond += bag.dearer;
    return { ...paid, ...progressOf(visit) };
  },

  "/merge/got-unlock-atlas-rewards": (visit, params) => {
    const id = whole(params.id, 0, 9999);
    const { found } = visit.player.merge;
    // An entry is 1 while its reward waits and 2 once claimed; an id without an entry gets the
    // other refusal.
    if (found[id] !== 1) throw new Refusal(found[id] ? "mergeDes195" : "tips16");
    found[id] = 2;
    return grantOnBoard(visit, { mergeEnergy: itemOf(id).lvl * atlasEnergy });
  },
} satisfies Handlers;
