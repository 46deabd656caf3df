import { Const } from "../../state/Const.ts";
import { CommonConfirmView, type ConfirmOptions } from "./CommonConfirmView.tsx";

export interface CostConfirmOptions extends ConfirmOptions {
  title: string;
  /** The price. The caller, or the server, checks that the player can pay it. */
  cnt: number;
}

declare module "#core/feature.ts" {
  interface Views {
    CommonConfirmByDiamondView: CostConfirmOptions;
  }
}

/** A confirmation that costs diamonds. */
export class CommonConfirmByDiamondView extends CommonConfirmView<"CommonConfirmByDiamondView"> {
  protected override icon = Const.urlDiamond;

  protected override get title() {
    return this.data.title;
  }

  protected override get answer() {
    return String(this.data.cnt);
  }
}
