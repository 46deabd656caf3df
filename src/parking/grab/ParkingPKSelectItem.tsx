/*
 * Draws one row of the duel's car list and keeps the choice of car. The choice lives in
 * ParkingProxy, shared by the rows and the selection view; a tap writes it there and sends
 * SELECT_PK_CAR, on which each loaded row redraws itself.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, ItemRow, Name } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { CarTile } from "../pieces/cars.tsx";
import type { ParkingVsCar } from "../wire.ts";

/**
 * Must run from high to low, as the first match wins: 55 fails 70 and takes the band from 40. The
 * band from 0 catches the rest, so a weight must not be negative.
 */
const bands = [
  { from: 70, color: 0x99ff02, src: "image/parking/image/pkPoint1" },
  { from: 40, color: 0xffe389, src: "image/parking/image/pkPoint2" },
  { from: 0, color: 0x90bafa, src: "image/parking/image/pkPoint3" },
];

export function selectCar({ carId, weight, lvl }: ParkingVsCar) {
  ParkingProxy.SelectCarId = carId;
  ParkingProxy.SelectCarWeight = weight;
  ParkingProxy.SelectCarLv = lvl;
  // Sent last, because the rows compare themselves with SelectCarId as soon as they hear it.
  EventCenter.dispatchEvent("SELECT_PK_CAR");
}

/** An idle car with its chance in the duel. */
export class ParkingPKSelectItem extends BaseItem<ParkingVsCar> {
  override render() {
    return <Node size={[540, 136]} />;
  }

  override onLoad() {
    EventCenter.onEvent("SELECT_PK_CAR", this.onData, this);
  }

  override onDestroy() {
    // Needs the same method and target as onEvent, or the destroyed row would still be called.
    EventCenter.offEvent("SELECT_PK_CAR", this.onData, this);
  }

  override onData() {
    // The event can reach a row that has not been given a car yet.
    if (!this.data) return;
    const { carId, lvl, name, weight } = this.data;
    const { color, src } = bands.find(({ from }) => weight >= from)!;
    const isChosen = carId === ParkingProxy.SelectCarId;
    const chance = (
      <Sprite src="image/kit/pill" size={[150, 54]}>
        <Sprite src={src} x={-48} />
        <Caption name="Chance" string={`${weight}%`} x={18} color={color} outlineColor={colours.pillEdge} />
      </Sprite>
    );
    const tile = <CarTile lvl={lvl} side={106} y={4} />;
    if (isChosen) tile.add(<Sprite name="Chosen" src="image/kit/check" x={42} y={36} fit={[44, 44]} />);
    this.node.removeChildren();
    this.node.add(
      <ItemRow
        size={[540, 136]}
        colour={isChosen ? "orange" : undefined}
        tile={tile}
        action={chance}
        onClick={() => selectCar(this.data)}
      >
        <Name text={name} />
      </ItemRow>,
    );
  }
}
