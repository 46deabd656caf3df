/*
 * Draws the boss's items as square pictures of one size, so that they can be exchanged for each
 * other, and a round glow of any size and colour. Each item is a stack of shapes in the
 * coordinates of its 96 by 96 square.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  outwards,
  type Picture,
  path,
  picture,
  place,
  starPath,
  stroke,
} from "../draw/index.ts";

/**
 * The parts are painted in the order given, so a later one covers an earlier one.
 */
const thing = (...parts: string[]) => picture(96, 96, parts.join(""));

/**
 * The sticks are 21 wide and 22 apart, which leaves a gap of 1. Together they span 16 to 81, and
 * the strap of the time bomb sticks out by 3 on both sides.
 */
const dynamite = [16, 38, 60].map(
  (x) =>
    box(x, 16, 21, 72, 9, { fill: down("#ff7a66", "#d6362b"), stroke: "#8f1f18", strokeWidth: 2 }) +
    stroke(`M${x + 6} 24V34`, "#fff", 3, { opacity: 0.6 }),
);

/** The items of the boss's ring, by kind. */
export const bossItems = {
  bomb: thing(place("bomb", 48, 48, 92)),
  fireBomb: thing(
    place("fire", 48, 40, 82),
    circle(48, 66, 26, { fill: down("#e8523a", "#8f1f18"), stroke: "#6b1510", strokeWidth: 3 }),
    ellipse(39, 56, 8, 5, { fill: "#fff", opacity: 0.55 }),
  ),
  timeBomb: thing(
    stroke("M48 18Q50 4 66 7", "#5b4636", 4),
    ...dynamite,
    box(13, 46, 71, 14, 4, { fill: "#4a3a30" }),
    circle(48, 54, 21, { fill: "#fff", stroke: colours.yellow, strokeWidth: 5 }),
    stroke("M48 42V54L57 59", colours.brown, 4),
  ),
  hammer: thing(place("hammer", 48, 48, 88)),
  doublePotion: thing(
    path("M39 14H57V34A29 29 0 1 1 39 34Z", { fill: "#eefbff", stroke: "#7146bd", strokeWidth: 4 }),
    path("M25 56H71A23.5 23.5 0 1 1 25 56Z", { fill: down("#ff86e0", "#a04be8") }),
    box(35, 4, 26, 14, 5, { fill: "#c98a4b", stroke: "#8a5a2b", strokeWidth: 2 }),
    path(starPath(50, 69, 11, 4, 0.4), { fill: "#fff" }),
  ),
  fireBox: thing(
    ...[28, 68, 48].map((x) => circle(x, x === 48 ? 30 : 38, 16, { fill: down("#7d8598", "#2e3342") })),
    box(8, 42, 80, 46, 8, { fill: down("#d9a05b", "#a86a2f"), stroke: "#6f4018", strokeWidth: 3 }),
    stroke("M12 55H84M12 76H84", "#8a5324", 2),
    place("fire", 48, 64, 36),
  ),
  spirit: thing(
    circle(48, 48, 40, { fill: down("#8ff0a4", "#1faa6b"), stroke: "#fff", strokeWidth: 6 }),
    place("high-voltage", 48, 48, 62),
  ),
} satisfies Record<string, Picture>;

/**
 * The colour must have six hex digits, as two more are appended for its opacity.
 */
export const glow = (side: number, colour: string) =>
  picture(side, side, circle(side / 2, side / 2, side / 2, { fill: outwards(`${colour}ff`, `${colour}00`) }));
