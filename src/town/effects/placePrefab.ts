import { Resource } from "#core/assets/Resource.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { hasPrefab } from "#core/view/prefabs.ts";
import { instantiate, type Node, type Vec2 } from "#engine";

interface Place {
  parent: Node | undefined;
  at?: Vec2;
  /** What an item is told; `itemID` is its place among several. */
  data?: unknown;
  itemID?: number;
}

/**
 * Puts what another feature has made for the island there, by its path; one that is still to be made is passed over.
 * Answers null when nothing stands there: the island may have gone meanwhile.
 */
export async function placePrefab(path: string, { parent, at, data, itemID = 0 }: Place): Promise<Node | null> {
  if (!parent || !hasPrefab(path)) return null;
  const type = await Resource.loadPrefab(path).catch(() => null);
  if (!type || !parent.isValid) return null;
  const made = instantiate(type);
  if (at) made.node.position = at;
  parent.add(made.node);
  if (made instanceof BaseItem) Object.assign(made, { itemID, data });
  return made.node;
}
