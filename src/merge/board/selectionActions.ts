/*
 * Holds the actions behind the buttons for a selected cell, in one shared signature so that a
 * caller can treat them alike. Each gets the cell's key and content. `openDetails` just opens a
 * view, while the others lead to a move, after a video, a check of the player's means or neither.
 */
import { lacksDiamonds, showGetGoldView } from "#core/flows/more/more.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { upgradeOf } from "../model/MergeProxy.ts";
import { mergeAction, speedUpForVideo } from "../model/moveQueue.ts";
import { speedUpPrice } from "../rules/items.ts";
import { type MergeCell, mergeIconStatus } from "../rules/types.ts";

/** What a button of the selection panel does with the selected cell. */
export type CellAction = (key: string, cell: MergeCell) => void;

export const openDetails: CellAction = (pos, cell) => {
  // Only the upgrade view gets the cell's key, since an upgrade has to name the producer on the
  // board.
  if (!cell.produce) openView(ViewType.MergeGoodsInfo, cell);
  else if (upgradeOf(cell.produce).isHighest) openView(ViewType.MergeUpProduceMaxView, cell);
  else openView(ViewType.MergeUpProduceView, { ...cell, pos });
};

export const speedUpByVideo: CellAction = (pos1) =>
  services.showVideo?.(
    Const.adUnitId30,
    () => speedUpForVideo(pos1),
    (code) => tgaLog("video", { video_type: ServerMsg.merge_action, video_status: code }),
  );

export const speedUpByGold: CellAction = (pos1, { produce }) => {
  // A price of 50 with 30 gold leaves 20 missing: the player is told the amount and led to the
  // gold view, and no move is made.
  const missing = (produce ? speedUpPrice(produce) : 0) - LoginData.gold;
  if (missing > 0) {
    TipDefeat.show(i18n.t("merge_gold01", { 1: formatNum(missing) }));
    return showGetGoldView();
  }
  mergeAction(
    { type: "speedUpByGold", pos1 },
    true,
    (isAccepted) => isAccepted && TipSuccess.show(i18n.t("merge_gold02")),
  );
};

export const sell: CellAction = (pos1) => mergeAction({ type: "sell", pos1 }, true);

export const liftVeil: CellAction = (pos1, { unlockNeedDiamond = 0 }) => {
  if (!lacksDiamonds(unlockNeedDiamond)) mergeAction({ type: "unlockElement", pos1 }, true);
};

export const toggleLock: CellAction = (pos1, { status }) => {
  const isLocked = status === mergeIconStatus.autoLock;
  // A falsy result means that the move was accepted. `isLocked` was taken before the move, so the
  // message still names the right change if the cell's status has altered meanwhile.
  const refusal = mergeAction({ type: isLocked ? "unlockAuto" : "lockAuto", pos1 }, true);
  if (!refusal) TipSuccess.show(i18n.t(isLocked ? "mergeDes156" : "mergeDes157"));
};
