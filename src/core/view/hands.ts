import type { Node, Vec2 } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";
import type { ViewType } from "../tables/ViewType.ts";
import { BaseList } from "./BaseList.tsx";
import { ComponentManager } from "./ComponentManager.ts";

interface HandOptions {
  /** The part of the view that carries the finger. */
  parent?: string;
  /** An offset from the target's anchor. */
  x?: number;
  y?: number;
}

/** Where the guide's finger is to point. */
export interface FingerAim {
  ViewType: ViewType;
  /** The finger's parent node. */
  Parent: Node;
  /** Returns the target's current position in `Parent`; null when the target is destroyed. */
  Position: () => Vec2 | null;
}

declare module "#core/feature.ts" {
  interface Events {
    GotoAimFinger: FingerAim;
  }
}

/** Points the guide's finger at a part of an open view, given by its name or as a node. */
export function pointAt(view: ViewType, target: string | Node | null | undefined, options: HandOptions = {}) {
  let found = typeof target === "string" ? null : target;
  const find = () => {
    // Looked up again when the view was drawn anew. To search it on every frame would cost more than to draw it.
    if (typeof target === "string" && !found?.activeInTree) found = ComponentManager._ins.find(view, target);
    return found;
  };
  const place = () => {
    const node = find();
    return node?.isValid ? node.toWorld() : null;
  };
  if (find()) aim(view, place, options);
}

/** The same for a place on the stage. */
export const pointAtPlace = (view: ViewType, place: Vec2, options: HandOptions) => aim(view, () => place, options);

/** Takes the finger away. */
export const endFinger = () => EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);

function aim(view: ViewType, find: () => Vec2 | null, { parent = "View", x = 0, y = 0 }: HandOptions) {
  const Parent = ComponentManager._ins.find(view, parent);
  if (!Parent) return;
  const Position = () => {
    const place = find();
    return place && Parent.toLocal({ x: place.x + x, y: place.y + y });
  };
  EventCenter.dispatchEvent(EventConst.GotoAimFinger, { ViewType: view, Parent, Position });
}

/** A part of a row that an open view's list shows now. */
export const partOfRow = (view: ViewType, list: string, index: number, part: string) =>
  nodeIn(ComponentManager._ins.find(view, list)?.getComponent(BaseList)?.getItemByIndex(index), part);

/** The first node of that name at or below `root`, inactive ones included. */
export function nodeIn(root: Node | null | undefined, name: string): Node | null {
  for (const node of root?.walk() ?? []) if (node.name === name) return node;
  return null;
}
