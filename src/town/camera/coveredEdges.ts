import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";

/** What a phone with a notch adds: its buttons stand further in, and it has room to spare. */
const notch = { top: 90, bottom: 80 };
/** The height of the goal card, which lies above the chat bar. */
const goalCard = 130;

const hasGoal = () =>
  DataProxy.isUnlockFeature(FeatureType.NewGoal) && !DataProxy.isGuide() && !LoginData.newGoal.finish;

/** How far the main screen's buttons reach from the edges of the screen. */
export function coveredEdges() {
  const safe = Global.isNotchMobile ? notch : { top: 0, bottom: 0 };
  return { left: 75, right: 95, top: 255 + safe.top, bottom: 360 + safe.bottom + (hasGoal() ? goalCard : 0) };
}
