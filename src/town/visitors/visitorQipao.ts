import { Label, Layout, type Node, stopTweens, tween, use } from "#engine";
import { islandData } from "../model/IslandProxy.ts";

/** The bubble over the harbour that asks for more visitors shows as long as the player could afford them. */
export function initVisitorQipao(nodeMaps: Map<string, Node>) {
  const bubble = nodeMaps.get("visitorQipao");
  const hasTip = islandData.visitorInfo.hasTip === 1;
  if (!bubble || bubble.active === hasTip) return;
  bubble.active = hasTip;
  stopTweens(bubble);
  if (!hasTip) return;
  letGrow(bubble, nodeMaps.get("tipsLabel"));
  tween(bubble).to(1, { scale: 0.4 }).to(1, { scale: 0.5 }).repeat().start();
}

/** It is made for a line; its text needs two, or more in another language. */
function letGrow(bubble: Node, label: Node | undefined) {
  if (bubble.components.filter((component) => component instanceof Layout).length > 1) return;
  const words = label?.getComponent(Label);
  if (words) words.maxWidth = 400;
  bubble.addComponent(use(Layout, { type: "column", paddingTop: 8, paddingBottom: 36 }));
}
