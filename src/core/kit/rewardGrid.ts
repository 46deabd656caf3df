import type { Vec2 } from "#engine";

export interface RewardGrid {
  width: number;
  height: number;
  /** The middle of each cell, seen from the middle of the grid. */
  places: Vec2[];
}

interface Cells {
  columns: number;
  width: number;
  height: number;
  gap: number;
  rowGap: number;
}

/** Lays cells out in rows; a last row that is not full stands in the middle. */
export function cellGrid(count: number, { columns: most, width, height, gap, rowGap }: Cells): RewardGrid {
  const columns = Math.min(count, most);
  const rows = Math.ceil(count / columns);
  const whole = rows * height + rowGap * (rows - 1);
  const places = Array.from({ length: count }, (_, index) => {
    const row = Math.floor(index / columns);
    const inRow = Math.min(columns, count - row * columns);
    return {
      x: ((index % columns) - (inRow - 1) / 2) * (width + gap),
      y: (whole - height) / 2 - row * (height + rowGap),
    };
  });
  return { width: columns * (width + gap) - gap, height: whole, places };
}

/** Few rewards stand in large cells, ten and more in small ones. */
export function rewardGrid(count: number): RewardGrid & { scale: number } {
  return count < 10
    ? { ...cellGrid(count, { columns: 3, width: 167, height: 190, gap: 33, rowGap: 53.5 }), scale: 1 }
    : { ...cellGrid(count, { columns: 4, width: 133.6, height: 126, gap: 24, rowGap: 53.5 }), scale: 0.8 };
}
