import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { findKey, idOf, infoOf, isFree, isNeeded } from "../rules/items.ts";
import type { MergeItem, MergeProduce } from "../rules/types.ts";
import { takeMergeDot } from "./announcements.ts";
import { getSaveOpenViewTimeSub, mergeData, refreshData } from "./mergeData.ts";
import { mergeAction, mergeActionUpdate } from "./moveQueue.ts";

export const itemPicture = (item: MergeItem) => `image/miniGames/merge/icon/${idOf(item)}`;

/** A producer's `upgradeVals` by name, with the running step counted down to now. */
export function upgradeOf({ upgradeVals }: MergeProduce) {
  const [diamondPrice, heartPrice, stepsDone, seconds, stepSeconds, diamondsPerSecond, type, lvl] = upgradeVals;
  return {
    diamondPrice,
    heartPrice,
    stepsDone,
    stepSeconds,
    diamondsPerSecond,
    next: { type, lvl },
    /** True until the server has confirmed the step's end. */
    isRunning: seconds > 0,
    secondsLeft: Math.max(0, seconds - getSaveOpenViewTimeSub()),
    isHighest: type <= 0 && seconds === 0,
  };
}

/** What the board and its side panels ask of the model. */
export const MergeProxy = {
  refreshData,
  mergeAction,
  mergeActionUpdate,
  getSelectTipInfo: (item: MergeItem) => infoOf(mergeData, item),
  getEmptyPos: () => findKey(mergeData, isFree),
  isOrderNeed: (item: MergeItem) => isNeeded(mergeData, item),

  /** Opens the energy panel, if anything is sold. Resolves when it is there. */
  async OpenMergeEnergy() {
    if (!LoginData.paid?.switch) return;
    const reply = await ask("/merge/show-energy", {});
    mergeData.energyDot = reply.energyDot;
    takeMergeDot(reply);
    await openView(ViewType.MergeEnergy, reply).opened;
  },
};
