import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Label, Layout, type Node, stopTweens, tween, use } from "#engine";
import { islandData } from "../model/IslandProxy.ts";

/**
 * Shows the bubble over the harbour while the player can afford a visitor upgrade. In a close-up it would peek out behind
 * a panel.
 */
export function initVisitorQipao(nodeMaps: Map<string, Node>, isCloseUp = false) {
  const bubble = nodeMaps.get("visitorQipao");
  const hasTip = !isCloseUp && islandData.visitorInfo.hasTip === 1;
  if (!bubble || bubble.active === hasTip) return;
  bubble.active = hasTip;
  stopTweens(bubble);
  if (!hasTip) return;
  letGrow(bubble, nodeMaps.get("tipsLabel"));
  if (!bubble.getComponent(Button)) {
    const onClick = () => openView(ViewType.BuildVisitorView);
    bubble.addComponent(use(Button, { onClick, pressedScale: 1 }));
  }
  tween(bubble).to(1, { scale: 0.4 }).to(1, { scale: 0.5 }).repeat().start();
}

/** The bubble is drawn for one line, but its text needs two or more. */
function letGrow(bubble: Node, label: Node | undefined) {
  if (bubble.components.filter((component) => component instanceof Layout).length > 1) return;
  const words = label?.getComponent(Label);
  if (words) words.maxWidth = 400;
  bubble.addComponent(use(Layout, { type: "column", paddingTop: 8, paddingBottom: 36 }));
}
