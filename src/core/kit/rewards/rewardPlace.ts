import { type Node, stage, type Vec2 } from "#engine";
import { findRewardCounter, traitsOf } from "../../plugins.ts";
import { Global } from "../../state/Global.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { ComponentManager } from "../../view/ComponentManager.ts";
import { UIView } from "../../view/UIView.tsx";

/** Where a reward flies: its counter, or the upper edge when `node` is null. */
export interface Place extends Vec2 {
  node: Node | null;
}

export const findInView = (view: ViewType, name: string) => ComponentManager._ins.find(view, name);

/** The close button of the front panel that hides the counters; rewards fly to it instead. */
export function exitButton(): Node | null {
  const [view] = UIView._ins.shownWith("exit");
  return view ? findInView(view, traitsOf(view).exit!) : null;
}

/** The button that leads to the side games, unless the main buttons are hidden. */
export const exploreButton = () => (Global.isMenuHide ? null : findInView(ViewType.MainButton, "menu_btn_explore"));

/** A counter in any open view. A `Pill` names its icon so. */
function anyCounter(type: string): Node | null {
  for (const view of Object.values(ViewType)) {
    const icon = findInView(view, `${type}Icon`);
    if (icon) return icon;
  }
  return null;
}

/** Where a kind of reward flies: as a feature declares it in `rewardPlaces`, or to the `Pill` that counts it. */
export function rewardPlace(type: string): Place {
  const node = findRewardCounter(type) ?? anyCounter(type);
  return { ...(node?.toWorld() ?? { x: stage.width / 2, y: stage.height - 40 }), node };
}
