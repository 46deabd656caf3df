import { getLanguagePath } from "#core/utils/ResourceUrl.ts";
import type { Node } from "#engine";
import { drawRecord } from "./drawRecord.ts";
import { fromAfar, sharpen } from "./farPictures.ts";
import type { Layout } from "./files.ts";
import { getPicture, type IslandLook, isStanding } from "./islandPictures.ts";

/** It is always day here, nobody waits at the harbour, and there is nothing to collect. */
const hidden = ["machineGold", "lightMask1", "lightMask2", "visitorQipao"];

/** Draws an island that is only looked at, such as one under attack. Returns its nodes by name. */
export function drawStill(
  layout: Layout,
  root: Node,
  look: IslandLook,
  isShown = (name: string) => isStanding(name, look),
): Map<string, Node> {
  const nodes = new Map<string, Node>();
  const draw = (records: Layout, parent: Node) => {
    for (const record of Object.values(records)) {
      const { name, LocalizedSprite, children } = record;
      if (!isShown(name)) continue;
      const picture = getPicture(record, look);
      const node = parent.add(drawRecord(record, LocalizedSprite ? getLanguagePath(picture) : fromAfar(picture)));
      node.active = !hidden.includes(name);
      nodes.set(name, node);
      draw(children, node);
    }
  };
  draw(layout, root);
  sharpen(nodes.values());
  return nodes;
}
