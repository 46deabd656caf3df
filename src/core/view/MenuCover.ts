import { Component } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";

/** Hides the main screen's buttons for as long as its node shows; of several, the last to go brings them back. */
export class MenuCover extends Component {
  private static count = 0;

  static get isCovering() {
    return MenuCover.count > 0;
  }

  override onEnable() {
    if (MenuCover.count++ === 0) EventCenter.dispatchEvent(EventConst.IslandHideMenu);
  }

  override onDisable() {
    if (--MenuCover.count === 0) EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  }
}
