/*
 * Draws the two pieces that the selection's views share: a paper with its grade plate, and a row
 * with a caption and a value. Props that Paper does not use itself go to its outer sprite, so
 * callers can place and scale it.
 */
import { Caption, colours, Ground, Line } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, type NodeProps, Sprite } from "#engine";
import { SelectionNewsImages } from "./papers.ts";
import type { SelectionLevel } from "./wire.ts";

/** A paper's picture with its grade. */
export const Paper = ({
  level,
  text = "ui_selection18",
  ...place
}: NodeProps & { level: SelectionLevel; text?: TextKey }) => (
  <Sprite name="NewsImage" src={SelectionNewsImages[level]} {...place}>
    <Sprite src="image/kit/level_plate" size={[160, 46]} y={-72}>
      <Caption
        name="NewsLevel"
        text={text}
        values={{ 1: level }}
        fontSize={26}
        outlineColor={colours.orangeEdge}
        y={1}
      />
    </Sprite>
  </Sprite>
);

/** A caption at the left and its value at the right. */
export function Figure({ text, value }: { text: TextKey; value: Node }) {
  // Changes the caller's node: its right edge goes to 246, mirroring the caption at -246. An x set
  // before is lost, and one node cannot serve two figures.
  Object.assign(value, { anchorX: 1, x: 246 });
  return (
    <Node size={[540, 76]}>
      <Ground src="image/kit/row" />
      <Line text={text} color={colours.text} anchor={[0, 0.5]} x={-246} y={2} />
      {value}
    </Node>
  );
}
