/*
 * Turns one layout record into an engine node. Placement and shape are set first, then a sprite,
 * label or layout component is added as the record asks. The caller picks the picture and walks
 * the children, so nothing here recurses or looks at the island's state.
 */
import { Label, Layout, Node, Sprite, type TextAlign, use } from "#engine";
import type { LayoutNode } from "./files.ts";

const layoutTypes = { 1: "row", 2: "column", 3: "grid" } as const;
const sides: TextAlign[] = ["left", "center", "right"];

/** Makes the node of a layout record, without its children. */
export function drawRecord(record: LayoutNode, picture: string): Node {
  const { name, x, y, scaleX, scaleY, zIndex, points = [] } = record;
  const node = new Node(name);
  if (record.sizeMode !== 1 && record.sizeMode !== 2) node.resize(record.width, record.height);
  Object.assign(node, { anchorX: record.anchorX, anchorY: record.anchorY, scaleX, scaleY, order: zIndex });
  node.position = { x, y };
  // An outline needs at least three points; with fewer, the node keeps what it had.
  if (points.length > 2) node.outline = points;
  // With an empty path the node gets no Sprite, so `sharpen` passes it over.
  if (record.nodeType === "sprite" && picture) node.addComponent(use(Sprite, { src: picture }));
  if (record.nodeType === "label") node.addComponent(makeLabel(record));
  if (record.layout) node.addComponent(makeLayout(record));
  return node;
}

function makeLabel({ LocalizedLabel, label = "", fontSize, lineHeight, color, horizontalAlign = 1 }: LayoutNode) {
  const text = LocalizedLabel ? { text: LocalizedLabel } : { string: label };
  return use(Label, { fontSize, lineHeight, align: sides[horizontalAlign], color: colourOf(color?._val), ...text });
}

/** The files keep red in the lowest byte. */
function colourOf(value = 0xffffff) {
  // Swaps the outer bytes and drops whatever lies above 24 bits: 0xff3366cc becomes 0xcc6633. A
  // missing colour becomes white.
  return ((value & 0xff) << 16) | (value & 0xff00) | ((value >> 16) & 0xff);
}

function makeLayout(record: LayoutNode) {
  return use(Layout, {
    type: layoutTypes[record.layout_type ?? 1],
    fit: record.layout_resizeMode === 1,
    paddingLeft: record.layout_paddingLeft ?? 0,
    paddingRight: record.layout_paddingRight ?? 0,
    paddingTop: record.layout_paddingTop ?? 0,
    paddingBottom: record.layout_paddingBottom ?? 0,
    spacingX: record.layout_spacingX ?? 0,
    spacingY: record.layout_spacingY ?? 0,
  });
}
