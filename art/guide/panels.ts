/*
 * Composes the story's scenes as SVG strings, mostly while the module loads; snapshot() draws on
 * request. A full-screen scene consists of a narrow sky strip, a middle whose drawing ends at y =
 * 780, and a ground at half scale. The ground takes up the grass colour and road width of the
 * middle's lower edge, so these must change together. street() makes two such scenes from entries
 * of `weathers`, while the framed vignettes are 700 by 440.
 */
import {
  at,
  box,
  circle,
  cloudPicture,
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
  shade,
  shadow,
  stroke,
  sunburst,
  times,
  turned,
  vignette,
} from "../draw/index.ts";
import { island1 } from "../islands/island1.ts";
import { drawRuin } from "../islands/ruins.ts";
import { boy, figure, type Pose } from "../people/index.ts";
import { shop, standingAt } from "./postcards.ts";

/** The opening story's pictures: the first island before the storm, in it and after it. */

const width = 700;

/** A scene that fills the screen, in parts: what lies above and below its picture is plain, and stored small. */
export interface Scenery {
  sky: Picture;
  /** Beams around the sun, at a sixth of their size. */
  light?: Picture;
  /** Ends at the lower edge of the story's middle part, which is 780 high. */
  middle: Picture;
  /** At half its size. */
  ground: Picture;
}

export const whiteCloud = cloudPicture("broad", down("#ffffff", "#ffffff", "#e6f5fe", "#b9def5"));
export const greyCloud = cloudPicture("broad", down("#e3e7ef", "#bcc5d8", "#8f9bb8", "#74819f"));

/**
 * Nothing varies sideways, so 16 units of width are enough for a strip that gets stretched. The
 * parameter hides the imported `colours` in here.
 */
const skyOf = (...colours: string[]) => picture(16, 200, box(0, 0, 16, 200, 0, { fill: down(...colours) }));

/** Grass, and a road that comes from a point far above; it is `half` as wide to each side where it enters. */
const groundOf = (grass: string, road: string, half: number) =>
  picture(
    375,
    365,
    at(
      0,
      0,
      0.5,
      box(0, 0, 750, 730, 0, { fill: down(grass, shade(grass, -0.12)) }),
      path(`M${375 - half} 0H${375 + half}L${730 + half} 730H${20 - half}Z`, { fill: road }),
    ),
    { cut: "anywhere" },
  );

/**
 * The turn sits on a group around each triangle, so the gradient turns along with the beam. Each
 * is 100 long, from the middle to the picture's edge.
 */
const beams = picture(
  200,
  200,
  circle(100, 100, 65, { fill: outwards("ffffffd0", "ffffff00") }) +
    times(12, (index) =>
      turned(100, 100, index * 30, 1, path("M100 100L89 0H111Z", { fill: down("ffffff00", "ffffff70") })),
    ),
);

/**
 * Sky and sea take any number of colours, from top to bottom. Grass needs its second one: the
 * middle's lawn ends in it and the ground begins with it.
 */
const weathers = {
  after: { sky: ["#6c7da3", "#dcdcd6"], sea: ["#8fb3c4", "#5f8fa8"], grass: ["#93a468", "#62784a"], road: "#cdbd95" },
  dawn: {
    sky: ["#3f9fe8", "#a5dcf5", "#ffe9b0", "#ffb978"],
    sea: ["#ffd9a0", "#5fb8d8"],
    grass: ["#b4e06a", "#63b044"],
    road: "#fbe6b4",
  },
};

/** What a picture of the middle part has above the highest roof is left out. */
const above = 170;

/**
 * The values are four rows of five, for red, green, blue and alpha. Without sRGB the factors would
 * apply to linear light and darken less: .82 turns 200 into 164 here, but into about 183 there.
 * street() refers to the id by name.
 */
const tint = (values: string) =>
  `<filter id="weather" color-interpolation-filters="sRGB"><feColorMatrix values="${values}"/></filter>`;

/**
 * The index must exist in the island's shops; otherwise reading `house` throws.
 */
const ruin = (index: number) =>
  drawRuin(island1.shops[index]!.house, island1.shops[index]!.ornaments, island1.weeds, 1);

