import type { CarArrival } from "../events.ts";
import type { ParkingPoints } from "../wire.ts";

interface Outcome {
  mineHead: string;
  /** The points that the grab has brought, and all points after it. */
  addMoney: number;
  money: ParkingPoints;
  siteData: CarArrival;
}

export interface ParkingDuelData extends Outcome {
  /** The chance to win, in percent. */
  weight: number;
  success: boolean;
  otherHead: string;
  nowAvatarFrame?: number;
  mineCarLv: number;
  otherCarLv: number;
}

export interface DuelResult extends Outcome {
  carLv: number;
}

type Range = [from: number, to: number];

/** A turn of 270 degrees brings the middle of the winning sector under the pointer, one of 90 that of the other. */
function stopRanges(weight: number, isWon: boolean): Range[] {
  const half = (180 * weight) / 100;
  if (isWon)
    return weight > 50
      ? [
          [1, half - 91],
          [271 - half, 359],
        ]
      : [[271 - half, 269 + half]];
  return weight < 50
    ? [
        [1, 269 - half],
        [271 + half, 360],
      ]
    : [[half - 89, 269 - half]];
}

/** Where the wheel stops, in degrees counter-clockwise: inside the verdict's sector, a degree clear of its borders. */
export function stopAngle(weight: number, isWon: boolean, random = Math.random): number {
  const ranges = stopRanges(weight, isWon);
  const [from, to] = ranges[Math.floor(random() * ranges.length)]!;
  return from + random() * (to - from);
}
