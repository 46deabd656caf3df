import { Caption, ComHead, colours, Tile } from "#core/kit/index.ts";
import { type NodeProps, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";

/** A car on a tile, with its level. */
export const CarTile = ({ lvl, side = 130, ...place }: NodeProps & { lvl: number; side?: number }) => (
  <Tile src={ParkingProxy.getCarSprite(lvl)} colour="blue" size={[side, side]} share={0.9} {...place}>
    <Sprite src="image/kit/level_plate" size={[84, 36]} y={12 - side / 2}>
      <Caption string={`Lv${lvl}`} y={1} fontSize={24} outlineColor={colours.orangeEdge} outlineWidth={2} />
    </Sprite>
  </Tile>
);

export interface Driver {
  headImg: string;
  nowAvatarFrame?: number;
}

/** A head in its frame that takes no taps. */
export const DriverHead = ({ of: { headImg, nowAvatarFrame }, ...place }: NodeProps & { of: Driver }) => (
  <ComHead data={{ uid: 0, headImg, nowAvatarFrame }} {...place} />
);
