/*
 * Gives the gold tip a single way without a text, so `ShortageTip` labels its row with the second
 * line of the title.
 */
import { ShortageTip } from "./ShortageTip.tsx";

export class TipNotEnoughGold extends ShortageTip {
  protected override readonly title = "ui_main38";

  protected override ways() {
    return [{ icon: "image/comIcon/comIcon_gold2", goto: "merge" }];
  }
}
