/*
 * Builds the fixed map once, when the module loads. The blocks of one quarter are mirrored over
 * both middle lines, sorted by row and column, numbered from 1 and linked to the blocks they
 * touch. An id is thus a place in the sorted list, which plotOf relies on, and stored groups refer
 * to blocks by it.
 */
import { CellType, cellUnits } from "#guild/goldWash/wireKinds.ts";
import { grid, quarter, type Sand } from "./tables/map.ts";

/** What never changes about a block. */
export interface Plot {
  id: number;
  column: number;
  row: number;
  shape: CellType;
  sand: Sand;
  configId: number;
  near: number[];
}

type Place = Omit<Plot, "id" | "near">;

const places = quarter
  .flatMap(([column, row, shape, sand], index): Place[] => {
    // Positions count from 1. On a grid of 10 columns, a block 2 wide at column 1 is mirrored to
    // 10 + 2 - 1 - 2 = 9 and covers 9 and 10.
    const [wide, high] = cellUnits[shape];
    // A block on a middle line is its own mirror image.
    const columns = new Set([column, grid.columns + 2 - column - wide]);
    const rows = new Set([row, grid.rows + 2 - row - high]);
    return [...rows].flatMap((row) =>
      [...columns].map((column) => ({ column, row, shape, sand, configId: index + 1 })),
    );
  })
  .sort((a, b) => a.row - b.row || a.column - b.column);

/** Whether two blocks share a stretch of an edge; a corner is not enough. */
function touches(a: Place, b: Place) {
  // Positive is the shared length, zero means that the ends meet, negative is a gap. A corner
  // gives zero on both axes, and a block against itself gives none, so neither counts as touching.
  const overlap = (axis: "column" | "row", side: 0 | 1) =>
    Math.min(a[axis] + cellUnits[a.shape][side], b[axis] + cellUnits[b.shape][side]) - Math.max(a[axis], b[axis]);
  const [across, up] = [overlap("column", 0), overlap("row", 1)];
  return (across === 0 && up > 0) || (up === 0 && across > 0);
}

export const plots: Plot[] = places.map((place, index) => ({
  ...place,
  id: index + 1,
  near: places.flatMap((other, otherIndex) => (touches(place, other) ? otherIndex + 1 : [])),
}));

export const plotOf = (id: number) => plots[id - 1]!;

export const isBase = (id: number) => plotOf(id).shape === CellType.name;

export const basePlots = plots.filter(({ id }) => isBase(id));

export const slotCount = ({ id, shape }: Plot) => (isBase(id) ? 0 : cellUnits[shape][0] * cellUnits[shape][1]);
