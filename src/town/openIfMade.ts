import type { PlainView, ViewData } from "#core/tables/declared.ts";
import type { ViewType } from "#core/tables/ViewType.ts";
import type { LayerType } from "#core/view/layers.ts";
import { hasPrefab } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";

/**
 * Opens a view that comes by itself. One that is still to be made is passed over, as the player has not asked for it; the
 * answer is false then.
 */
export function openIfMade(view: PlainView, layer: LayerType): boolean;
export function openIfMade<View extends ViewType>(view: View, layer: LayerType, data: ViewData<View>): boolean;
export function openIfMade(view: ViewType, layer: LayerType, data?: never): boolean {
  const isMade = hasPrefab(view);
  if (isMade) UIView._ins.showView(view, layer, { data: data as never });
  return isMade;
}
