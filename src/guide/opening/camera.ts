import { Const } from "#core/state/Const.ts";
import { clamp, type Node, stage, tween, type Vec2 } from "#engine";

/** Where the island has to be for a target to be in the middle of the screen, without showing the island's edge. */
function getFocusPosition(island: Node, target: Node): Vec2 {
  const { x, y } = target.toWorld();
  const reachX = Math.max(0, (Const.islandWidth * island.scaleX - stage.width) / 2);
  const reachY = Math.max(0, (Const.islandHeight * island.scaleY - stage.height) / 2);
  return {
    x: clamp(island.x + stage.width / 2 - x, -reachX, reachX),
    y: clamp(island.y + stage.height / 2 - y, -reachY, reachY),
  };
}

/** Shows the harbour, with room for the boat at its left. */
export function jumpToHarbour(island: Node, harbour: Node) {
  const { x, y } = getFocusPosition(island, harbour);
  island.position = { x: x + 100, y };
}

/** Glides to a shop and draws back to show the town around it. */
export function islandFocus(island: Node, shop: Node) {
  const covering = Math.ceil(100 * Math.max(stage.width / Const.islandWidth, stage.height / Const.islandHeight)) / 100;
  const scale = 0.4 * (1 - covering) + covering;
  tween(island)
    .to(2, { ...getFocusPosition(island, shop), scale }, "sineIn")
    .start();
}
