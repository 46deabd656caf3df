/*
 * Supplies a title key and three text-and-destination pairs to `ShortageTip`, from which it
 * inherits everything else.
 */
import { ShortageTip } from "./ShortageTip.tsx";

export class TipNotEnoughPrestige extends ShortageTip {
  protected override title = "ui_main39";

  protected override ways() {
    return [
      { text: "ui_tip_build", goto: "build" },
      { text: "ui_main40", goto: "upgrade" },
      { text: "ui_main41", goto: "visitor" },
    ];
  }
}
