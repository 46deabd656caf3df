import { colours, icon, picture, plump, standingDisc } from "../../draw/index.ts";
import { actor, baker, boy, florist, girl } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";
import {
  bob,
  breathe,
  clip,
  type PartRecipe,
  part,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  swing,
} from "../../rig/index.ts";

/** Two onlookers on each side of a prize. */
const places = [-272, -156, 156, 272];

const people = [boy, florist, baker, girl].map((look, index) =>
  actor(`fan${index}`, look, { x: places[index]!, y: -62, size: 1.25, left: "up", right: "up", mood: "glad" }),
);

const dogs = Object.values(breeds)
  .slice(0, places.length)
  .map((breed, index) =>
    part(`fan${index}`, picture(124, 124, dog(breed, 62, 62, 124, index < 2)), { x: places[index], y: -6 }),
  );

const cheer = [bob("fan0", 10, 2), bob("fan1", -8, 2), bob("fan2", 8, 2), bob("fan3", -10, 2)];
const crowd = (parts: PartRecipe[]): SkeletonRecipe => ({ parts, animations: { idle: clip(2, ...cheer) } });

const arrowDown = picture(96, 120, plump("M34 12H62V62H84L48 108L12 62H34Z", colours.red, "#fff", 8));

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
  "spine/rankZone/decline": {
    parts: [part("cup", icon("trophy", 170), { x: -50 }), part("arrow", arrowDown, { x: 100, y: -10 })],
    animations: { idle: clip(1.6, breathe("cup"), bob("arrow", -18, 2)) },
  },
} satisfies Skeletons;
