import type { SelectionLevel } from "#contests/selection/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/** From the lowest up. `factor` multiplies the prizes. */
export const papers: { level: SelectionLevel; des: TextKey; factor: number }[] = [
  { level: "C", des: "ui_selection6", factor: 1 },
  { level: "B", des: "ui_selection5", factor: 1.25 },
  { level: "A", des: "ui_selection4", factor: 1.5 },
  { level: "S", des: "ui_selection3", factor: 2 },
];

export const minutes = { toJoin: 60, running: 30, resting: 240 };

/**
 * The fee and the prizes by place, in minutes of the town's income when the issue was opened. The last places do not
 * bring the fee back, or there would be nothing to wait for.
 */
export const fee = 4;
export const prizes = [60, 45, 35, 28, 22, 18, 14, 8, 3, 2];

/** A place up to this one raises the paper's grade. */
export const promotedUpTo = 3;
