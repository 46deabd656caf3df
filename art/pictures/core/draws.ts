/*
 * Builds the parts of a prize wheel and of a board of lights as separate pictures, so that they
 * can be laid over each other and changed one by one. Each is a string of shapes joined in
 * painting order: shadows and dark lower edges first, highlights last. Shapes that need several
 * outlines are kept as path constants and painted repeatedly with narrower rims. The lit and unlit
 * versions of a bulb or cell share one size, so swapping them moves nothing.
 */
import {
  arc,
  box,
  circle,
  colours,
  down,
  ellipse,
  moved,
  outwards,
  type Pictures,
  paper,
  path,
  picture,
  rimmed,
  standingDisc,
  starPath,
  stroke,
} from "../../draw/index.ts";

/**
 * The stroke lies half inside and half outside the radius: radius 290 with width 54 covers 263 to
 * 317. The red ring at 336 has the same outer edge as the white one at 328, so it shows as a lower
 * edge 8 deep and ends at 653, inside the height of 656.
 */
const ring = (y: number, radius: number, colour: string, strokeWidth: number, opacity = 1) =>
  circle(320, y, radius, { fill: "none", stroke: colour, strokeWidth, opacity });

/**
 * The tip is at 40, 102. The large arc of radius 30 closes the round head above it, whose top lies
 * near y 5.
 */
const drop = "M40 102L14 50A30 30 0 1 1 66 50Z";
const foot = "M62 114H298L322 150H38Z";
/**
 * Legs and foot are both symmetrical about x 180. The legs run down to 128, past the foot's top at
 * 114, so the foot has to be painted after them to hide their ends.
 */
const legs = "M130 8H230L282 128H78Z";

/**
 * The margins of the lights board must hold the corners of its inner frame, which end at 39 + 30 =
 * 69, hence 76; the bottom takes 8 more for the dark edge. A middle of 28 by 28 is left to grow.
 */
const pictures: Pictures = {
  "image/kit/wheel_rim": picture(
    640,
    656,
    ring(328, 260, colours.brown, 16, 0.16) +
      ring(336, 298, "#b32a26", 38) +
      ring(328, 290, "#ffffff", 54) +
      ring(328, 289, down("#ff7a5e", "#ee4438"), 40) +
      ring(328, 267, down("#ffe680", "#f5a623"), 9) +
      stroke(arc(320, 328, 304, 200, 255), "#ffffff", 4, { opacity: 0.5 }),
  ),
  // White, so that each sector can be tinted; it is stretched to the wheel's size.
  "image/kit/wheel_disc": picture(
    180,
    180,
    circle(90, 90, 90, { fill: outwards("#e9d9c4", "#ffffff", "#ffffff", "#ffffff") }),
  ),
  "image/kit/wheel_light": picture(180, 180, circle(90, 90, 90, { fill: outwards("#ffffff", "#fffbd0", "#ffe53d") })),
  "image/kit/wheel_spoke": picture(
    18,
    264,
    box(6, 0, 6, 264, 3, { fill: "#ffffff" }) +
      circle(9, 14, 8, { fill: "#d0821a" }) +
      circle(9, 13, 6, { fill: "#ffe27a" }),
  ),
  "image/kit/wheel_hub": picture(
    148,
    160,
    circle(74, 82, 74, { fill: colours.brown, opacity: 0.15 }) +
      standingDisc(74, 78, 66, colours.red, 7, 6) +
      moved(0, 4, path(starPath(74, 80, 36), rimmed("#b32a26", 10))) +
      path(starPath(74, 80, 36), rimmed(down("#fff3a8", colours.yellow), 10)),
  ),
  "image/kit/wheel_pointer": picture(
    80,
    116,
    moved(0, 6, path(drop, { ...rimmed(colours.brown, 12), opacity: 0.35 })) +
      moved(0, 2, path(drop, rimmed("#ffffff", 12)), path(drop, rimmed(down("#ffe680", "#f7a21e"), 2))) +
      circle(40, 38, 14, { fill: "#ffffff" }) +
      circle(40, 38, 10, { fill: down("#ff7a5e", "#e0362d") }),
  ),
  "image/kit/wheel_stand": picture(
    360,
    170,
    ellipse(180, 154, 178, 15, { fill: colours.night, opacity: 0.2 }) +
      path(legs, rimmed("#ffffff", 14)) +
      path(legs, { fill: down("#8f1f1c", "#c9342d", "#ee4438") }) +
      path(foot, rimmed("#ffffff", 18)) +
      path(foot, rimmed(down("#ee4438", "#b32a26"), 8)) +
      [110, 180, 250].map((x) => path(starPath(x, 133, 11), rimmed(colours.yellow, 3))).join(""),
  ),
  "image/kit/bulb_on": picture(
    48,
    48,
    circle(24, 24, 24, { fill: outwards("#fff7b0ff", "#ffe95ecc", "#ffe95e00") }) +
      circle(24, 24, 10, { fill: "#ffffff" }),
  ),
  "image/kit/bulb_off": picture(
    48,
    48,
    circle(24, 25.5, 10, { fill: colours.brown, opacity: 0.35 }) +
      circle(24, 24, 9.5, { fill: down("#ffd86b", "#f5a623") }) +
      circle(21, 21, 2.6, { fill: "#ffffff", opacity: 0.8 }),
  ),

  "image/kit/lights_board": picture(
    180,
    188,
    box(0, 8, 180, 180, 52, { fill: "#5f37a6" }) +
      box(0, 0, 180, 180, 52, { fill: "#ffffff" }) +
      box(6, 6, 168, 168, 46, { fill: "#a06ff0" }) +
      box(39, 39, 102, 102, 30, { fill: "#ffd75e" }) +
      box(43, 43, 94, 94, 26, { fill: "#57309f" }),
    { slice: [76, 76, 76, 84] },
  ),
  "image/kit/lights_cell": picture(124, 126, paper(0, 0, 124, 126, 22, down("#fffdf5", "#ffefc9"), "#e8c88f")),
  "image/kit/lights_cell_lit": picture(124, 126, paper(0, 0, 124, 126, 22, outwards("#ffffff", "#ffe55e"), "#ffb02e")),
  "image/kit/lights_frame": picture(
    164,
    164,
    [28, 21, 14]
      .map((strokeWidth) => box(18, 18, 128, 128, 24, { fill: "none", stroke: "#ffe14d", strokeWidth, opacity: 0.3 }))
      .join("") +
      box(18, 18, 128, 128, 24, { fill: "none", stroke: "#ff9d1e", strokeWidth: 10 }) +
      box(18, 18, 128, 128, 24, { fill: "none", stroke: "#ffffff", strokeWidth: 5 }),
  ),
};

export default pictures;
