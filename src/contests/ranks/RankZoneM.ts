import type { TextKey } from "#core/tables/TextKey.ts";

/** Which list: the player's zone or all zones. In the order of the tabs, as are the scores below. */
export const rankTypes = ["zone", "total"] as const;
export type RankType = (typeof rankTypes)[number];

/** What is ranked: the town's output, or the total pet score. `LoginData.rankDotNew` has the same order. */
export const scoreTypes = ["speed", "pet"] as const;
export type ScoreType = (typeof scoreTypes)[number];

/** The score of all pets, or of one species. */
export const petScoreTypes = ["pet", "pet10010", "pet10020", "pet10030", "pet10040", "pet10050"] as const;
export type PetScoreType = (typeof petScoreTypes)[number];

/** The text keys of the pet rankings' titles. */
export const PetRankName: Record<PetScoreType, TextKey> = {
  pet: "rankzone016",
  pet10010: "rankzone017",
  pet10020: "rankzone018",
  pet10030: "rankzone019",
  pet10040: "rankzone020",
  pet10050: "rankzone021",
};
