import { Component, faults, type Node } from "#engine";
import { traitsOf } from "../plugins.ts";
import type { ViewType } from "../tables/ViewType.ts";
import { BaseView } from "./BaseView.ts";

/**
 * Closes the view around its node when the player keeps tapping after a script error, which may have broken the view's
 * own way out. Permanent views stay.
 */
export class EmergencyExit extends Component {
  /** How many taps after the error it takes. */
  taps = 1;
  private thrownBefore = 0;
  private tapsSoFar = 0;

  override onEnable() {
    this.thrownBefore = faults.thrown;
    this.tapsSoFar = 0;
  }

  readonly onTap = () => {
    // The same tap may have hidden the view, and closing it again would repeat its callbacks.
    if (!this.node.activeInTree) return;
    if (faults.thrown === this.thrownBefore || ++this.tapsSoFar < this.taps) return;
    for (let node: Node | null = this.node; node; node = node.parent) {
      const view = node.getComponent(BaseView);
      if (view && !traitsOf(view.viewName as ViewType).isPermanent) view.close();
    }
  };
}
