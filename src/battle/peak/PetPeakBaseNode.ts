import { TabPage, TabPages } from "#core/kit/tabs/TabPages.ts";
import { stopTweens, tween } from "#engine";

const offScreen = 900;

/** A tab of the tournament. Tabs lie side by side in their order, and slide in and out. */
export class PetPeakBaseNode extends TabPage {
  override onEffectIn(done: () => void) {
    const leaving = this.tabs.findIndex((tab) => tab.active && tab !== this.node);
    this.node.x = leaving < 0 ? 0 : this.sideOf(leaving);
    if (leaving < 0) done();
    else this.slide(0, done);
  }

  override onEffectOut(done: () => void) {
    this.slide(this.sideOf(this.node.parent!.getComponent(TabPages)!.current), done);
  }

  private get tabs() {
    return this.node.parent!.children;
  }

  /** Where this tab lies while another shows. */
  private sideOf(other: number) {
    return this.tabs.indexOf(this.node) > other ? offScreen : -offScreen;
  }

  private slide(x: number, done: () => void) {
    stopTweens(this.node);
    tween(this.node).to(0.4, { x }, "sineInOut").call(done).start();
  }
}
