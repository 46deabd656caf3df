/*
 * Draws what the gift offers need: grounds for their steps, a stage for each of three days, the
 * sea route with its islets, and small marks such as the lock, the strike and the arrows. Colour
 * pairs and short lists feed small functions that each return a finished picture. The ready stages
 * from the shop are spread into the same export.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  shade,
  standingDisc,
  starPath,
  stroke,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";
import { type StageColour, stage, stages } from "../../shop/stages.ts";

const { blue, green, orange, purple, yellow, red } = colours;

/** The ground of a gift's step: light, so that its prizes and its button stand out. */
const step = ([fill, edge]: readonly [string, string]) =>
  picture(120, 120, paper(0, 0, 120, 120, 28, fill, edge), { slice: 40 });

/**
 * Pairs of fill and edge, as `step` takes them. `Object.values` hands them on in the order written
 * here, which numbers the coolGift backgrounds: moving an entry gives its colours to another
 * number.
 */
const lights = {
  yellow: ["#fff3cf", "#ffc466"],
  green: ["#f1fbe2", "#a9d97e"],
  blue: ["#e8f7fe", "#93cdf3"],
  purple: ["#f3ecfe", "#c5a8f5"],
  red: ["#ffece6", "#ff9f8f"],
} as const;

/**
 * The emblem comes after its shadow but before the other things, so these overlap it. The list
 * names the stage's colour, the large things at the left and right, and a small one that is drawn
 * twice higher up. On the first day that is wood, a die and two gems.
 */
const day = ([colour, left, right, small]: [StageColour, string, string, string], emblem: string) =>
  stage(
    colour,
    320,
    ellipse(270, 286, 210, 20, { fill: colours.brown, opacity: 0.16 }),
    emblem,
    place(left, 112, 232, 124),
    place(right, 428, 236, 116),
    place(small, 92, 96, 56),
    place(small, 462, 120, 46),
  );

/**
 * The `!` is a promise to the type checker alone. If the breed left the table, `dog` would be
 * handed undefined.
 */
const shiba = breeds[10020]!;

/**
 * Each pair is the left end of a ripple 40 long, one crest and one trough. Their heights keep
 * clear of the straight runs of the route at 140, 346 and 552.
 */
const waves = [
  [60, 228],
  [270, 236],
  [40, 440],
  [330, 440],
  [520, 36],
  [190, 30],
  [60, 634],
  [400, 632],
]
  .map(([x, y]) => stroke(`M${x} ${y}q10 -10 20 0t20 0`, "#ffffff", 4, { opacity: 0.45 }))
  .join("");

/** The route passes the places of the seven-day gift's slots and ends at a palm island. */
const sea = picture(
  580,
  660,
  box(0, 0, 580, 660, 30, { fill: down("#7fe3f5", "#2aa9dd") }) +
    waves +
    stroke("M114 140H466C580 140 580 346 466 346H114C0 346 0 552 114 552H440", "#ffffff", 7, {
      "stroke-dasharray": "2 18",
    }) +
    place("desert-island", 470, 530, 150),
);

/**
 * Foam, then the darker edge, then the sand 6 higher, so that the edge shows along the front.
 */
const islet = picture(
  144,
  72,
  ellipse(72, 40, 71, 31, { fill: "#ffffff", opacity: 0.55 }) +
    ellipse(72, 38, 62, 26, { fill: "#c99a55" }) +
    ellipse(72, 32, 62, 26, { fill: "#ffe3a3" }),
);

/**
 * Neighbouring circles must overlap to read as one heap: the first reaches 22 + 14 = 36, and the
 * second begins at 48 - 19 = 29.
 */
const snow = picture(
  130,
  40,
  [
    [22, 20, 14],
    [48, 20, 19],
    [78, 18, 16],
    [106, 20, 14],
  ]
    .map(([x, y, radius]) => circle(x!, y!, radius!, { fill: "#ffffff" }))
    .join(""),
);

const slot = (colour: string) => picture(90, 96, paper(0, 0, 90, 96, 20, shade(colour, 0.24), colour));

/**
 * Two arrows with half a head each, one to the right and one to the left. They are centred on 24,
 * 23, the middle of the disc they are laid on.
 */
const swap = stroke("M14 19H33l-5 -5M34 27H15l5 5", "#ffffff", 4);

/**
 * The stages come first, so an entry below with the same name would replace one of them. Names
 * img4 and img5 carry on after the three numbered supermarket pictures, so a fourth colour in that
 * list would collide with img4. Slices are wider than the corner radii, 24 against 22 for those
 * three, which keeps the corners out of the stretched part.
 */
export default {
  ...stages,
  "image/paid/gift/bargain": picture(128, 128, path(starPath(64, 64, 59, 14, 0.85), rimmed(red, 5, "#ffffff"))),
  "image/paid/gift/lock": icon("locked", 44),
  "image/paid/gift/strike": picture(100, 20, stroke("M4 16 96 4", "#e5483c", 5)),
  "image/paid/gift/onwards": picture(56, 32, stroke("M6 16H46M36 6 48 16 36 26", orange, 8)),
  "image/paid/gift/sea": sea,
  "image/paid/gift/islet": islet,
  ...numbered("image/paid/comeonGift/img", [lights.blue, lights.yellow], step),
  "image/newGiftB/ui_day1": day(["yellow", "wood", "game-die", "gem-stone"], place("wrapped-gift", 270, 168, 226)),
  "image/newGiftB/ui_day2": day(["blue", "balloon", "party-popper", "high-voltage"], place("game-die", 270, 172, 216)),
  "image/newGiftB/ui_day3": day(["pink", "bone", "paw-prints", "sparkling-heart"], dog(shiba, 270, 176, 226)),
  ...numbered("image/paid/coolGift/coolGift_bg", Object.values(lights), step),
  "image/paid/coolGift/snow": snow,
  ...numbered("image/paid/supermarketGift/img", [blue, purple, orange], (colour) =>
    picture(80, 58, box(0, 0, 80, 58, 22, { fill: down(shade(colour, 0.1), colour) }), { slice: 24 }),
  ),
  "image/paid/supermarketGift/img4": slot(yellow),
  "image/paid/supermarketGift/img5": slot(blue),
  ...numbered("image/paid/supermarketGift/box", ["basket", "shopping-bags", "wrapped-gift"], (thing) =>
    icon(thing, 76),
  ),
  "image/paid/supermarketGift/plus": picture(
    90,
    90,
    standingDisc(45, 42, 26, green, 4, 4) + stroke("M45 30V54M33 42H57", "#ffffff", 7),
  ),
  "image/paid/supermarketGift/change": picture(48, 48, standingDisc(24, 23, 20, orange, 3, 3) + swap),
} satisfies Pictures;
