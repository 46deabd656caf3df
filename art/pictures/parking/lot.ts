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
  rimmed,
  shadow,
  standingDisc,
  starPath,
  stroke,
  text,
  turned,
} from "../../draw/index.ts";
import { standingAt } from "../../guide/postcards.ts";
import { flowerBed, hedge, picket, seat } from "../../islands/garden.ts";
import { drawHouse } from "../../islands/houses.ts";
import { island1 } from "../../islands/island1.ts";

const grass = "#8fd45a";

/** A house of the first island without its shop. */
const home = (index: number) => drawHouse(island1.shops[index]!.house, 1);

const standing = (name: string, x: number, foot: number, size: number) =>
  shadow(x, foot - 4, size * 0.8) + place(name, x, foot - size * 0.45, size);

const fence =
  box(0, 596, 750, 9, 0, { fill: "#f3e6cc" }) +
  Array.from({ length: 22 }, (_, index) =>
    box(6 + index * 35, 578, 18, 48, 9, { fill: down("#ffffff", "#f0dfbd") }),
  ).join("");

const { garden } = island1.ground;

/** The heights of the three sites. */
const lanes = [768, 938, 1108];

/** A drive across the garden, on which one site lies. */
const lane = (y: number) =>
  box(-20, y - 62, 790, 138, 0, { fill: "#d9b277" }) +
  box(-20, y - 62, 790, 130, 0, { fill: "#fff1cf" }) +
  box(-20, y - 55, 790, 116, 0, { fill: down("#f9e6b9", "#f2d9a2") }) +
  stroke(`M-10 ${y + 3}H770`, "#ffffff", 7, { strokeDasharray: "34 30", opacity: 0.85 });

/** What grows between two drives; the cars' signs hang over it at the sites. */
const borders = [
  hedge(620, 852, 190, garden),
  flowerBed(470, 858, 30, garden),
  hedge(120, 1022, 190, garden),
  flowerBed(264, 1028, 30, garden),
  hedge(640, 1022, 150, garden),
];

const street =
  box(0, 1252, 750, 104, 0, { fill: "#fff1cf" }) +
  box(0, 1262, 750, 84, 0, { fill: down("#8d9bb3", "#a3b0c4") }) +
  stroke("M-10 1304H770", "#ffffff", 6, { strokeDasharray: "44 36", opacity: 0.9 });

/** On short screens the buttons lie over it. */
const park =
  standing("deciduous-tree", 70, 1462, 130) +
  standing("evergreen-tree", 166, 1452, 92) +
  flowerBed(272, 1440, 44, garden) +
  seat(382, 1442) +
  flowerBed(492, 1440, 44, garden) +
  standing("deciduous-tree", 690, 1462, 120) +
  hedge(592, 1446, 90, garden) +
  ellipse(375, 1700, 620, 220, { fill: "#5fb441" });

/** Its middle is the middle of the screen; short screens cut off sky and street. */
const ground =
  box(0, 0, 750, 600, 0, { fill: down("#58c4f0", "#c9f3ff") }) +
  place("cloud", 110, 120, 170, { opacity: 0.9 }) +
  place("cloud", 440, 90, 150, { opacity: 0.9 }) +
  ellipse(120, 580, 330, 130, { fill: "#b7e783" }) +
  ellipse(620, 590, 340, 160, { fill: "#a8e063" }) +
  box(0, 560, 750, 1140, 0, { fill: down("#a8e063", "#6cc04a") }) +
  [2, 1, 0].map((shop, index) => standingAt(home(shop), 236 + index * 172, 584, 0.62)).join("") +
  standing("deciduous-tree", 60, 600, 130) +
  standing("evergreen-tree", 160, 594, 96) +
  standing("deciduous-tree", 700, 600, 116) +
  fence +
  lanes.map(lane).join("") +
  borders.join("") +
  shadow(676, 776, 80, 22) +
  place("fuel-pump", 676, 726, 112) +
  shadow(664, 1136, 90, 20) +
  place("construction", 664, 1096, 92) +
  picket(110, 1232, 180, garden) +
  hedge(380, 1228, 200, garden) +
  picket(650, 1232, 180, garden) +
  street +
  park;

