/*
 * Draws the backdrops and small parts for three places: the details of a pet, the pairing house
 * with its curtain, and the backgrounds of chat messages. The larger scenes are built first as
 * constants and the small pieces directly in the export. Everything is layered from back to front
 * on fixed measures, so moving one shape usually means moving those that rest on it.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  sign,
  standingDisc,
  stroke,
} from "../../draw/index.ts";

/** Its lower edge stays on the screen; a short screen cuts the sky. */
const meadow = picture(
  750,
  1100,
  box(0, 0, 750, 1100, 0, { fill: down("#7fd4f5", "#e9fbff") }) +
    place("cloud", 130, 420, 170) +
    place("cloud", 610, 300, 130) +
    place("cloud", 560, 620, 150) +
    place("balloon", 110, 655, 70) +
    ellipse(120, 900, 330, 130, { fill: "#b9e884" }) +
    ellipse(660, 900, 300, 110, { fill: "#c6ee96" }) +
    box(0, 870, 750, 230, 0, { fill: down("#a8e063", "#6cc04a") }) +
    place("tulip", 190, 930, 44) +
    place("blossom", 570, 920, 40),
  { alone: true },
);

/**
 * The roof is one line drawn twice, 62 wide in white and then 48 in pink, which leaves a white rim
 * of 7 on each side; both must keep the same points. The door's arch is a half circle of radius 70
 * between x 140 and 280, centred under the ridge at 210.
 */
const house = picture(
  420,
  400,
  shadow(210, 376, 400, 44, "#3c7a2d") +
    path("M60 170L210 50L360 170V356Q360 380 336 380H84Q60 380 60 356Z", { fill: down("#fff7e3", "#f6d9a8") }) +
    stroke("M34 186L210 42L386 186", "#fff", 62) +
    stroke("M34 186L210 42L386 186", colours.pink, 48) +
    path("M140 380V290A70 70 0 0 1 280 290V380Z", { fill: "#7a3d10", stroke: "#e0a565", strokeWidth: 10 }) +
    place("red-heart", 210, 158, 76) +
    place("tulip", 88, 350, 60) +
    place("tulip", 332, 350, 60),
);

/**
 * The cloth hangs straight on the left and is gathered on the right. Its yellow band starts at x
 * -10, so the rounded left end falls outside the picture and the band seems to come from behind
 * the edge.
 */
const curtain = picture(
  110,
  400,
  path("M0 0H108Q100 170 30 250Q70 320 64 400H0Z", { fill: down("#ff8fb5", "#e0608f") }) +
    stroke("M36 0Q36 160 14 246M72 0Q68 160 24 246", "#ffc2d8", 5) +
    box(-10, 238, 52, 22, 11, { fill: colours.yellow }),
  { cut: "anywhere" },
);

/**
 * The piece of the bar has corners of 4 and a slice of 5, so the rounding lies wholly within the
 * border. The three chat backgrounds differ only in their fill and can stand in for each other.
 */
export default {
  "image/pets/details/meadow": meadow,
  "image/pets/details/next": picture(
    76,
    82,
    standingDisc(38, 38, 36, colours.orange) + sign("M32 22L48 38L32 54", 7, "#c4551a"),
  ),
  "image/pets/details/disc": picture(72, 72, circle(36, 36, 34, { fill: "#fff", stroke: "#ecd3a0", strokeWidth: 4 })),
  /** A piece of the bar that shows what an attribute is made of; the game tints it. */
  "image/pets/details/part": picture(16, 16, box(0, 0, 16, 16, 4, { fill: "#fff" }), { slice: 5 }),
  "image/pets/details/rename": icon("pencil", 48),
  "image/pets/details/arrow": picture(48, 40, path("M2 13H24V2L46 20L24 38V27H2Z", { fill: colours.green })),
  "image/pets/pairing/house": house,
  "image/pets/pairing/curtain": curtain,
  "image/chat/ui/chat_bg_qua": picture(120, 120, box(0, 0, 120, 120, 24, { fill: "#fff" })),
  "image/chat/ui/chat_bg_ssr": picture(120, 120, box(0, 0, 120, 120, 24, { fill: down("#ffe98f", "#ffb83c") })),
  "image/chat/ui/chat_bg_ur": picture(120, 120, box(0, 0, 120, 120, 24, { fill: down("#ff9ec4", "#8fd4ff") })),
} satisfies Pictures;
