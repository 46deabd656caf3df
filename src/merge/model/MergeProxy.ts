import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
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

  /** Opens the energy panel. Where nothing is sold there is none, and `opened` is called at once. */
  OpenMergeEnergy(opened?: () => void) {
    if (!LoginData.paid?.switch) return opened?.();
    HttpServer._ins.getReq(ServerMsg.merge_show_energy, {}, (reply) => {
      mergeData.energyDot = reply.energyDot;
      takeMergeDot(reply);
      openView(ViewType.MergeEnergy, reply, { openCall: opened });
    });
  },
};
