import type { TextKey } from "#core/tables/TextKey.ts";
import type { Quality } from "../wire.ts";

/** From the lowest up. */
export const petGrades: Quality[] = ["N", "R", "S", "SR", "SSR", "UR"];

export const PetNature = { Brave: 1, Lively: 2, Gentle: 3, Loyalty: 4 } as const;
export const PetGenus = { Dog: 1 } as const;

/** The text keys of the little pets' grades. */
export const LittlePetQuality: Record<number, TextKey> = {
  1: "littlePet25",
  2: "littlePet26",
  3: "littlePet27",
  4: "littlePet28",
  5: "littlePet29",
  6: "littlePet30",
};

export const LittlePetQualityColor: Record<number, string> = {
  1: "#a3a3a3",
  2: "#86be49",
  3: "#43bbd8",
  4: "#f38b5e",
  5: "#e775eb",
  6: "#fe638d",
};

/** A pet in the yard walks this far and pauses this many seconds, plus a random part of its nature's spread. */
export const RunDistanceBase = 100;
export const ActThinkingTimeBase = 8;

const braveGait = { distance: 300, pause: 8, speed: 70 };
const gaits: Record<number, typeof braveGait> = {
  [PetNature.Lively]: { distance: 180, pause: 6, speed: 30 },
  [PetNature.Gentle]: { distance: 150, pause: 16, speed: 40 },
  [PetNature.Loyalty]: { distance: 240, pause: 12, speed: 50 },
};
const gaitOf = (nature: number) => gaits[nature] ?? braveGait;

export const getRunDistanceRandom = (nature: number) => gaitOf(nature).distance;
export const getActThinkingTimeRandom = (nature: number) => gaitOf(nature).pause;
export const getRunSpeed = (nature: number) => gaitOf(nature).speed;
