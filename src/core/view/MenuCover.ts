import { Component } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { viewsWith } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { UIView } from "./UIView.tsx";

const { IslandHideMenu, IslandShowMenu, MenuTopActive2 } = EventConst;

/** Hides the main screen's buttons while its node shows; they come back when the last such node has gone. */
export class MenuCover extends Component {
  private static readonly covers = new Set<MenuCover>();
  /** Whether it covers the resource bar too. */
  isWhole = false;

  static get isCovering() {
    return MenuCover.covers.size > 0;
  }

  override onEnable() {
    MenuCover.covers.add(this);
    if (MenuCover.covers.size === 1) EventCenter.dispatchEvent(IslandHideMenu);
    if (this.isWhole) EventCenter.dispatchEvent(MenuTopActive2, false);
  }

  override onDisable() {
    MenuCover.covers.delete(this);
    if (!MenuCover.isCovering) EventCenter.dispatchEvent(IslandShowMenu);
    // The dice board has a bar of its own.
    const isBarCovered =
      UIView._ins.isShowList(viewsWith("isBoard")) || [...MenuCover.covers].some(({ isWhole }) => isWhole);
    if (!isBarCovered) EventCenter.dispatchEvent(MenuTopActive2, true);
  }
}
