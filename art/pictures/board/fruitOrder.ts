import {
  box,
  circle,
  colours,
  down,
  ellipse,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { figure, pilot } from "../../people/index.ts";

const airfield =
  ellipse(200, 116, 196, 90, { fill: "#c99a55" }) +
  ellipse(200, 104, 196, 90, { fill: "#ffe3a3" }) +
  ellipse(200, 100, 180, 76, { fill: down("#a8e063", "#6cc04a") }) +
  box(44, 82, 312, 62, 30, { fill: "#7d8aa3", stroke: "#ffffff", strokeWidth: 5 }) +
  [0, 1, 2, 3, 4].map((index) => stroke(`M${78 + index * 54} 113h28`, "#ffffff", 6)).join("");

const depot =
  shadow(64, 104, 60) +
  box(16, 44, 96, 62, 10, { fill: "#fff7e3", stroke: "#ecd3a0", strokeWidth: 4 }) +
  path("M6 52Q64 -22 122 52Z", {
    fill: down("#ff9d5c", colours.red),
    stroke: "#ffffff",
    strokeWidth: 5,
    strokeLinejoin: "round",
  }) +
  place("strawberry", 46, 80, 36) +
  place("tangerine", 82, 80, 36);

const belt =
  box(0, 0, 152, 84, 0, { fill: down("#8794ad", "#66728c") }) +
  [25, 75, 125].map((x) => stroke(`M${x} 10v54`, "#a3aec4", 5)).join("") +
  box(0, 74, 152, 46, 0, { fill: down("#ffd25a", "#f0a32e") }) +
  box(0, 120, 152, 10, 0, { fill: "#c4771a" }) +
  [38, 113].map((x) => circle(x, 97, 11, { fill: "#fff7e3", stroke: "#c4771a", strokeWidth: 4 })).join("");

const hall =
  box(0, 0, 750, 1624, 0, { fill: down("#7fd6f5", "#d9f6ff") }) +
  place("cloud", 90, 240, 150) +
  place("cloud", 660, 270, 120) +
  box(0, 410, 750, 760, 0, { fill: down("#fff7e3", "#f6e3bd") }) +
  box(0, 400, 750, 20, 0, { fill: colours.orange }) +
  box(0, 1150, 750, 474, 0, { fill: down("#e9c58a", "#d3a565") }) +
  [1150, 1270, 1390, 1510].map((y) => stroke(`M0 ${y}H750`, "#c99a55", 5)).join("");

const desk =
  figure(pilot, 130, 304, 2.6, { left: "wave" }) +
  box(18, 216, 224, 74, 10, { fill: down("#c98443", "#a9672f") }) +
  box(18, 216, 224, 16, 0, { fill: "#8a4f22" }) +
  box(2, 200, 256, 22, 10, { fill: "#fff1d6" }) +
  place("airplane-departure", 130, 260, 50);

/** The fruit order and its airport. */
export default {
  "image/fruit/airfield": picture(400, 210, airfield),
  "image/fruit/depot": picture(128, 124, depot),
  "image/fruit/belt": picture(152, 130, belt),
  "image/fruit/hall": picture(750, 1624, hall, { alone: true }),
  "image/fruit/pilot": picture(260, 290, desk),
  "image/fruit/attention": picture(
    76,
    82,
    standingDisc(38, 38, 36, colours.red) + stroke("M38 20v20M38 55v1", "#ffffff", 10),
  ),
} satisfies Pictures;
