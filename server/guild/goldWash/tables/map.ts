import { CellType } from "#guild/goldWash/wireKinds.ts";
import type { TextKey } from "../../../core/texts.ts";

export interface Sand {
  name: TextKey;
  /** The chances of a small, middle, big and oversized find. */
  weights: number[];
  /** The developer's share of every dig. */
  ownerPer: number;
  /** How long a slot rests after a dig. */
  restMinutes: number;
}

const sands = {
  plain: { name: "guildGoldWash110", weights: [0.7, 0.25, 0.045, 0.005], ownerPer: 0.05, restMinutes: 20 },
  fine: { name: "guildGoldWash111", weights: [0.55, 0.33, 0.1, 0.02], ownerPer: 0.07, restMinutes: 30 },
  rich: { name: "guildGoldWash113", weights: [0.4, 0.38, 0.17, 0.05], ownerPer: 0.08, restMinutes: 40 },
  golden: { name: "guildGoldWash115", weights: [0.25, 0.4, 0.25, 0.1], ownerPer: 0.1, restMinutes: 50 },
  treasure: { name: "guildGoldWash117", weights: [0.1, 0.35, 0.35, 0.2], ownerPer: 0.12, restMinutes: 60 },
  camp: { name: "guildGoldWash118", weights: [], ownerPer: 0, restMinutes: 0 },
} satisfies Record<string, Sand>;

export const grid = { columns: 9, rows: 12 };

const { normal, normal2, normal3, horizontal2, horizontal3, vertical2, vertical3, name } = CellType;

/** The blocks of the lower left quarter. The others are its mirror images, so that all guilds start alike. */
export const quarter: [column: number, row: number, shape: CellType, sand: Sand][] = [
  [1, 1, name, sands.camp],
  [3, 1, normal, sands.plain],
  [4, 1, horizontal3, sands.fine],
  [1, 2, normal, sands.plain],
  [2, 2, normal, sands.plain],
  [3, 2, vertical2, sands.fine],
  [4, 2, normal, sands.plain],
  [5, 2, vertical3, sands.rich],
  [1, 3, horizontal2, sands.plain],
  [4, 3, vertical2, sands.fine],
  [1, 4, normal, sands.plain],
  [2, 4, normal2, sands.rich],
  [1, 5, normal, sands.fine],
  [4, 5, horizontal3, sands.golden],
  [1, 6, vertical2, sands.rich],
  [2, 6, normal2, sands.golden],
  [4, 6, normal3, sands.treasure],
];
