import { Component, type Node } from "#engine";
import { traitsOf } from "../plugins.ts";
import type { ViewType } from "../tables/ViewType.ts";
import { BaseView } from "./BaseView.ts";
import { UIView } from "./UIView.tsx";

/**
 * Closes the view around its node when the player keeps tapping after one of the view's callbacks has thrown, which may
 * have broken its own way out. Permanent views stay.
 */
export class EmergencyExit extends Component {
  /** How many taps it takes. */
  taps = 1;
  private tapsSoFar = 0;

  override onEnable() {
    this.tapsSoFar = 0;
  }

  readonly onTap = () => {
    // The same tap may have hidden the view, and closing it again would repeat its callbacks.
    if (!this.node.activeInTree) return;
    const view = this.findView();
    if (!view || traitsOf(view.viewName as ViewType).isPermanent) return;
    const hasFailed = [...view.node.walk()].some((node) => node.hasFailed);
    if (hasFailed && ++this.tapsSoFar >= this.taps) UIView._ins.destroyView(view.viewName);
  };

  private findView() {
    for (let node: Node | null = this.node; node; node = node.parent) {
      const view = node.getComponent(BaseView);
      if (view) return view;
    }
    return null;
  }
}
