/*
 * Destroys both views before it announces the town's menu and the unlock items, and calls `done`
 * last, after both events have been dispatched.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";

/** Leaves the board, and closes the exploration hub too. */
export function diceToTown(done?: () => void) {
  const views = UIView._ins;
  views.destroyView(ViewType.NewDiceView);
  views.destroyView(ViewType.SelectWayView);
  EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  done?.();
}
