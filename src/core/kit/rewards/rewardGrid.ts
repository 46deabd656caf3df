import type { Vec2 } from "#engine";

export interface RewardGrid {
  width: number;
  height: number;
  /** The centre of each cell, relative to the grid's centre. */
  places: Vec2[];
  scale?: number;
  /** The seconds between two cells that appear; by default a lively pace. */
  pause?: number;
}

interface Cells {
  columns: number;
  width: number;
  height: number;
  gap: number;
  rowGap: number;
}

/** Lays cells out in rows; an incomplete last row is centred. */
export function cellGrid(count: number, { columns: most, width, height, gap, rowGap }: Cells): RewardGrid {
  const columns = Math.max(1, Math.min(count, most));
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

const large = { columns: 3, width: 190, height: 232, gap: 22, rowGap: 14 };
const small = { columns: 4, width: 148, height: 182, gap: 14, rowGap: 8 };
const dense = { columns: 5, width: 122, height: 128, gap: 10, rowGap: 10 };

/** Large cells for a few rewards, small ones from ten on; with more than four rows the names are left out. */
export function rewardGrid(count: number): RewardGrid & { scale: number; hasNames: boolean } {
  const hasNames = count <= 16;
  if (count < 10) return { ...cellGrid(count, large), scale: 1, hasNames };
  return hasNames
    ? { ...cellGrid(count, small), scale: 0.78, hasNames }
    : { ...cellGrid(count, dense), scale: 0.64, hasNames };
}
