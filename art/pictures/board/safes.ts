/*
 * Draws a vault and the smaller pictures that go with it. The vault is painted from back to front:
 * a wall of 60 deposit boxes, a round door, the floor, the shelves and the treasure before them.
 * Parts that run too far are hidden by the next layer; the twelfth row of boxes, for example,
 * starts at 1068 and ends behind the floor.
 */
import {
  banner,
  box,
  circle,
  down,
  ellipse,
  group,
  heap,
  icon,
  moved,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  stroke,
  times,
} from "../../draw/index.ts";

/** The vault with the four safes, whose middle is the screen's. */

const [width, height] = [750, 1624];
/**
 * The wall ends here; the front of the shelves reaches 1128, just above it.
 */
const floor = 1130;
/**
 * Shared by door and shelves, so that both look like one metal.
 */
const [steel, light, dark] = ["#7f9be0", "#b5c7f5", "#32437f"];

/** Deposit boxes, from the ceiling down. */
const wall = times(60, (index) =>
  moved(
    13 + (index % 5) * 146,
    34 + Math.floor(index / 5) * 94,
    box(0, 4, 138, 84, 10, { fill: "#2b3b76" }) +
      box(0, 0, 138, 84, 10, { fill: down("#5871bd", "#4a61aa") }) +
      box(42, 22, 54, 12, 6, { fill: "#8299dc" }) +
      circle(69, 56, 7, { fill: "#2b3b76" }),
  ),
);

/**
 * Turns about the origin, so it has to be used inside the door's group, whose origin is the door's
 * middle. Eighteen bolts at 20 degrees close the circle. The gold lies 3 further out than the dark
 * disc, which therefore shows mostly towards the middle.
 */
const bolt = (angle: number) =>
  group(
    { transform: `rotate(${angle})` },
    circle(0, -296, 17, { fill: dark }),
    circle(0, -299, 15, { fill: "#ffd45c" }),
  );

/** The round door, half hidden by the shelves. */
const door = moved(
  width / 2,
  470,
  circle(0, 12, 352, { fill: "#1c2757", opacity: 0.5 }),
  circle(0, 0, 350, { fill: dark }),
  circle(0, -6, 344, { fill: down(light, steel) }),
  circle(0, 0, 254, { fill: dark }),
  circle(0, 4, 246, { fill: down("#5f79c4", "#8aa3e6") }),
  times(18, (index) => bolt(index * 20)),
);

/** Where the safes stand; their boards look out between them. */
const shelves =
  box(34, 476, 682, 664, 30, { fill: "#1f2b5c" }) +
  box(34, 468, 682, 660, 30, { fill: down(light, steel) }) +
  [484, 810]
    .map(
      (y) =>
        box(52, y, 646, 302, 16, { fill: down("#17204a", "#2d3d7a") }) +
        path(`M70 ${y}H680L640 ${y + 150}H110Z`, { fill: down("8fb0ff80", "8fb0ff00") }),
    )
    .join("");

/**
 * Here x and y are the upper left corner of a bar 84 wide and 30 high.
 */
const bar = (x: number, y: number) =>
  moved(
    x,
    y,
    path("M10 0H74L84 30H0Z", {
      fill: down("#ffe07a", "#ffbe2e"),
      stroke: "#b8700f",
      strokeWidth: 4,
      strokeLinejoin: "round",
    }) + stroke("M18 8H64", "#fff6cf", 5),
  );
/**
 * A pile of three, two and one. Bars lie 86 apart, each row is shifted by half of that, 43, and
 * rises by a bar's height, 30.
 */
const bars = (x: number, y: number) =>
  ellipse(x + 130, y + 92, 150, 18, { fill: "#1c2757", opacity: 0.35 }) +
  [
    bar(x, y + 60),
    bar(x + 86, y + 60),
    bar(x + 172, y + 60),
    bar(x + 43, y + 30),
    bar(x + 129, y + 30),
    bar(x + 86, y),
  ].join("");

const vault = [
  box(0, 0, width, height, 0, { fill: down("#37498c", "#4a61aa") }),
  wall,
  door,
  box(0, floor, width, height - floor, 0, { fill: down("#8fa5e4", "#5b74c0") }),
  ...[-9, -6, -3.5, -1.2, 1.2, 3.5, 6, 9].map((side) =>
    stroke(`M${375 + side * 60} ${floor}L${375 + side * 130} ${height}`, "#4f67b2", 4),
  ),
  ...[1192, 1284, 1420].map((y) => stroke(`M0 ${y}H${width}`, "#4f67b2", 4)),
  box(0, floor, width, 16, 0, { fill: dark, opacity: 0.4 }),
  ellipse(375, 1330, 420, 120, { fill: outwards("dfe9ff90", "dfe9ff00") }),
  shelves,
  bars(460, 1338),
  heap("coin", [424, 1424, 44], [330, 1452, 34, { angle: 30 }]),
  place("money-bag", 600, 1552, 120),
].join("");

/**
 * The second key is the first without colour and darker.
 */
export default {
  "image/steal/steal_key1": icon("key", 96),
  "image/steal/steal_key2": icon("key", 96, { saturate: 0, lighten: -0.25 }),
  "image/steal/caught_banner": picture(400, 128, banner(400, "grey"), { slice: [96, 50, 96, 60] }),
  "image/steal/vault": picture(width, height, vault, { alone: true }),
} satisfies Pictures;
