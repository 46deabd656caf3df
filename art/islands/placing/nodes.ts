/*
 * Builds the layout objects that the placing code adds to a plan. Drawings measure y downwards
 * from the foot while nodes measure it upwards, and shown is where the two meet. Coordinates are
 * rounded to two decimals on the way.
 */
import type { Drawing } from "../drawing.ts";
import type { LayoutNode } from "../format.ts";
import type { Spot } from "../ground.ts";

export const round = (value: number) => Math.round(value * 100) / 100;

/**
 * The extra fields are spread last, so they override any default, such as the anchors.
 */
export const node = (
  name: string,
  [x, y]: Spot,
  width = 0,
  height = 0,
  more: Partial<LayoutNode> = {},
): LayoutNode => ({
  name,
  zIndex: 0,
  x: round(x),
  y: round(y),
  width,
  height,
  scaleX: 1,
  scaleY: 1,
  anchorX: 0.5,
  anchorY: 0.5,
  children: {},
  ...more,
});

export const sprite = (path: string): Partial<LayoutNode> => ({
  nodeType: "sprite",
  uuid: `resources\\${path.replaceAll("/", "\\")}`,
  type: 0,
  sizeMode: 0,
  trim: false,
});

/** The node that shows a drawing whose foot is at the spot; `anchor` (from the foot, y up) becomes its origin. */
export function shown(
  name: string,
  path: string,
  foot: Spot,
  { left, top, right, bottom }: Drawing,
  anchor?: Spot,
): LayoutNode {
  // With left -50, top -100, right 50 and bottom 20, the default origin is [0, 40] from the foot
  // and both anchors are 0.5. An anchor of [0, 0] gives anchorY 20 / 120, or 0.17. Neither side
  // may be zero, as both are divisors.
  const [width, height] = [right - left, bottom - top];
  const [x, y] = anchor ?? [(left + right) / 2, -(top + bottom) / 2];
  return node(name, [foot[0] + x, foot[1] + y], width, height, {
    ...sprite(path),
    anchorX: round((x - left) / width),
    anchorY: round((y + bottom) / height),
  });
}

export const polygon = (...spots: Spot[]) => spots.map(([x, y]) => ({ x: round(x), y: round(y), z: 0 as const }));

export const ofBox = (width: number, height: number) => {
  const [x, y] = [width / 2, height / 2];
  return polygon([-x, -y], [x, -y], [x, y], [-x, y]);
};

/**
 * Changes parent and children in place and returns the parent, so calls can be nested. A second
 * child of the same name replaces the first.
 */
export function nest(parent: LayoutNode, ...children: LayoutNode[]): LayoutNode {
  for (const child of children) {
    child.parent = parent.name;
    parent.children[child.name] = child;
  }
  return parent;
}
