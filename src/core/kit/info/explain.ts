import type { Node } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { LayerType } from "../../view/layers.ts";
import { UIView } from "../../view/UIView.tsx";
import type { IconBubbleData } from "./ComIconBubble.tsx";

/** Names and describes an item, in a bubble at its node. */
export const explain = (node: Node, obj: IconBubbleData["obj"]) =>
  UIView._ins.showView(ViewType.ComIconBubble, LayerType.topLayer, { data: { node, obj }, ignoreLoading: true });

/** Shows what is in a box, in a bubble at its node. */
export function showContents(node: Node, rewards: Rewards) {
  const data = { node, rewards };
  UIView._ins.showView(ViewType.ComIconBubbleRewards, LayerType.topLayer, { data, ignoreLoading: true });
}
