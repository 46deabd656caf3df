import type { Size, Vec2 } from "#engine";
import { CellType, cellUnits } from "../wireKinds.ts";

/** Units repeat by these steps, with a gap between them. */
const step = { x: 114, y: 111 };
const gap = 4;

/** The middle of the lower left unit. */
export const gridOrigin = { x: -428.5, y: -583.5 };

export function getCellSize(type: CellType): Size {
  const [wide, high] = cellUnits[type] ?? [1, 1];
  return { width: wide * step.x - gap, height: high * step.y - gap };
}

/** A block's middle, seen from the grid's origin. */
export function getCellPos([column, row]: [number, number], type: CellType): Vec2 {
  if (!cellUnits[type]) return { x: 0, y: 0 };
  const [wide, high] = cellUnits[type];
  return { x: step.x * (column - 1 + (wide - 1) / 2), y: step.y * (row - 1 + (high - 1) / 2) };
}

const rowsOf = (xs: number[], ys: number[]) => ys.flatMap((y) => xs.map((x) => ({ x, y })));

const shovelPlaces: Record<CellType, Vec2[]> = {
  [CellType.normal]: rowsOf([2.5], [5]),
  [CellType.normal2]: rowsOf([-54.5, 59.5], [62.5, -48.5]),
  [CellType.normal3]: rowsOf([-111.5, 2.5, 116.5], [62.5, -48.5]),
  [CellType.horizontal2]: rowsOf([-54.5, 59.5], [5]),
  [CellType.horizontal3]: rowsOf([116.5, 2.5, -111.5], [5]),
  [CellType.vertical2]: rowsOf([2.5], [60.5, -50.5]),
  [CellType.vertical3]: rowsOf([2.5], [116, 5, -116]),
  [CellType.name]: rowsOf([-54.5, 59.5], [5]),
};

/** The places of a block's shovel markers, in the order of its slots. */
export const getShovelPos = (type: CellType) => shovelPlaces[type] ?? [];

export const getRankProgressPos = (rank: number): Vec2 | undefined => rowsOf([0], [44, 6, -30, -67])[rank - 1];
