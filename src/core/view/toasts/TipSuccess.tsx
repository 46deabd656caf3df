import { colours } from "../../utils/colours.ts";
import { floatTip } from "./Tip.tsx";

/** Tells the player that something was saved, sent, joined and the like. */
export class TipSuccess {
  static show(text: string, durationMs = 2000) {
    floatTip(text, "image/kit/toast_green", colours.greenEdge, durationMs);
  }
}
