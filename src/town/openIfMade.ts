import type { ViewType } from "#core/tables/ViewType.ts";
import type { LayerType } from "#core/view/layers.ts";
import { prefabNames } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";

/** Opens a view that comes by itself. One that is still to be made is passed over: the player has not asked for it. */
export function openIfMade(view: ViewType, layer: LayerType, data?: unknown) {
  const name = view.slice(view.lastIndexOf("/") + 1);
  if (prefabNames().includes(name)) UIView._ins.showView(view, layer, { data });
}
