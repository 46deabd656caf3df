/*
 * Draws one level of a chain as a tile with its number in the corner. An unknown level gets a
 * question mark for its picture, and a marked one is orange whether it is known or not. A tap runs
 * the given `onClick`, or else explains the item beside the tile.
 */
import { Caption, colours, Tile } from "#core/kit/index.ts";
import { explain } from "#core/kit/info/explain.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, type NodeProps, Sprite, use } from "#engine";
import { itemPicture, MergeProxy } from "../model/MergeProxy.ts";
import type { MergeItem } from "../rules/types.ts";

interface Props extends NodeProps {
  item: MergeItem;
  /** False shows a question mark in place of the picture. */
  isKnown: boolean;
  isMarked?: boolean;
  /** Without it, a tap tells what the item is. */
  onClick?: () => void;
}

/** One level of a chain, with its number. */
export function LevelTile({ item, isKnown, isMarked, onClick, ...place }: Props) {
  const describe = () => {
    // An unknown item yields `{}` here, so its explanation has an empty title and the general text
    // instead of giving the item away.
    const { title = "", des = i18n.t("mergeDes216") } = (isKnown && MergeProxy.getSelectTipInfo(item)) || {};
    // `tile` is declared further down, which works because this runs on a tap, after the
    // assignment. Calling `describe` while the tile is being built would throw.
    explain(tile, { name: title, desc: des });
  };
  const tile = (
    <Tile
      src={isKnown ? itemPicture(item) : ""}
      colour={isMarked ? "orange" : isKnown ? "green" : "grey"}
      size={[124, 124]}
      components={[use(Button, { onClick: onClick ?? describe })]}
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
  return tile;
}
