/*
 * Builds one wide picture of a sawmill at work, when the module loads. Small functions draw trunks
 * and stacks of planks, each placed by its left end and underside so that it rests on a given
 * height. The scene is painted from back to front: sky, hill, trees, wall, posts and roof, then
 * the work on the bench, the bench itself and the wood in front. The trunk lies left of the blade
 * and the planks right of it, so the wood seems to pass through.
 */
import {
  at,
  box,
  circle,
  down,
  ellipse,
  group,
  path,
  picture,
  place,
  rimmed,
  shade,
  starPath,
  stroke,
  times,
} from "../draw/index.ts";
import { drawRoof } from "../islands/roofs.ts";

/**
 * The base tone of a trunk's side; its gradient and grain are shaded from it.
 */
const bark = "#a5683a";
/**
 * Shared by the cut ends and the planks, so both read as the same wood.
 */
const heart = "#f6cf95";

/** A trunk that lies along; its cut end is at the right. */
const trunk = (x: number, y: number, length: number, thick: number) =>
  [
    box(x, y - thick, length, thick, thick / 2, { fill: down(shade(bark, 0.12), bark, shade(bark, -0.12)) }),
    stroke(
      `M${x + 14} ${y - thick * 0.66}h${length * 0.4}M${x + length * 0.3} ${y - thick * 0.3}h${length * 0.34}`,
      shade(bark, -0.14),
      3,
    ),
    ellipse(x + length - thick * 0.28, y - thick / 2, thick * 0.3, thick / 2, { fill: shade(heart, -0.12) }),
    ellipse(x + length - thick * 0.28, y - thick / 2, thick * 0.23, thick * 0.4, { fill: heart }),
    ellipse(x + length - thick * 0.28, y - thick / 2, thick * 0.11, thick * 0.2, {
      fill: "none",
      stroke: shade(heart, -0.16),
      strokeWidth: 2.5,
    }),
  ].join("");

/**
 * x, y is the lower left corner of the stack. Each plank is two boxes, the darker one 3 higher,
 * which shows below as its edge.
 */
const planks = (x: number, y: number, length: number, rows: number) =>
  times(rows, (row) => {
    // Rows pile up 13 apart with planks 12 high: for y 148, row 0 starts at 135 and row 1 at 122.
    const top = y - 13 * (row + 1);
    // Each second row is pushed 7 to the right, so the stack looks laid by hand.
    const left = x + (row % 2) * 7;
    return (
      box(left, top, length, 12, 3, { fill: shade(heart, -0.16) }) +
      box(left, top, length, 9, 3, { fill: down("#ffe2b0", heart) })
    );
  });

/** The blade turns in the bench, up to half of it. */
const blade = (x: number, y: number, radius: number) =>
  [
    path(starPath(x, y, radius, 22, 0.86), rimmed("#8f9fb3", 3)),
    circle(x, y, radius * 0.84, { fill: down("#f4f8fc", "#bccadb") }),
    circle(x, y, radius * 0.5, { fill: "none", stroke: "#9fb0c4", strokeWidth: 3 }),
    stroke(
      `M${x - radius * 0.55} ${y - radius * 0.4}Q${x} ${y - radius * 0.9} ${x + radius * 0.3} ${y - radius * 0.6}`,
      "#ffffff",
      5,
      {
        opacity: 0.8,
      },
    ),
    circle(x, y, radius * 0.18, { fill: "#ff8a3c" }),
  ].join("");

/**
 * Place and angle of each chip, most of them to the right of the blade. The box is centred on 0,
 * 0, so it turns about its own middle before it is moved.
 */
const chips = [
  [384, 96, 20],
  [400, 78, -30],
  [420, 98, 50],
  [436, 82, 10],
  [452, 106, -20],
  [396, 116, 70],
  [300, 88, 34],
]
  .map(([x = 0, y = 0, angle = 0]) =>
    group({ transform: `translate(${x} ${y}) rotate(${angle})` }, box(-7, -4, 14, 8, 3, { fill: "#ffd98f" })),
  )
  .join("");

/** A trunk on its way through the saw, under the mill's roof. */
export const sawmill = picture(
  580,
  220,
  [
    box(0, 0, 580, 220, 36, { fill: "#ffffff" }),
    box(6, 6, 568, 208, 31, { fill: down("#7fd4fb", "#e2f9ff") }),
    path("M6 132Q150 92 290 124T574 116V183Q574 214 543 214H37Q6 214 6 183Z", { fill: down("#b4e870", "#6cc04a") }),
    ...[
      [42, 96, 96],
      [92, 86, 118],
      [500, 88, 112],
      [544, 100, 92],
    ].map(([x = 0, y = 0, size = 0]) => place("evergreen-tree", x, y, size)),
    ellipse(300, 190, 236, 20, { fill: "#2b5a1e", opacity: 0.25 }),
    box(150, 70, 334, 90, 0, { fill: down("#a8703c", "#c98a4b") }),
    times(10, (index) => stroke(`M${166 + index * 34} 74V156`, "#8a5426", 3, { opacity: 0.5 })),
    box(148, 66, 15, 124, 6, { fill: "#8a5426" }),
    box(471, 66, 15, 124, 6, { fill: "#8a5426" }),
    at(317, 62, 0.62, drawRoof("planks", 548, 0, "#ff8a3c", "#fff2cf")),
    trunk(112, 148, 208, 44),
    planks(366, 148, 96, 2),
    blade(340, 134, 46),
    chips,
    box(96, 148, 416, 34, 9, { fill: "#5b6b80" }),
    box(96, 145, 416, 15, 7, { fill: down("#d9e3ee", "#93a4b8") }),
    times(9, (index) => circle(120 + index * 46, 170, 8.5, { fill: "#ffc53d", stroke: "#b8700f", strokeWidth: 3 })),
    stroke("M124 184V198M484 184V198", "#5b6b80", 11),
    trunk(24, 204, 96, 30),
    trunk(40, 178, 84, 28),
    planks(466, 204, 88, 4),
  ].join(""),
);
