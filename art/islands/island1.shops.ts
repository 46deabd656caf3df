/*
 * Lists the shops of one island as plain data: a house for each, and the ornaments that go with
 * it. The ornament helpers are called while the module loads, so the exported list already holds
 * their results. The two heaps of rubbish are drawn first, because the first shop refers to them.
 * House values follow the `House` type, and places on the map are left out, as the exported type
 * says.
 */
import { place, shadow } from "../draw/index.ts";
import { drawing } from "./drawing.ts";
import {
  awning,
  bay,
  behind,
  carpet,
  deck,
  easel,
  fence,
  flags,
  floor,
  hung,
  lights,
  marquee,
  onRoof,
  paint,
  parasol,
  pool,
  revolvingDoor,
  room,
  shelf,
  shower,
  sign,
  stall,
  sunlounger,
  surfboards,
  table,
  thing,
} from "./ornaments.ts";
import type { Shop } from "./shops.ts";

/**
 * The four numbers are the left, top, right and bottom limits around the drawing, with the ground
 * at y = 0. The shadow comes first so that it lies beneath the things, and later things cover
 * earlier ones. A piece added here has to stay within the limits: the newspaper, 30 wide at x =
 * 32, ends at 47 of 52 before it is turned or moved.
 */
const litter = drawing(
  -46,
  -56,
  52,
  12,
  shadow(4, 0, 96, 24) +
    place("wastebasket", -18, -24, 48, { angle: -64 }) +
    place("fallen-leaf", 26, -6, 26) +
    place("canned-food", 12, -22, 32, { angle: 24 }) +
    place("rolled-up-newspaper", 32, -20, 30) +
    place("banana", -2, -6, 26),
);
/**
 * A second heap with the same layering and wider limits, since its shadow is 104 wide around x = 4
 * and so runs from -48 to 56. The brick lies after both pieces of wood and therefore on top of
 * them.
 */
const planks = drawing(
  -50,
  -50,
  56,
  12,
  shadow(4, 0, 104, 24) +
    place("wood", -16, -18, 48, { angle: -18 }) +
    place("wood", 22, -16, 46, { angle: 20 }) +
    place("brick", 2, -30, 34, { angle: 12 }) +
    place("nut-and-bolt", 36, -4, 18),
);

/**
 * Widths and floors are those of stage 1, and `frameOf` enlarges them. The last shop, 250 wide
 * with two floors, ends up 300 wide with four floors and eaves at 264, so it needs about 208 to
 * each side of its door. A house without `material` gets plain plaster, and one without `smoke`
 * has no chimney. The "barrel" roof also gives its house an arched door. An icon is either a bare
 * name or a pair of name and look, as with the tree that is turned and lightened.
 */
