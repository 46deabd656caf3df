import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Vec2 } from "#engine";
import type { PetSmashView } from "../league/PetSmashView.tsx";
import type { PassRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A reply has brought points, which are still flying. */
    PetSmashRefreshBPScore: Partial<PassRecord>;
  }
}

/** The pass's level and bar on the league's main view, while that is open. */
export const passStrip = () => UIView._ins.getViewComponent<PetSmashView>(ViewType.PetSmashView)?.pass;

/** Flies a reply's points to the main view's bar, which merges the reply when they land. */
export function flyPoints(reply: Partial<PassRecord>, from: Vec2) {
  const land = () => EventCenter.dispatchEvent(EventConst.PetSmashRefreshBPScoreProgress, reply);
  EventCenter.dispatchEvent(EventConst.PetSmashRefreshBPScore, reply);
  const bar = passStrip()?.bar;
  if (bar) ViewManager._ins.showFlyEffect(Const.urlSpinePetBPScore, 20, from, bar.node.toWorld(), land);
  else land();
}
