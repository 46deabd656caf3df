import { down, path, place, rimmed, stroke } from "../draw/index.ts";

/** A full bag with its knot at the top, 124 wide and 152 high, on 0, 0. */
export const rubbishBag = [
  place("banana", -36, -118, 54, { angle: -30 }),
  place("fish-cake-with-swirl", 38, -110, 40),
  path(
    "M-12 -112Q-24 -138 0 -130Q22 -142 16 -112Q66 -90 62 -40Q58 0 2 0Q-58 0 -60 -42Q-60 -90 -12 -112Z",
    rimmed(down("#6d6b8c", "#4b4a63"), 6, "#26253a"),
  ),
  stroke("M-16 -108Q2 -98 20 -108", "#26253a", 6),
  stroke("M-34 -74Q-44 -60 -42 -40", "#ffffff", 8, { opacity: 0.4 }),
].join("");
