import { BaseView } from "#core/view/BaseView.ts";
import { inRect, type Node, reachableAt, ScrollView, stage, type Vec2 } from "#engine";

/* Where a step's target is, and whether the player can get at it. */

export function middleOf({ worldBox: { x, y, width, height } }: Node): Vec2 {
  return { x: x + width / 2, y: y + height / 2 };
}

/** Where to tap a target. The box of a building's outline also holds what stands beside it. */
export const placeOn = (target: Node): Vec2 => (target.outline ? target.toWorld() : middleOf(target));

export function isOnScreen(node: Node | null | undefined): node is Node {
  const { width, height } = stage;
  return Boolean(node?.activeInTree && node.width && inRect(middleOf(node), { x: 0, y: 0, width, height }));
}

export function viewAround(node: Node | undefined) {
  let view: BaseView | null = null;
  for (let at: Node | null | undefined = node; at; at = at.parent) view = at.getComponent(BaseView) ?? view;
  return view;
}

/** Whether a button would take a tap at a place now. */
export const takesTap = (button: Node, place: Vec2) =>
  reachableAt(place).some(({ node, listener }) => !listener.watch && button.contains(node));

export const isWithinReach = (button: Node) => isOnScreen(button) && takesTap(button, middleOf(button));

/** Scrolls its list until a target shows as a whole. */
export function bringIntoSight(target: Node) {
  let list = target.parent;
  while (list && !list.getComponent(ScrollView)) list = list.parent;
  const scroll = list?.getComponent(ScrollView);
  if (!list || !scroll) return;
  const [inside, box] = [list.worldBox, target.worldBox];
  const x = beyond(box.x, box.width, inside.x, inside.width);
  const y = beyond(box.y, box.height, inside.y, inside.height);
  if (x || y) scroll.scrollToOffset({ x: scroll.offset.x + x, y: scroll.offset.y - y });
}

/** How far a stretch stands out of another one, below 0 at its beginning. */
function beyond(from: number, length: number, start: number, room: number) {
  const [before, after] = [from - start, from + length - start - room];
  return before < 0 ? before : Math.max(0, after);
}
