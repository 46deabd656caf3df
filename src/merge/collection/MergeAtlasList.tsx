/*
 * Lays out one chain of the atlas as a titled panel with its levels in a grid. `onData` works out
 * the panel's height from the number of levels, then places the tiles from the panel's centre.
 */
import { Ground, SectionTitle } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node } from "#engine";
import type { MergeAtlasChain } from "../rules/types.ts";
import { cellSize, MergeAtlasItem } from "./MergeAtlasItem.tsx";

const perLine = 4;
const [width, gap, titleRoom, bottomRoom] = [600, 15, 88, 26];

/** A chain of the atlas, four levels to a line. */
export class MergeAtlasList extends BaseItem<MergeAtlasChain> {
  override render() {
    return <Node name="MergeAtlasList" size={[width, 300]} />;
  }

  override onData() {
    const { type, title, list } = this.data;
    const [cellWidth, cellHeight] = cellSize;
    const lines = Math.ceil(list.length / perLine);
    // Five levels take two lines: 88 + 26 + 186 * 2 + 15 = 501.
    const height = titleRoom + bottomRoom + cellHeight * lines + gap * (lines - 1);
    // Places are measured from the centre. In that panel of 501, index 0 is at x -213, y 69.5, and
    // index 4 starts the second line at y -131.5.
    const placeOf = (index: number) => ({
      x: ((index % perLine) - (perLine - 1) / 2) * (cellWidth + 8),
      y: height / 2 - titleRoom - cellHeight / 2 - Math.floor(index / perLine) * (cellHeight + gap),
    });
    this.node.height = height;
    this.node.removeChildren();
    this.node.add(
      <Node size={[width, height]}>
        <Ground src="image/kit/row" />
        <SectionTitle string={title} y={height / 2 - titleRoom / 2} />
        {list.map((level, index) => (
          <MergeAtlasItem name={`item${level.id}`} data={{ ...level, type }} {...placeOf(index)} />
        ))}
      </Node>,
    );
  }
}
