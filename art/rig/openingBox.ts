/*
 * Makes a skeleton around a box that the caller draws, with clips for its whole life: it breathes
 * shut, hops with a rattling lid, bursts open and breathes on without the lid. The clips reach the
 * caller's parts by the names "box" and "lid", so both must be in what is passed in.
 */
import { circle, colours, outwards, path, picture, shadow, starPath } from "../draw/index.ts";
import { chance, type PartRecipe, part, pieces, type SkeletonRecipe } from "./figure.ts";
import { breathe, clip, during, fadeIn, fadeOut, hop, keys, type Move, pop, swing, toss } from "./moves.ts";

const glint = picture(40, 40, path(starPath(20, 20, 19, 4, 0.22), { fill: "#ffffff" }));
const glow = picture(260, 260, circle(130, 130, 128, { fill: outwards("#fff6c4ff", "#ffe68a99", "#ffe68a00") }));

/** Opens a part "box", whose "lid" flies off; light and sparks come out. */
export function openingBox(box: PartRecipe): SkeletonRecipe {
  const sparks = pieces(8, (index) => `spark${index}`);
  // Times are seconds of a 1.2 s clip, but the last `keys` stand outside `during`, so their shares
  // count over the whole clip: a spark grows from 0.24 s and is gone at 1.2 s.
  const open: Move[] = [
    during(
      0,
      0.45,
      keys("box", {
        scaleY: [
          [0, 1],
          [0.5, 0.8, "quadOut"],
          [1, 1, "backOut"],
        ],
      }),
    ),
    during(0.25, 0.9, toss("lid", 96, 150, -40, -0.7)),
    during(0.7, 0.95, fadeOut("lid")),
    during(0.25, 0.6, pop("light"), fadeIn("light")),
    during(0.8, 1.2, fadeOut("light")),
    ...sparks.flatMap((name, index) => [
      during(0.25, 1.2, toss(name, (index - 3.5) * 36, chance(index, 110, 190), 20, 0.5), fadeIn(name)),
    ]),
    ...sparks.map((name) =>
      keys(name, {
        scale: [
          [0.2, 0],
          [0.35, 1.1],
          [0.75, 1],
          [1, 0],
        ],
      }),
    ),
  ];
  // `opened` holds the lid at opacity 0, where `open` leaves it. Light and sparks are hidden at
  // rest, so only `open`, which moves them, shows them.
  return {
    parts: [
      part("shadow", picture(150, 40, shadow(75, 20, 146, 38, colours.night)), { y: 4 }),
      part("light", glow, { y: 84, hidden: true }),
      box,
      ...sparks.map((name) => part(name, glint, { y: 90, hidden: true })),
    ],
    animations: {
      closed: clip(2, breathe("box", 0.03)),
      ready: clip(1.2, during(0, 0.7, hop("box", 22), swing("lid", 5, 2))),
      open: clip(1.2, ...open),
      opened: clip(2, breathe("box", 0.02), keys("lid", { opacity: [[0, 0]] })),
    },
  };
}
