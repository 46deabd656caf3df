import type { Vec2 } from "#engine";
import { columnOf, columns, rowOf, rows } from "../rules/items.ts";

export const cellSize = 98;
export const boardSize: [number, number] = [columns * cellSize, rows * cellSize];

/** A cell's centre, from the board's. Row 1 is at the top. */
export const cellPlace = (key: string): Vec2 => ({
  x: (columnOf(key) - (columns + 1) / 2) * cellSize,
  y: ((rows + 1) / 2 - rowOf(key)) * cellSize,
});
