import { BaseItem } from "#core/view/BaseItem.ts";
import { Resource } from "#core/view/Resource.ts";
import { instantiate, type Node, type Vec2 } from "#engine";

interface Place {
  parent: Node | undefined;
  at?: Vec2;
  /** The item's data; `itemID` is its index among several. */
  data?: unknown;
  itemID?: number;
}

/**
 * Loads another feature's component by its path and places it on the island. Returns null when the load fails or the
 * island has gone meanwhile.
 */
export async function placePrefab(path: string, { parent, at, data, itemID = 0 }: Place): Promise<Node | null> {
  if (!parent) return null;
  const type = await Resource.loadPrefab(path).catch(() => null);
  if (!type || !parent.isValid) return null;
  const made = instantiate(type);
  if (at) made.node.position = at;
  parent.add(made.node);
  if (made instanceof BaseItem) Object.assign(made, { itemID, data });
  return made.node;
}
