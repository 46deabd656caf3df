/*
 * Makes a flash with a fountain of stars in two sizes, for cards and for a finished picture. The
 * burst function returns parts and moves separately, so that the card's unlocking can add a lock
 * to the same burst that the level-up uses alone. Parts and moves belong together, as the moves
 * look for star names up to the burst's count.
 */
import { circle, colours, icon, outwards, path, picture, starPath } from "../../draw/index.ts";
import { clip, during, fadeOut, part, pieces, pop, type Skeletons, swing, toss } from "../../rig/index.ts";

const star = picture(44, 44, path(starPath(22, 23, 19), { fill: colours.yellow, stroke: "#ffffff", strokeWidth: 4 }));
const light = picture(200, 200, circle(100, 100, 98, { fill: outwards("#ffffffdd", "#fff6c488", "#fff6c400") }));

/** A flash with a fountain of stars that reach so far to the sides. */
function burst(reach: number, count: number) {
  // Spreads the stars evenly from -reach to reach: with 220 and 10, star 0 lands at -220, star 3
  // at about -73 and star 9 at 220. The count must be at least 2, or the division is by zero.
  const stars = pieces(count, (index) => ({ name: `star${index}`, x: reach * ((2 * index) / (count - 1) - 1) }));
  return {
    parts: [
      part("flash", null, { hidden: true }, part("light", light, { scaleX: reach / 75, scaleY: reach / 75 })),
      ...stars.map(({ name }) => part(name, star, { hidden: true })),
    ],
    moves: [
      during(0, 0.3, pop("flash")),
      during(0.3, 0.8, fadeOut("flash")),
      ...stars.flatMap(({ name, x }, index) => [
        during(0.1, 1, toss(name, x, reach * (0.6 + (index % 3) * 0.25), reach / 2, 0.6)),
        during(0.7, 1, fadeOut(name)),
      ]),
    ],
  };
}

const onCard = burst(220, 10);
const onPicture = burst(330, 18);

export default {
  "spine/card/unlock": {
    parts: [...onCard.parts, part("lock", icon("locked", 96), { x: -86, y: -92 })],
    animations: {
      unlock2: clip(0.6, swing("lock", 14, 2)),
      unlock: clip(
        1,
        during(0, 0.7, toss("lock", -120, 120, 80, 0.5)),
        during(0.4, 0.7, fadeOut("lock")),
        ...onCard.moves,
      ),
    },
  },
  "spine/card/levelUp": { parts: onCard.parts, animations: { store_upgrade02: clip(1, ...onCard.moves) } },
  "spine/jigsaw/complete": { parts: onPicture.parts, animations: { one_click: clip(1, ...onPicture.moves) } },
} satisfies Skeletons;
