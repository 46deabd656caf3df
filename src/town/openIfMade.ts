import type { ViewType } from "#core/tables/ViewType.ts";
import type { LayerType } from "#core/view/layers.ts";
import { prefabNames } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";

/**
 * Opens a view that comes by itself. One that is still to be made is passed over, as the player has not asked for it; the
 * answer is false then.
 */
export function openIfMade(view: ViewType, layer: LayerType, data?: unknown): boolean {
  const isMade = prefabNames().includes(view.slice(view.lastIndexOf("/") + 1));
  if (isMade) UIView._ins.showView(view, layer, { data });
  return isMade;
}
