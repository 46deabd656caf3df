import type { Spot } from "./ground.ts";
import type { Island } from "./island.ts";

/** Every island has its landing in the lower left; the boat and the cargo ship need the open sea below. */
export const harbour: Pick<Island, "landing" | "boat" | "harbour" | "centre"> = {
  landing: [
    [-575, -442],
    [-619, -423],
    [-584, -401],
    [-519, -369],
  ],
  boat: [-563, -500],
  harbour: [714, -613],
  centre: [-470, -196],
};

/** The coast beside the landing, from its right side clockwise to its left. */
export const landingCoast = (right: Spot[], left: Spot[]): Spot[] => [
  [-452, -392],
  ...right,
  ...left,
  [-566, -150],
  [-534, -300],
];

export const entrance: Spot = [-372, -280];
