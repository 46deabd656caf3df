/*
 * Handles trips to the selection and to the limited-time ranking. A selection trip passes the lock
 * check, goes to town if it starts on the board, and then asks enterSelection whether the contest
 * is on.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { hasEntry, inTown, isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { showLimitRankView } from "./limitRank/LimitRankCtl.ts";
import { enterSelection } from "./selection/enter.ts";

const notOpen = () => i18n.t("ui_daily_task36");

function openSelection(done?: () => void) {
  // The trip's done is called whether or not the contest is on; a closed one only adds the toast.
  enterSelection((isOn) => {
    if (!isOn) TipDefeat.show(notOpen());
    done?.();
  });
}

function selection({ done }: Trip) {
  if (isLocked(FeatureType.Selection, notOpen())) return;
  if (!isOnBoard()) return openSelection(done);
  inTown(() => {
    // Looked up after the change to town, where the entry's presence tells whether there is a
    // selection to enter.
    if (hasEntry("selectionRightNode")) openSelection(done);
    else TipDefeat.show(notOpen());
  });
}

export const goto: Feature["goto"] = {
  selection,
  // Views are closed first, so the ranking, which opens after its reply, does not join those left
  // from before.
  limitRankView: () => {
    UIView._ins.closeAllView();
    showLimitRankView();
  },
};
