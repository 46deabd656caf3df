import { Button, Label, type Node, overlap, RichText, stage, type Vec2 } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";

/** The active nodes of a branch, from back to front. */
export function shownNodes(root = stage.root, found: Node[] = []): Node[] {
  if (!root.active) return found;
  found.push(root);
  for (const child of root.children) shownNodes(child, found);
  return found;
}

/** For error messages: the names in the views, the front ones first. */
export function shownNames() {
  const names = shownNodes(stage.root.find("UIView") ?? stage.root).flatMap(({ name }) => name || []);
  return [...new Set(names)].reverse().join(" ");
}

export function findAll(path: string, within?: Node): Node[] {
  const names = path.split("/");
  return shownNodes(within).filter((node) => node.name === names.at(-1) && hasAncestors(node, names));
}

function hasAncestors(node: Node, names: string[]): boolean {
  let at = names.length - 1;
  for (let step: Node | null = node; step && at >= 0; step = step.parent) if (step.name === names[at]) at--;
  return at < 0;
}

/** The middle of the part of a node that is on the screen. */
export function middleOf({ activeInTree, worldBox: box }: Node): Vec2 | null {
  if (!activeInTree || !overlap(box, stage.root.box)) return null;
  const middle = (from: number, length: number, end: number) => (Math.max(from, 0) + Math.min(from + length, end)) / 2;
  return { x: middle(box.x, box.width, stage.width), y: middle(box.y, box.height, stage.height) };
}

/** Why a node cannot be tapped; null when it can. */
export function obstacleTo(node: Node): string | null {
  const place = middleOf(node);
  if (!place) return "it is not on the screen";
  for (let at: Node | null = node; at; at = at.parent) if (at.opacity <= 0) return "it cannot be seen";
  // Listeners that only watch are called through any cover, so they prove nothing.
  const reached = reachableAt(place).flatMap((follower) => (follower.listener.watch ? [] : follower.node));
  const taker = reached.find((other) => node.contains(other));
  if (!taker) return `${reached[0]?.name ?? "nothing"} takes the finger`;
  return taker.getComponent(Button)?.interactable === false ? "it is switched off" : null;
}

const textOf = (node: Node) =>
  node.getComponent(Label)?.string || node.getComponent(RichText)?.string.replace(/<[^>]*>/g, "") || [];

/** What the active labels of a branch show. */
export const textsIn = (root: Node): string[] => shownNodes(root).flatMap(textOf);

/** The same without the rows that a list keeps ready beyond its edges. */
export function textsInSight(root: Node): string[] {
  const isCutOff = (node: Node) => {
    for (let at = node.parent; at; at = at.parent) if (at.clip && !overlap(node.worldBox, at.worldBox)) return true;
    return false;
  };
  return shownNodes(root).flatMap((node) => (isCutOff(node) ? [] : textOf(node)));
}

const mistakes = [
  /undefined|NaN|\bnull\b|Infinity|\[object /,
  // A key without a text, or one that was never looked up.
  /\b(zh|tc)\.\w|\bui_\w+|^[a-zA-Z]{4,}_?\d+$/,
  // A placeholder without a value.
  /\{\w+\}/,
  // Tags in a plain label.
  /<\/?(color|size|outline|b|br|img)\b/,
];

/** The texts on the stage that no player should ever read. */
export const brokenTexts = () => textsIn(stage.root).filter((text) => mistakes.some((form) => form.test(text)));
