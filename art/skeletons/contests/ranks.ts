import { colours, icon, picture, plump, standingDisc } from "../../draw/index.ts";
import { bob, breathe, clip, part, pulse, type SkeletonRecipe, type Skeletons, swing } from "../../rig/index.ts";

/** Two onlookers on each side of a prize. */
const onlookers = (...names: string[]) =>
  names.map((name, index) =>
    part(`fan${index}`, icon(name, index % 3 ? 96 : 112, { flip: index < 2 }), {
      x: [-272, -156, 156, 272][index],
      y: -14,
    }),
  );

const cheer = [bob("fan0", 10, 2), bob("fan1", -8, 2), bob("fan2", 8, 2), bob("fan3", -10, 2)];
const crowd = (...names: string[]): SkeletonRecipe => ({
  parts: onlookers(...names),
  animations: { idle: clip(2, ...cheer) },
});

const arrowDown = picture(96, 120, plump("M34 12H62V62H84L48 108L12 62H34Z", colours.red, "#fff", 8));

export default {
  "spine/rankZone/people": crowd("man-raising-hand", "woman-dancing", "man-dancing", "woman-raising-hand"),
  "spine/rankZone/pets": crowd("dog", "dog-face", "bone", "poodle"),
  "spine/rankZone/champions": {
    parts: [
      ...onlookers("party-popper", "prince", "princess", "confetti-ball"),
      part("cup", icon("trophy", 140), { y: 6 }),
    ],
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
