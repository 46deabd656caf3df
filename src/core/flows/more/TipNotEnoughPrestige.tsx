/*
 * Gives the prestige tip three fixed ways, each with its own text, so no row falls back on the
 * title's second line.
 */
import { ShortageTip, type Way } from "./ShortageTip.tsx";

export class TipNotEnoughPrestige extends ShortageTip {
  protected override readonly title = "ui_main39";

  protected override ways(): Way[] {
    return [
      { text: "ui_tip_build", icon: "image/ways/build", goto: "build" },
      { text: "ui_main40", icon: "image/ways/upgrade", goto: "upgrade" },
      { text: "ui_main41", icon: "image/ways/harbour", goto: "visitor" },
    ];
  }
}
