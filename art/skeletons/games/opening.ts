/*
 * Lets three townspeople and four balloons rise into view, sets off two party poppers and then
 * keeps the group gently moving. Entrances are staggered by index. An actor enters through the
 * part with "Place" in its name, hops under its plain name and breathes through "Upper", so these
 * movements act on different parts of the figure.
 */
import { colours, down, ellipse, icon, type Picture, path, picture, rimmed, shade, stroke } from "../../draw/index.ts";
import { actor, boy, florist, girl } from "../../people/index.ts";
import { bob, breathe, clip, come, during, hop, part, pieces, pop, type Skeletons, swing } from "../../rig/index.ts";

/** Townspeople and balloons that come up from behind a ribbon, whose middle is the origin. */

/** The string's end is its joint. */
const balloon = (colour: string): Picture =>
  picture(
    120,
    260,
    stroke("M60 136Q48 180 62 206T58 256", "#ffffff", 3.5) +
      path("M60 124l-10 17h20Z", rimmed(shade(colour, -0.1), 4, "#ffffff")) +
      ellipse(60, 66, 50, 60, rimmed(down(shade(colour, 0.1), colour, shade(colour, -0.08)), 5, "#ffffff")) +
      ellipse(42, 42, 9, 16, { fill: "#ffffff", opacity: 0.65, transform: "rotate(24 42 42)" }),
  );

/**
 * Mirrored pairs: each x and angle returns with the opposite sign. The names count from balloon0,
 * and "idle" relies on there being four.
 */
const balloons = [
  { x: -205, angle: 26, colour: colours.yellow },
  { x: 205, angle: -26, colour: colours.purple },
  { x: -190, angle: 9, colour: colours.blue },
  { x: 190, angle: -9, colour: colours.pink },
].map((balloon, index) => ({ ...balloon, name: `balloon${index}` }));

/**
 * The "as const" keeps "up" and "glad" as exact values instead of plain strings, so they still fit
 * the options of actor after the spread.
 */
const cheering = { left: "up", right: "up", mood: "glad" } as const;
/**
 * This order decides who comes first, and the names must match the actors below. The girl, at
 * index 2, arrives at 0.56, hops from 0.71 and lands at 1.2, exactly the end of the clip; a fourth
 * person would overrun it.
 */
const people = ["florist", "boy", "girl"];

export default {
  "spine/slingshot/opening": {
    parts: [
      ...balloons.map(({ name, x, angle, colour }) =>
        part(name, balloon(colour), { x, y: 10, angle, anchor: [0.5, 0] }),
      ),
      actor("florist", florist, { x: -116, y: 34, size: 2.1, ...cheering }),
      actor("girl", girl, { x: 116, y: 34, size: 2, ...cheering }),
      actor("boy", boy, { y: 38, size: 2.5, ...cheering }),
      part("popperL", icon("party-popper", 110, { flip: true }), { x: -178, y: 88 }),
      part("popperR", icon("party-popper", 110), { x: 178, y: 88 }),
    ],
    animations: {
      open: clip(
        1.2,
        ...balloons.map(({ name }, index) =>
          during(0.05 * index, 0.5 + 0.05 * index, come(name, { y: -160, scale: 0.4 })),
        ),
        ...people.map((name, index) => during(0.08 * index, 0.4 + 0.08 * index, come(`${name}Place`, { y: -230 }))),
        during(0.35, 0.6, pop("popperL"), pop("popperR")),
        ...people.map((name, index) => during(0.55 + 0.08 * index, 1.04 + 0.08 * index, hop(name, 34))),
      ),
      idle: clip(
        1.6,
        ...pieces(4, (index) => swing(`balloon${index}`, index % 2 ? 3 : -3)),
        ...people.map((name) => breathe(`${name}Upper`)),
        bob("popperL", 6),
        bob("popperR", 6),
      ),
    },
  },
} satisfies Skeletons;
