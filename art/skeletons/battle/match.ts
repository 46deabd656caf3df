/*
 * Builds the curtain before a battle: two coloured halves, each with a dog, meet along a slanted
 * seam with a "VS" upon it, and then part. One function makes both halves, mirrored by the sign of
 * `side`. The clips move each half as a whole through its joint, so cloth, rays, dog and seam stay
 * together.
 */
import { rays } from "../../battle/rays.ts";
import { box, colours, down, path, picture, rimmed, shade, starPath, text } from "../../draw/index.ts";
import { type Breed, breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";
import { clip, come, during, go, hide, part, pop, pulse, type Skeletons, vanish } from "../../rig/index.ts";

const root = "spine/miniGames/petSmash/";

/** Half of the curtain; it is drawn small and stretched. */
const curtain = (colour: string) =>
  picture(100, 100, box(0, 0, 100, 100, 0, { fill: down(shade(colour, 0.08), shade(colour, -0.1)) }));
/**
 * Makes the cloth 1600 by 1100. Its middle lies 540 from the seam but half its height is 550, so
 * the halves overlap by 10 on either side and no gap shows between them.
 */
const curtainSize = { scaleX: 16, scaleY: 11 };

/**
 * Both halves carry one. While they are closed, the lower half is drawn later and its cloth covers
 * the upper seam; that one appears when they part.
 */
const seam = picture(100, 12, box(0, 0, 100, 12, 0, { fill: "#ffffff" }));

/** The half of the curtain above (1) or below (-1) the middle, with a dog that glares at the other. */
const half = (name: string, colour: string, side: number, breed: Breed) =>
  part(
    name,
    null,
    { angle: 8 },
    part(`${name}Cloth`, curtain(colour), { ...curtainSize, y: 540 * side }),
    part(`${name}Rays`, rays(320, "#ffffff"), { x: 205 * side, y: 280 * side, scaleX: 1.7, scaleY: 1.7 }),
    part(`${name}Dog`, picture(300, 300, dog(breed, 150, 150, 300, side > 0)), { x: -170 * side, y: 220 * side }),
    part(`${name}Seam`, seam, { scaleX: curtainSize.scaleX }),
  );

const versus = picture(
  260,
  260,
  path(starPath(130, 130, 120, 10, 0.7), rimmed(colours.yellow, 10, "#fff")) +
    text("VS", 130, 168, { size: 112, fill: "#fff", outline: "#a5430f" }),
);

/**
 * "tx01" and "tx02" have no picture and serve as joints. Moves count from a part's place, so
 * "tx01" comes from x -670 to -170. In the second clip the halves start to part at 1.1 s, just
 * before "versus" is gone at 1.2 s.
 */
export default {
  [`${root}match`]: {
    parts: [
      half("upper", "#ff7a8a", 1, breeds[10030]!),
      half("lower", colours.blue, -1, breeds[10010]!),
      part("versus", versus),
      part("tx01", null, { x: -170, y: -240 }),
      part("tx02", null, { x: 170, y: 300 }),
    ],
    animations: {
      animation1: clip(0.6, come("tx01", { x: -500 }), come("tx02", { x: 500 }), pop("versus")),
      animation2: clip(
        2,
        // The heads that stood before them have gone.
        hide("upperRays", "lowerRays"),
        during(0, 0.8, pulse("versus", 0.25, 2)),
        during(0.9, 1.2, vanish("versus")),
        during(1.1, 1.8, go("upper", { y: 1100 }), go("lower", { y: -1100 })),
      ),
    },
  },
} satisfies Skeletons;
