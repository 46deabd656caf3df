import {
  at,
  box,
  circle,
  colours,
  down,
  element,
  ellipse,
  group,
  heap,
  outwards,
  type Picture,
  path,
  picture,
  place,
  rimmed,
  ripple,
  shadow,
  stroke,
  sunburst,
  times,
  vignette,
} from "../draw/index.ts";
import { island1 } from "../islands/island1.ts";
import { drawRuin } from "../islands/ruins.ts";
import { boy, figure, type Pose } from "../people/index.ts";
import { shop, standingAt } from "./postcards.ts";

/** The opening story's pictures: the first island before the storm, in it and after it. */

const width = 700;

const weathers = {
  day: { sky: ["#4fc0f5", "#d8f6ff"], sea: ["#7fe3f5", "#35aee0"], grass: ["#a8e063", "#63b944"], road: "#f7e3b5" },
  after: { sky: ["#7d8db0", "#dcdcd6"], sea: ["#8fb3c4", "#5f8fa8"], grass: ["#9fb071", "#6d8450"], road: "#d8c9a0" },
  dawn: {
    sky: ["#62c0f2", "#ffe9b0", "#ffb978"],
    sea: ["#ffd9a0", "#5fb8d8"],
    grass: ["#b4e06a", "#63b044"],
    road: "#fbe6b4",
  },
};
type Weather = keyof typeof weathers;

/** The main street, which leads from the sea to the player. */
function street(weather: Weather, height: number, ...things: string[]): Picture {
  const { sky, sea, grass, road } = weathers[weather];
  return vignette(
    width,
    height,
    box(0, 0, width, 330, 0, { fill: down(...sky) }),
    weather === "dawn" ? sunburst(350, 250, 250) + circle(350, 250, 70, { fill: down("#fffbe0", "#ffd24a") }) : "",
    weather === "day" ? sunburst(560, 90, 150) + heap("cloud", [110, 90, 130], [420, 120, 90]) : "",
    box(0, 290, width, height, 0, { fill: down(...sea) }),
    ripple(40, 316) + ripple(600, 312) + ripple(330, 306),
    path(`M-40 ${height}V372Q160 322 350 326T740 372V${height}Z`, { fill: "#ffe3a3" }),
    path(`M-40 ${height}V396Q160 342 350 346T740 396V${height}Z`, { fill: down(...grass) }),
    path(`M300 440H400L560 ${height}H140Z`, { fill: road }),
    ...things,
  );
}

const dusk = (height: number, colour: string, opacity: number) =>
  box(0, 0, width, height, 0, { fill: colour, opacity });

const ruin = (index: number) =>
  drawRuin(island1.shops[index]!.house, island1.shops[index]!.ornaments, island1.weeds, 1);
const ruins = [standingAt(ruin(0), 160, 474, 1.12), standingAt(ruin(2), 544, 474, 1.12)];

export const aftermath = street(
  "after",
  780,
  place("cloud", 150, 110, 210, { saturate: 0.3, lighten: -0.12 }),
  place("cloud", 540, 96, 240, { saturate: 0.3, lighten: -0.12 }),
  ...ruins,
  dusk(780, "#4a5878", 0.14),
  ellipse(350, 735, 210, 22, { fill: "#b4cbd8", opacity: 0.75 }),
);
export const dawn = street("dawn", 780, ...ruins, dusk(780, "#ff9a4a", 0.1));

// --- Before the journey ---

const column = (x: number) =>
  box(x - 13, -142, 26, 130, 4, { fill: down("#ffffff", "#e9e2f0") }) +
  box(x - 18, -150, 36, 12, 4, { fill: "#fff" }) +
  box(x - 18, -18, 36, 12, 4, { fill: "#d9d0e4" });
const window = (x: number, y: number) =>
  box(x - 20, y, 40, 54, 18, { fill: "#fff" }) + box(x - 14, y + 6, 28, 44, 13, { fill: down("#8fdcff", "#4fb4f5") });

