/*
 * Makes bursts of flying pieces, each as hidden parts for a rig and a function that gives their
 * movements from a start time.
 */
import { colours, icon, path, picture, starPath } from "../draw/index.ts";
import { during, fadeOut, part, pieces, toss } from "../rig/index.ts";

/** Things that are thrown out of the middle; hidden at rest. */
export function shower(name: string, size: number) {
  // `parts` and `burst` share these names, which tie a movement to its piece.
  const names = pieces(8, (index) => `piece${index}`);
  return {
    parts: names.map((piece) => part(piece, icon(name, size), { hidden: true })),
    // Sideways distances spread evenly from -`reach` to `reach`. Fading starts at 0.55, before the
    // throw ends at 0.8.
    burst: (at: number, reach = 320) =>
      names.flatMap((piece, index) => [
        during(
          at,
          at + 0.8,
          toss(piece, ((index - 3.5) / 3.5) * reach, reach * (0.7 + (index % 3) * 0.2), reach / 3, 0.5),
        ),
        during(at + 0.55, at + 0.8, fadeOut(piece)),
      ]),
  };
}

export const star = picture(
  44,
  44,
  path(starPath(22, 23, 19), { fill: colours.yellow, stroke: "#ffffff", strokeWidth: 4 }),
);
/**
 * Each star turns 40 degrees further; only the cosine is kept, so star 1 goes about 260 sideways.
 */
const stars = pieces(10, (index) => ({ name: `star${index}`, x: Math.cos((index * Math.PI) / 4.5) * 340 }));

/** Stars that fly far to all sides; hidden at rest. */
export const starburst = {
  parts: stars.map(({ name }) => part(name, star, { hidden: true })),
  burst: (at: number) =>
    stars.flatMap(({ name, x }, index) => [
      during(at, at + 0.9, toss(name, x, 260 + (index % 3) * 70, 160, 0.6)),
      during(at + 0.6, at + 0.9, fadeOut(name)),
    ]),
};