/** The ruined main street, which leads from the sea to the player. */
function street(weather: keyof typeof weathers, light: string, sun = ""): Scenery {
  // The shift by 25 and -170 puts x = -25 at the left edge and y = 780 at the lower one, 610.
  // There the road runs from 140 to 560, shifted 165 to 585, which is the 375 ± 210 that
  // groundOf() starts with.
  const { sky, sea, grass, road } = weathers[weather];
  return {
    sky: skyOf(...sky),
    middle: picture(
      750,
      780 - above,
      tint(light) +
        at(
          25,
          -above,
          1,
          sun,
          box(-25, 290, 750, 160, 0, { fill: down(...sea) }),
          ripple(40, 316) + ripple(600, 312) + ripple(330, 306),
          path("M-40 780V372Q160 322 350 326T740 372V780Z", { fill: "#ffe3a3" }),
          path("M-40 780V396Q160 342 350 346T740 396V780Z", { fill: down(...grass) }),
          path("M300 440H400L560 780H140Z", { fill: road }),
          group({ filter: "url(#weather)" }, standingAt(ruin(0), 150, 474, 1.16), standingAt(ruin(2), 552, 474, 1.16)),
        ),
      { cut: "anywhere" },
    ),
    ground: groundOf(grass[1]!, road, 210),
  };
}

export const aftermath = street("after", ".82 0 0 0 0 0 .86 0 0 0 0 0 .96 0 0 0 0 0 1 0");
/**
 * The sun is painted before the sea, which hides what lies below y = 290. Its top, 252 - 78 = 174,
 * stays just under the cut at 170; a higher or larger sun would lose its top.
 */
export const dawn: Scenery = {
  ...street(
    "dawn",
    "1 0 0 0 0 0 .96 0 0 0 0 0 .88 0 0 0 0 0 1 0",
    circle(350, 252, 78, { fill: down("#fffbe0", "#ffd24a") }),
  ),
  light: beams,
};

// --- Before the journey ---

const column = (x: number) =>
  box(x - 13, -142, 26, 130, 4, { fill: down("#ffffff", "#e9e2f0") }) +
  box(x - 18, -150, 36, 12, 4, { fill: "#fff" }) +
  box(x - 18, -18, 36, 12, 4, { fill: "#d9d0e4" });
/**
 * x is the middle and y the upper edge.
 */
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

/**
 * `height` is the y of the lower edge, not a distance from `y`. The crest lies at y - 7 and the
 * sides at y + 26: lawn(330, 440) rises from 356 to 323.
 */
const lawn = (y: number, height: number) =>
  path(`M0 ${y + 26}Q350 ${y - 40} 700 ${y + 26}V${height}H0Z`, { fill: down("#a8e063", "#4fae45") });

/**
 * The lawn is 700 wide, so it is scaled by 750 / 700 to fill the width; its lower edge then falls
 * on 728 × 750 / 700 = 780. The road ends 125 to 625 across, which fits the half width of 250
 * below.
 */
export const campus: Scenery = {
  sky: skyOf("#2fa4ee", "#6fcffa", "#dff8ff"),
  light: beams,
  middle: picture(
    750,
    700,
    at(
      25,
      -80,
      1,
      at(-25, 0, 750 / 700, lawn(374, 728)),
      heap("deciduous-tree", [24, 330, 210], [682, 334, 200]),
      at(350, 430, 0.97, university),
      path("M268 446H432L600 780H100Z", { fill: "#f7e3b5" }),
    ),
    { cut: "anywhere" },
  ),
  ground: groundOf("#4fae45", "#f7e3b5", 250),
};

/**
 * The rings are 16 thick but only 15 apart, so no gap shows between them. The lawn follows them
 * and hides the lower half of the rainbow.
 */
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

/**
 * Sky and sea overlap between 232 and 250, so no seam can open. The remainders scatter the ripples
 * the same way each time: index 4 lands on x = 332, y = 418.
 */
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
  // Needs no look, as it serves only as a clip. It ends at y = 268 and trims the lawn, which
  // reaches 276.
  const inside = box(18, 18, 264, 250, 10, {});
  // Snapshots share this id, which works because their clip shape never differs.
  const id = "snapshot";
  // The wavy line and the heart stand outside the clipped group, since they belong on the paper's
  // lower margin.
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
