/*
 * Animates the ranking scenes: cheering crowds of people or dogs, a cup, a thumbs-up, and a player
 * who loses a place. In the last one the figures stand on the steps where they end up, and leap
 * moves them there from an offset that shrinks to 0. For the hero that offset starts at x -24 -
 * 138 = -162 and y -26 + 78 = 52, and the arc peaks at 52 + 46 = 98.
 */
import { at, cloud, colours, down, icon, path, picture, standingDisc } from "../../draw/index.ts";
import { actor, baker, boy, faceFor, florist, girl, type Look } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";
import {
  bob,
  breathe,
  clip,
  during,
  hop,
  keys,
  type PartRecipe,
  part,
  pieces,
  pop,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  swing,
} from "../../rig/index.ts";

/** Two onlookers on each side of a prize. */
const places = [-272, -156, 156, 272];

/**
 * Looks and places are matched by index, so there must be no more looks than places.
 */
const people = [boy, florist, baker, girl].map((look, index) =>
  actor(`fan${index}`, look, { x: places[index]!, y: -62, size: 1.25, left: "up", right: "up", mood: "glad" }),
);

/**
 * Takes the first four breeds in the order of the object's entries. The dogs get the same fan
 * names as the people, which lets both crowds use the same cheer; index < 2 is true for the pair
 * on the left.
 */
const dogs = Object.values(breeds)
  .slice(0, places.length)
  .map((breed, index) =>
    part(`fan${index}`, picture(124, 124, dog(breed, 62, 62, 124, index < 2)), { x: places[index], y: -6 }),
  );

/**
 * Opposite signs make neighbours rise and sink in turn. A skeleton that uses this needs parts
 * named fan0 to fan3.
 */
const cheer = [bob("fan0", 10, 2), bob("fan1", -8, 2), bob("fan2", 8, 2), bob("fan3", -10, 2)];
const crowd = (parts: PartRecipe[]): SkeletonRecipe => ({ parts, animations: { idle: clip(2, ...cheer) } });

// --- The loss of places ---

const size = 1.35;
/** The steps from the highest down, seen from the scene's middle. */
const steps = { top: { x: -24, y: -26 }, low: { x: 138, y: -78 }, middle: { x: -186, y: -56 } };
const raincloud = picture(140, 88, at(70, 44, 0.49, cloud("broad", down("#c3cee2", "#a3b1cc", "#7685a8"))));
const drop = picture(
  14,
  24,
  path("M7 3Q13 13 11 18A5 5 0 0 1 3 18Q1 13 7 3Z", { fill: "#7fd0ff", stroke: "#ffffff", strokeWidth: 1.5 }),
);
/**
 * Spaces the four drops evenly around the cloud's middle: -39, -13, 13 and 39.
 */
const drops = pieces(4, (index) => ({ name: `drop${index}`, x: index * 26 - 39 }));
/**
 * A drop falls by 52 and jumps back up within 0.01, while its opacity is 0, so the return can't be
 * seen.
 */
const rain = drops.map(({ name }, index) => {
  // Times are shares of the clip. Drop 3 falls from 0.51 to 0.96 and is back at 0.97; a fifth drop
  // would run past 1.
  const [from, to] = [index * 0.17, index * 0.17 + 0.45];
  return keys(name, {
    y: [
      [from, 0],
      [to, -52, "quadIn"],
      [to + 0.01, 0],
    ],
    opacity: [
      [0, 0],
      [from, 0],
      [from + 0.05, 255],
      [to, 0],
    ],
  });
});

/** From one step to another, in an arc. */
const leap = (name: string, from: { x: number; y: number }, to: { x: number; y: number }) =>
  keys(name, {
    x: [
      [0, from.x - to.x],
      [1, 0],
    ],
    y: [
      [0, from.y - to.y],
      [0.45, Math.max(from.y - to.y, 0) + 46, "quadOut"],
      [1, 0, "quadIn"],
    ],
  });

/** The player changes places with the one on the lowest step. */
const decline = (hero: Look): SkeletonRecipe => ({
  parts: [
    actor("second", baker, { ...steps.middle, size, mood: "glad" }),
    actor("rival", florist, { ...steps.top, size, left: "up", right: "up", mood: "glad" }),
    actor("hero", hero, { ...steps.low, size, mood: "sad" }),
    part(
      "cloud",
      raincloud,
      { x: steps.low.x, y: 100, scaleX: 0.85, scaleY: 0.85 },
      ...drops.map(({ name, x }) => part(name, drop, { x, y: -46 })),
    ),
  ],
  animations: {
    fall: clip(
      2.6,
      during(0.5, 1.1, leap("heroPlace", steps.top, steps.low)),
      during(0.6, 1.2, leap("rivalPlace", steps.low, steps.top)),
      during(1.3, 1.9, hop("rival", 20)),
      during(1.4, 1.8, pop("cloud")),
      during(
        0,
        1.2,
        keys("heroFace", {
          picture: [
            [0, faceFor(hero, "surprised", size)],
            [0.95, faceFor(hero, "sad", size)],
          ],
        }),
      ),
      ...drops.map(({ name }) => keys(name, { opacity: [[0, 0]] })),
    ),
    idle: clip(
      1.6,
      breathe("heroUpper"),
      swing("heroHead", 4),
      bob("rivalUpper", 6, 2),
      breathe("secondUpper"),
      bob("cloud", 5),
      ...rain,
    ),
  },
});

export default {
  "spine/rankZone/people": crowd(people),
  "spine/rankZone/pets": crowd(dogs),
  "spine/rankZone/champions": {
    parts: [...people, part("cup", icon("trophy", 140), { y: 6 })],
    animations: { idle: clip(2, ...cheer, pulse("cup", 0.05)) },
  },
  "spine/rankZone/like": {
    parts: [
      part("disc", picture(72, 76, standingDisc(36, 35, 34, colours.pink, 4, 5))),
      part("hand", icon("thumbs-up", 48), { y: 4 }),
    ],
    animations: { wave: clip(1, swing("hand", 16), pulse("hand", 0.22)), rest: clip(1) },
  },
  "spine/rankZone/decline_0": decline(girl),
  "spine/rankZone/decline_1": decline(boy),
} satisfies Skeletons;
