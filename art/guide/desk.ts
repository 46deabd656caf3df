/*
 * Paints one full-screen picture from back to front: planks with seams and grain, the tilted
 * chart, then the souvenirs with their shadows, and a last layer across everything. The helpers
 * return SVG strings, so the order in the list alone decides what covers what.
 */
import {
  box,
  down,
  ellipse,
  group,
  moved,
  path,
  picture,
  place,
  shadow,
  stroke,
  times,
  turned,
} from "../draw/index.ts";

/** The traveller's desk, on which the opening story lays its photos: planks, a sea chart and some souvenirs. */

const planks = ["#d39a62", "#c98e56", "#d8a26b", "#cb925b", "#d59d66"];

/**
 * The green lies slightly above the centre, which leaves twice as much sand below it as above:
 * 0.24 of `size` against 0.12.
 */
const island = (x: number, y: number, size: number) =>
  ellipse(x, y, size * 1.25, size * 0.82, { fill: "#ffffff", opacity: 0.5 }) +
  ellipse(x, y, size, size * 0.6, { fill: "#f3dca6" }) +
  ellipse(x, y - size * 0.06, size * 0.78, size * 0.42, { fill: "#b5d98a" });

/**
 * Turns around 375, 812, the middle of the desk. The route is drawn after the islands because it
 * starts on one and ends by the cross on another.
 */
const chart = turned(
  375,
  812,
  -3,
  1,
  box(34, 196, 690, 1240, 14, { fill: "#5d3413", opacity: 0.25 }),
  box(28, 186, 690, 1240, 14, { fill: "#f6ecd2" }),
  box(48, 206, 650, 1200, 8, { fill: down("#c4e6ee", "#a9d8e6") }),
  group(
    { opacity: 0.55 },
    ...[1, 2, 3].map((column) => stroke(`M${48 + column * 162} 206V1406`, "#ffffff", 3)),
    ...[1, 2, 3, 4, 5, 6].map((row) => stroke(`M48 ${206 + row * 171}H698`, "#ffffff", 3)),
  ),
  island(150, 1290, 70),
  island(610, 700, 62),
  island(130, 760, 48),
  island(590, 280, 58),
  stroke("M170 1250Q420 1180 380 980T480 620T560 330", "#e8695a", 7, { strokeDasharray: "4 20" }),
  stroke("M540 290l34 34M574 290l-34 34", "#e8483a", 9),
);

/**
 * Only the icon gets the angle; its shadow stays level.
 */
const thing = (name: string, x: number, y: number, size: number, angle = 0) =>
  shadow(x + 6, y + size * 0.4, size * 0.86, size * 0.22, "#4a2a10") + place(name, x, y, size, { angle });

export const desk = picture(
  750,
  1624,
  [
    ...planks.map((colour, index) => box(index * 150, 0, 150, 1624, 0, { fill: colour })),
    times(5, (index) => stroke(`M${index * 150} 0V1624`, "#9c6433", 5)),
    times(14, (index) => {
      // Scatters the grain without randomness, so each build gives the same desk. A streak starts
      // 40 to 109 into its 150 wide plank, clear of the seams: index 5 gives x = 835 % 750 = 85
      // and y = 2155 % 1560 = 595.
      const [x, y] = [(index * 150 + 40 + ((index * 37) % 70)) % 750, (index * 431) % 1560];
      return stroke(`M${x} ${y}q10 70 0 150`, "#a96f3d", 4, { opacity: 0.45 });
    }),
    chart,
    thing("compass", 92, 226, 130, -12),
    thing("admission-tickets", 650, 1400, 130, 14),
    thing("spiral-shell", 96, 1404, 96),
    thing("sunglasses", 300, 84, 130, -8),
    thing("fountain-pen", 190, 1552, 120),
    moved(0, 0, path("M0 0H750V1624H0Z", { fill: down("3a1c0a55", "3a1c0a00", "3a1c0a00", "3a1c0a55") })),
  ].join(""),
  { alone: true },
);
