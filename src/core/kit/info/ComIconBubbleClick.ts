import { Button } from "#engine";
import { ViewType } from "../../tables/ViewType.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { LayerType } from "../../view/layers.ts";
import { UIView } from "../../view/UIView.tsx";

/** Explains a reward when its icon is tapped: `components={[use(ComIconBubbleClick, { data: "gold" })]}`. */
export class ComIconBubbleClick extends Button {
  /** The reward key; without one a tap explains nothing. */
  data = "";
  override pressedScale = 0.9;

  override click() {
    super.click();
    if (!this.data) return;
    UIView._ins.showView(ViewType.ComIconBubble, LayerType.topLayer, {
      data: { node: this.node, obj: getRewardObj(this.data) },
      ignoreLoading: true,
    });
  }
}
