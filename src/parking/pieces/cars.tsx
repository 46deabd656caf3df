import { Caption, ComHead, colours, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { type NodeProps, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import type { ParkingSite } from "../wire.ts";

const LevelPlate = ({ lvl, ...place }: NodeProps & { lvl: number }) => (
  <Sprite src="image/kit/level_plate" size={[84, 36]} {...place}>
    <Caption string={`Lv${lvl}`} y={1} fontSize={24} outlineColor={colours.orangeEdge} outlineWidth={2} />
  </Sprite>
);

/** A car on a tile, with its level. */
export const CarTile = ({ lvl, side = 130, ...place }: NodeProps & { lvl: number; side?: number }) => (
  <Tile src={ParkingProxy.getCarSprite(lvl)} colour="blue" size={[side, side]} share={0.9} {...place}>
    <LevelPlate lvl={lvl} y={12 - side / 2} />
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

export const carAndOwnerSize: [number, number] = [540, 250];

/** A parked car beside its owner, whose name is cut to `nameUnits`. A tap on another player's head shows their card. */
export const CarAndOwner = ({ site, nameUnits }: { site: ParkingSite; nameUnits: number }) => (
  <Sprite src="image/parking/image/street" size={carAndOwnerSize}>
    <Sprite src={ParkingProxy.getCarSprite(site.lvl)} x={-100} y={-8} scale={1.15} />
    <LevelPlate lvl={site.lvl} x={-100} y={-92} />
    <ComHead name="Owner" data={{ ...site, uid: site.fid === LoginData.uid ? 0 : site.fid }} x={164} y={36} />
    <Caption string={ReplaceCharEx(site.name, nameUnits, "...")} x={164} y={-60} outlineColor={colours.pillEdge} />
  </Sprite>
);
