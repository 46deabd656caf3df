import { Caption, ComHead, colours, Name, Tile } from "#core/kit/index.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { Node, type NodeProps, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import type { ParkingSite } from "../wire.ts";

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

/** A parked car beside its owner, whose name is cut to `nameUnits`. */
export const CarAndOwner = ({ site, nameUnits }: { site: ParkingSite; nameUnits: number }) => (
  <Node size={[520, 210]}>
    <CarTile lvl={site.lvl} side={200} x={-120} />
    <DriverHead of={site} x={130} y={32} />
    <Name string={ReplaceCharEx(site.name, nameUnits, "...")} x={130} y={-62} fontSize={30} />
  </Node>
);
