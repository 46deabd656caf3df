/*
 * Draws the car park: the tall ground with its three sites, and the marks, badges, wheels and
 * icons that go with it. The ground is one string of shapes painted from back to front, from the
 * sky over the fence and the plots to the street, the road and the park. The plots are all drawn
 * by `plot` from a middle height in `plots`, and houses and plants come from the first island. The
 * wheel's dark stripe spans 30 degrees, and six copies turned by 60 leave light stripes of the
 * same width between them.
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

/**
 * Places an emoji by the height of its foot, unlike the `standing` in draw/index.ts, which draws a
 * panel. A foot at 700 and a size of 96 put the middle at 656.8 and the shadow at 696.
 */
const standing = (name: string, x: number, foot: number, size: number) =>
  shadow(x, foot - 4, size * 0.8) + place(name, x, foot - size * 0.45, size);

/**
 * The boards stand 35 apart, from 6 to 741; the last one would reach 759 and is cut off by the
 * edge at 750. The rail comes first and shows only in the gaps.
 */
const fence =
  box(0, 596, 750, 9, 0, { fill: "#f3e6cc" }) +
  Array.from({ length: 22 }, (_, index) =>
    box(6 + index * 35, 578, 18, 48, 9, { fill: down("#ffffff", "#f0dfbd") }),
  ).join("");

const { garden } = island1.ground;
/**
 * Picked by `index % 2`, so the two kinds take turns along the fence and from plot to plot.
 */
const trees = ["deciduous-tree", "evergreen-tree"];

/** The middles of the three sites. */
const plots = [692, 892, 1092];

/** The road at the right, from which every house has its drive. */
const kerb = box(644, 596, 130, 700, 0, { fill: "#fff1cf" });
/**
 * Starts 14 to the right of the kerb, which leaves that much of it visible, and runs past the
 * right edge. It has to be painted after the plots, whose drives reach in to 668, and after the
 * street: its end at 1276 covers the street's pavement, which starts at 1252, and so opens the
 * junction.
 */
const road =
  box(658, 596, 130, 680, 0, { fill: down("#a9b6ca", "#8d9bb3") }) +
  stroke("M718 620V1240", "#ffffff", 6, { strokeDasharray: "40 34", opacity: 0.9 });

/** A house with its hedge, and the drive that ends at its door. */
const plot = (y: number, index: number) =>
  path(
    `M664 ${y - 28}Q648 ${y - 6} 600 ${y - 6}H150V${y + 78}H600Q648 ${y + 78} 664 ${y + 100}Z`,
    rimmed("#d9b277", 10),
  ) +
  path(`M668 ${y - 34}Q648 ${y - 10} 600 ${y - 10}H150V${y + 70}H600Q648 ${y + 70} 668 ${y + 94}Z`, {
    ...rimmed(down("#f9e6b9", "#f2d9a2"), 8, "#fff1cf"),
  }) +
  [0, 1, 2, 3, 4, 5, 6].map((slab) => stroke(`M${232 + slab * 58} ${y - 4}V${y + 64}`, "#e6cb93", 4)).join("") +
  [300, 404, 508].map((x) => hedge(x, y - 16, 104, garden)).join("") +
  standing(trees[index % 2]!, 22, y + 8, 96) +
  standingAt(home([2, 1, 0][index]!), 118, y + 44, 0.86) +
  flowerBed(36, y + 66, 30, garden) +
  picket(170, y + 84, 96, garden);

/**
 * The roadway leaves 10 of pavement above and below. The dashes run along its middle, 1304, and
 * begin and end outside the picture.
 */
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
  [40, 250, 330, 440, 560]
    .map((x, index) => standing(trees[index % 2]!, x, 598 - (index % 3) * 6, 104 + (index % 3) * 14))
    .join("") +
  fence +
  kerb +
  plots.map(plot).join("") +
  hedge(110, 1244, 190, garden) +
  hedge(500, 1244, 230, garden) +
  street +
  road +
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

/**
 * A radius of 17 is half the height of 34, so both ends are full half circles.
 */
const badge = (colour: string) => picture(116, 36, box(1, 1, 114, 34, 17, { fill: colour }));
const mark = (colour: string) => picture(52, 56, standingDisc(26, 26, 24, colour, 3, 3));
/** A wheel of fortune, whose coloured part stands for the chance to win. */
const point = (colour: string) =>
  picture(
    38,
    38,
    circle(19, 19, 16, rimmed("#fff7e3", 4, "#ffffff")) +
      path("M19 19V3A16 16 0 0 1 33 27Z", { fill: colour }) +
      stroke("M19 19V3M19 19L33 27M19 19L5 27", "#8a6a4a", 2.5) +
      circle(19, 19, 4, { fill: "#8a6a4a" }),
  );

/**
 * The lines of `site` are open to the right, the side where the drives meet the road. The three
 * `pkPoint` pictures differ in colour alone: each has the same third of the wheel filled, from the
 * top round to 120 degrees.
 */
export default {
  "image/parking/image/ground": picture(750, 1700, ground, { alone: true }),
  "image/parking/image/grass": picture(16, 16, box(0, 0, 16, 16, 0, { fill: grass }), { slice: 4 }),
  "image/parking/image/site": picture(
    340,
    140,
    stroke("M330 46H24V114H330", "#ffffff", 8) + stroke("M42 64V96", colours.orange, 10),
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