export const shops: Omit<Shop, "at">[] = [
  {
    house: {
      width: 218,
      floors: 1,
      wall: "#ffdfa8",
      roof: "thatch",
      roofColour: "#eeb958",
      trim: "#a05c2c",
      material: "boards",
      smoke: true,
    },
    rubbish: [litter, planks],
    ornaments: [
      sign("oden", "#ff7a45"),
      stall("#ff5c4d", "meat-on-bone", "poultry-leg"),
      awning("#ff7a45", "#fff3dc"),
      table("#c98a4b", "beer-mug", "hamburger"),
    ],
  },
  {
    house: { width: 214, floors: 1, wall: "#fff2cf", roof: "tiles", roofColour: "#58b957", trim: "#c0702f" },
    ornaments: [
      awning("#66c95a"),
      shelf("#c98a4b", "red-apple", "tangerine", "lemon", "grapes"),
      sign("watermelon", "#ffcf45"),
      floor("#dba263", "#c98a4b"),
      thing("coconut"),
      table("#ffd25a", "tropical-drink", "cup-with-straw"),
      shelf("#8fdcf0", "pineapple", "mango", "strawberry", "kiwi-fruit"),
      behind(["deciduous-tree", { turn: -24, lighten: 0.06 }], 124),
      flags("#ff6f61", "#ffcf45", "#4fb4f5", "#7ed957"),
    ],
  },
  {
    house: { width: 210, floors: 1, wall: "#ffe6ef", roof: "barrel", roofColour: "#ff86a8", trim: "#b8587c" },
    ornaments: [
      sign("womans-hat", "#ffd98a"),
      bay("dress"),
      thing("one-piece-swimsuit"),
      shelf("#e0a468", "t-shirt", "shorts", "bikini", "t-shirt"),
      thing("mirror"),
      awning("#ff9fbd"),
      carpet("#ecc98a", "#fff3dc"),
      thing("couch-and-lamp", 62),
      hung("spiral-shell", 28),
    ],
  },
  {
    house: {
      width: 224,
      floors: 1,
      wall: "#e8d5ba",
      roof: "planks",
      roofColour: "#9b6543",
      trim: "#7a4a2c",
      smoke: true,
    },
    ornaments: [
      paint("#fffaf0"),
      sign("hot-beverage", "#c98a4b"),
      floor("#cf9a63", "#b98350"),
      parasol("#fff3dc", "#c9694a"),
      table("#e6c493", "croissant", "hot-beverage"),
      room("teapot"),
      stall("#ffb3c7", "shortcake", "cupcake"),
      easel("#3f5a4c", "bubble-tea"),
      bay("potted-plant"),
      lights("#ffd25a", "#ffb03a"),
      thing("radio"),
      behind(["blossom", { hue: 318 }], 92),
      thing("cat", 46),
      fence("#ffffff"),
    ],
  },
  {
    house: {
      width: 220,
      floors: 1,
      wall: "#9fe3f2",
      roof: "planks",
      roofColour: "#2f9fd0",
      trim: "#e07b3a",
      material: "boards",
    },
    ornaments: [
      paint("#2f8fd6", "waves"),
      sign("water-wave", "#ffcf45"),
      surfboards("#ff6f61", "#ffcf45", "#4fb4f5"),
      hung(["one-piece-swimsuit", { hue: 235, saturate: 0.45, lighten: -0.2 }], 38),
      shower("#ff8a5c"),
      floor("#e3b57c", "#cf9a63"),
      sunlounger("#ff6f61"),
      deck("#d9a05f", "person-surfing"),
      easel("#2576bd", "wavy-dash"),
      thing("ring-buoy"),
      thing("speedboat", 66),
      behind("palm-tree", 130),
    ],
  },
  {
    house: {
      width: 232,
      floors: 1,
      wall: "#fdfdf6",
      roof: "tiles",
      roofColour: "#3f8fd6",
      trim: "#2f6ea8",
      smoke: true,
    },
    ornaments: [
      sign("crab", "#ffe08a"),
      pool("#5cc8ee", "tropical-fish"),
      stall("#c9694a", "shallow-pan-of-food", "fire"),
      floor("#ffffff", "#7fb8ea"),
      table("#c98a4b", "fried-shrimp", "sushi"),
      hung("fish", 32),
      deck("#d9a05f", "chair", "wine-glass"),
      pool("#7fd4ea", "lobster", "#c9b79c"),
      room("light-bulb"),
      shelf("#d8f0ff", "fish", "oyster", "squid", "shrimp"),
      thing("wheel"),
      fence("#d9b27a"),
    ],
  },
  {
    house: { width: 250, floors: 2, wall: "#cfeefb", roof: "flat", roofColour: "#ffffff", trim: "#3f8fb8" },
    ornaments: [
      paint("#5cbcf0"),
      marquee("#2f8fd6", "water-wave", "glowing-star", "water-wave"),
      bay("beach-with-umbrella"),
      room("bellhop-bell"),
      carpet("#e0483e"),
      revolvingDoor("#3f8fb8"),
      pool("#4fc3ee"),
      thing("beach-with-umbrella", 62),
      stall("#ffb03a", "cocktail-glass", "tropical-drink"),
      behind("palm-tree", 136),
      room("elevator"),
      lights("#ff6f91", "#ffd25a", "#5cd0f5", "#7ed957"),
      thing("fountain", 64),
      onRoof("crossed-flags", 62),
    ],
  },
];
