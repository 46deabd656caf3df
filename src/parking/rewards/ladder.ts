/** The height of a milestone's row. */
export const CELL_HEIGHT = 130;

/** How high the column is filled: to the middle of a row at its threshold, and wholly at the last. Thresholds rise. */
export function fillHeight(thresholds: number[], points: number): number {
  const next = thresholds.findIndex((need) => points < need);
  if (next < 0) return thresholds.length * CELL_HEIGHT;
  const from = thresholds[next - 1] ?? 0;
  const share = (points - from) / (thresholds[next]! - from);
  return (next === 0 ? share / 2 : next - 0.5 + share) * CELL_HEIGHT;
}
