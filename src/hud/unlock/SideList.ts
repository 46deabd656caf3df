/*
 * Shows the running rows of LoginData.systemUnlock as side items, with one list for the town's
 * column and one for the board's. Both events end in reconcile, which does nothing during a guide
 * and otherwise renews only the list of the current screen, so the other list stays as it was
 * until a refresh comes on its own screen.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { nodeIn } from "#core/view/hands.ts";
import { Component, instantiate, type Node } from "#engine";
import { isTownOpen } from "../mainButton/shownEntries.ts";
import { UnlockFeatureItem } from "./UnlockFeatureItem.tsx";
import { fitsScreen, unlockOf } from "./unlocks.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** After an announcement: the feature, whose side entry slides in if it is still there. */
    RefreshUnlockFeatureItem: { isPlayEffect: boolean; system: string } | undefined;
  }
}

/** Keeps the list of locked features at the top of the right column, in the town and on the board. */
export class SideList extends Component {
  private unlockItems: UnlockFeatureItem[] = [];
  private unlockdiceItems: UnlockFeatureItem[] = [];

  private readonly handlers: Handlers = {
    [EventConst.RefreshUnlockFeatureItem]: this.updateUnlockFeatureItem,
    [EventConst.IslandShowMenu]: this.reconcile,
  };

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  getUnlockFeatureItem(system: string) {
    const items = isOnBoard() ? this.unlockdiceItems : this.unlockItems;
    return items.find((item) => item.isValid && item.system === system);
  }

  private updateUnlockFeatureItem(announced?: { isPlayEffect: boolean; system: string }) {
    // The lookup goes by the row an item holds now, so it must come before reconcile, which may
    // bind the same item to another feature.
    if (announced?.isPlayEffect) this.getUnlockFeatureItem(announced.system)?.actionShow();
    this.reconcile();
  }

  private reconcile() {
    if (DataProxy.isGuide()) return;
    if (isOnBoard()) {
      const column = ComponentManager._ins.NewDiceView?.eRightLayout;
      if (column) this.unlockdiceItems = updateUnlockItemsList(this.unlockdiceItems, column);
    } else if (isTownOpen()) {
      this.unlockItems = updateUnlockItemsList(this.unlockItems, nodeIn(this.node, "rightBtns")!);
    }
  }
}

/** Makes one item for each listed feature, and binds them by position. */
function updateUnlockItemsList(old: UnlockFeatureItem[], column: Node) {
  const rows = LoginData.systemUnlock.running.filter(({ system }) => {
    const listed = unlockOf(system)?.listed;
    return listed && fitsScreen(listed);
  });
  const items = old.filter(({ isValid }) => isValid);
  // Invalid items were dropped above, so positions count usable ones. With three items and two
  // rows, splice(2) takes out the third and its node is destroyed; with one item and three rows it
  // takes out nothing, and two items are made below.
  for (const surplus of items.splice(rows.length)) surplus.node.destroy();
  return rows.map((row, index) => {
    const item = items[index] ?? instantiate(UnlockFeatureItem);
    // A new item has no parent yet; a reused one keeps its place in the column.
    if (!item.node.parent) column.add(item.node, 0);
    item.updateItem(row);
    return item;
  });
}
