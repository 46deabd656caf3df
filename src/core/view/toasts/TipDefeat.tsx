import { colours } from "../../utils/colours.ts";
import { floatTip } from "./Tip.tsx";

/** Tells the player why something was refused or has failed. */
export class TipDefeat {
  static show(text: string, durationMs = 2000) {
    floatTip(text, "image/kit/toast_red", colours.redEdge, durationMs);
  }
}