/** The ground of the duel's wheel: twelve stripes in two shades. */
const wheel = (light: string, dark: string) =>
  picture(
    536,
    536,
    circle(268, 268, 268, { fill: light }) +
      Array.from({ length: 6 }, (_, index) =>
        turned(268, 268, index * 60, 1, path("M268 268L268 0A268 268 0 0 1 402 35.9Z", { fill: dark })),
      ).join("") +
      circle(268, 268, 268, { fill: "none", stroke: "#ffffff", strokeWidth: 8, opacity: 0.35 }),
  );

const badge = (colour: string) => picture(116, 36, box(1, 1, 114, 34, 17, { fill: colour }));
const mark = (colour: string) => picture(52, 56, standingDisc(26, 26, 24, colour, 3, 3));
const point = (colour: string) => picture(30, 30, circle(15, 15, 12, rimmed(colour, 4, "#ffffff")));

export default {
  "image/parking/image/ground": picture(750, 1700, ground, { alone: true }),
  "image/parking/image/grass": picture(16, 16, box(0, 0, 16, 16, 0, { fill: grass }), { slice: 4 }),
  "image/parking/image/site": picture(
    340,
    140,
    path("M44 12H330L296 128H10Z", rimmed("#e8c78d", 7, "#ffffff")) + stroke("M52 36L36 104", colours.orange, 10),
  ),
  "image/parking/image/free": picture(
    84,
    92,
    standingDisc(42, 42, 40, colours.blue, 5, 6) + text("P", 43, 59, { size: 52, fill: "#ffffff" }),
  ),
  "image/parking/image/points": picture(
    84,
    90,
    standingDisc(42, 42, 40, colours.yellow, 5, 5) +
      text("P", 43, 59, { size: 50, fill: "#ffffff", outline: "#d0821a" }),
  ),
  "image/parking/image/ticket": picture(
    70,
    84,
    box(6, 6, 58, 72, 8, rimmed("#fff8c9", 4, "#f5a623")) +
      stroke("M18 56H52M18 66H40", "#c99a55", 4) +
      circle(35, 30, 14, { fill: colours.red }) +
      stroke("M28 30H42", "#ffffff", 6),
  ),
  "image/parking/image/versus": picture(
    150,
    150,
    path(starPath(75, 75, 68, 10, 0.72), rimmed(down("#ffe680", colours.orange), 6, "#ffffff")) +
      text("VS", 75, 94, { size: 56, fill: "#ffffff", outline: "#c22f2a" }),
  ),
  "image/parking/image/lvUpBlue": badge(colours.blue),
  "image/parking/image/lvUpGreen": badge(colours.green),
  "image/parking/image/lvUpRed": badge(colours.red),
  "image/parking/image/markTake": mark(colours.green),
  "image/parking/image/markPark": mark(colours.blue),
  "image/parking/image/pkPoint1": point("#99ff02"),
  "image/parking/image/pkPoint2": point("#ffe389"),
  "image/parking/image/pkPoint3": point("#90bafa"),
  "image/parking/image/wheel_won": wheel("#a4ea7c", "#7ed957"),
  "image/parking/image/wheel_missed": wheel("#fff1d0", "#ffdf9e"),
  "image/parking/image/barrier": icon("construction", 72),
  "image/parking/image/clock": icon("alarm-clock", 36),
  "image/parking/image/garage": icon("automobile", 64),
  "image/parking/image/gift": icon("wrapped-gift", 92),
  "image/parking/image/giftPack": icon("shopping-bags", 64),
  "image/parking/image/help": icon("red-question-mark", 64),
  "image/parking/image/home": icon("house", 64),
  "image/parking/image/message": icon("envelope", 64),
  "image/parking/image/rain": icon("cloud-with-rain", 110),
  "image/parking/image/shield": icon("shield", 60),
} satisfies Pictures;