/** A hall with a clock, its foot at 0, 0. */
const university = [
  shadow(0, 4, 620, 40),
  box(-290, -170, 580, 170, 8, { fill: down("#f2a07c", "#de7c5e") }),
  box(-300, -188, 600, 24, 8, { fill: "#5c7fd0" }),
  ...[-252, -192, 192, 252].map((x) => window(x, -134)),
  box(-40, -296, 80, 90, 8, { fill: down("#f2a07c", "#e58a68") }),
  path("M-56 -290L0 -350L56 -290Z", rimmed(down("#7f9fe8", "#5c7fd0"), 8, "#5c7fd0")),
  circle(0, -252, 27, { fill: "#ffffff", stroke: "#ffd23d", strokeWidth: 7 }),
  stroke("M0 -266V-252L10 -246", colours.brown, 5),
  path("M-142 -158L0 -216L142 -158Z", rimmed(down("#ffffff", "#efe8f6"), 10, "#ffffff")),
  box(-130, -150, 260, 150, 0, { fill: "#c9694e" }),
  box(-28, -94, 56, 94, 26, { fill: down("#8a5a3a", "#6b4029") }),
  ...[-112, -58, 58, 112].map(column),
  box(-150, -8, 300, 12, 5, { fill: "#f3ecfa" }),
  box(-166, 4, 332, 12, 5, { fill: "#ded5ea" }),
].join("");

const lawn = (y: number, height: number) =>
  path(`M0 ${y + 26}Q350 ${y - 40} 700 ${y + 26}V${height}H0Z`, { fill: down("#a8e063", "#4fae45") });

export const campus = vignette(
  width,
  780,
  box(0, 0, width, 780, 0, { fill: down("#4fc0f5", "#d8f6ff") }),
  sunburst(350, 220, 260),
  heap("cloud", [110, 110, 150], [600, 150, 120]),
  lawn(400, 780),
  heap("deciduous-tree", [44, 330, 190], [662, 334, 180]),
  at(350, 430, 1, university),
  path("M268 446H432L600 780H100Z", { fill: "#f7e3b5" }),
);

export const freedom = vignette(
  width,
  440,
  box(0, 0, width, 440, 0, { fill: down("#6fcaf8", "#fff1cf") }),
  ...["#ff6b6b", "#ffa94d", "#ffe066", "#69db7c", "#4dabf7", "#9775fa"].map((colour, index) =>
    circle(530, 350, 200 - index * 15, { fill: "none", stroke: colour, strokeWidth: 16, opacity: 0.75 }),
  ),
  heap("cloud", [90, 90, 130], [640, 110, 90]),
  lawn(330, 440),
  path("M250 440Q330 380 480 334L500 334Q420 390 430 440Z", { fill: "#f7e3b5" }),
  heap("tulip", [560, 372, 60], [60, 390, 54]),
  place("sunflower", 630, 366, 80),
);

export const voyage = vignette(
  width,
  440,
  box(0, 0, width, 250, 0, { fill: down("#4fc0f5", "#d8f6ff") }),
  sunburst(90, 80, 130),
  place("sun", 90, 84, 110),
  place("cloud", 330, 70, 110),
  box(0, 232, width, 210, 0, { fill: down("#7fe3f5", "#1f8fd0") }),
  ellipse(560, 256, 176, 34, { fill: "#ffe3a3" }),
  ellipse(560, 246, 158, 28, { fill: "#8ed45a" }),
  heap("palm-tree", [446, 196, 90], [680, 200, 80, { flip: true }]),
  standingAt(shop(0), 520, 250, 0.4) + standingAt(shop(2), 618, 256, 0.36),
  times(9, (index) => ripple(20 + ((index * 233) % 620), 290 + ((index * 67) % 140))),
);

/** A holiday snapshot: a shop of the town, and the traveller before it. */
export function snapshot(index: number, pose: Pose, x: number, sky: string): Picture {
  const inside = box(18, 18, 264, 250, 10, {});
  const id = "snapshot";
  return picture(
    300,
    340,
    box(0, 0, 300, 340, 18, { fill: "#fffdf5" }) +
      element("clipPath", { id }, inside) +
      group(
        { clipPath: `url(#${id})` },
        box(18, 18, 264, 250, 0, { fill: down(sky, "#fff6dc") }),
        circle(150, 120, 130, { fill: outwards("#ffffffc0", "#ffffff00") }),
        box(18, 196, 264, 80, 0, { fill: down("#a8e063", "#6cc04a") }),
        standingAt(shop(index), 150, 214, 0.82),
        figure(boy, x, 262, 1.15, pose),
      ) +
      stroke("M40 304q16 -14 32 0t32 0t32 0t32 0", "#c9aa7c", 5) +
      place("red-heart", 252, 304, 42),
  );
}
