import type { Node } from "#engine";
import { BaseView } from "./BaseView.ts";

/** Closes the view that a node is part of. For when a script error has broken the view's own way out. */
export function closeViewAround(node: Node | null) {
  for (let at = node; at; at = at.parent) at.getComponent(BaseView)?.close();
}
