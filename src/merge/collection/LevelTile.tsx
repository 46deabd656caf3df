import { Caption, colours, Tile } from "#core/kit/index.ts";
import { type NodeProps, Sprite } from "#engine";
import { itemPicture } from "../model/MergeProxy.ts";
import type { MergeItem } from "../rules/types.ts";

interface Props extends NodeProps {
  item: MergeItem;
  /** False shows a question mark in place of the picture. */
  isKnown: boolean;
  isMarked?: boolean;
}

/** One level of a chain, with its number. */
export const LevelTile = ({ item, isKnown, isMarked, ...place }: Props) => (
  <Tile
    src={isKnown ? itemPicture(item) : ""}
    colour={isMarked ? "orange" : isKnown ? "green" : "grey"}
    size={[124, 124]}
    {...place}
  >
    {!isKnown && (
      <Caption
        name="Unknown"
        string="?"
        fontSize={64}
        outlineColor={isMarked ? colours.orangeEdge : colours.greyEdge}
      />
    )}
    <Sprite src="image/kit/level_plate" size={[44, 36]} x={-42} y={46}>
      <Caption string={String(item.lvl)} fontSize={22} y={1} outlineColor={colours.orangeEdge} outlineWidth={2} />
    </Sprite>
  </Tile>
);
