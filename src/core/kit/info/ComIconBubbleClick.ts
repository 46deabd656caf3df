import { Button } from "#engine";
import { getRewardObj } from "../../utils/rewards.ts";
import { explain } from "./explain.ts";

/** Explains a reward when its icon is tapped: `components={[use(ComIconBubbleClick, { data: "gold" })]}`. */
export class ComIconBubbleClick extends Button {
  /** The reward key; without one a tap explains nothing. */
  data = "";
  override pressedScale = 0.9;

  override click() {
    super.click();
    if (this.data) explain(this.node, getRewardObj(this.data));
  }
}
