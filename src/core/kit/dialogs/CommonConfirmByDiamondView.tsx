import { Const } from "../../data/Const.ts";
import { CommonConfirmView, type ConfirmOptions } from "./CommonConfirmView.tsx";

export interface CostConfirmOptions extends ConfirmOptions {
  title: string;
  /** The price. Whoever asks, or the server, checks that the player can pay it. */
  cnt: number;
}

/** A question whose answer costs diamonds. */
export class CommonConfirmByDiamondView extends CommonConfirmView<CostConfirmOptions> {
  protected override icon = Const.urlDiamond;

  protected override get title() {
    return this.data.title;
  }

  protected override get answer() {
    return String(this.data.cnt);
  }
}
