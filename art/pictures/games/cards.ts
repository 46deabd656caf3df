/*
 * Draws a portrait card for each member of the staff, then reuses the same list for two shop
 * pictures: a fanned hand of cards and a queue of people. The cards are keyed by the member's id,
 * but the hand and the queue pick members by their position in the list. Inserting or moving a row
 * therefore leaves the cards alone and changes who appears in the shop.
 */
import {
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  moved,
  type Picture,
  type Pictures,
  picture,
  place,
  shade,
  shadow,
  sunburst,
  turned,
  twinkles,
  vignette,
} from "../../draw/index.ts";
import { hedge } from "../../islands/garden.ts";
import { island1 } from "../../islands/island1.ts";
import {
  cook,
  figure,
  fisher,
  florist,
  gentleman,
  girl,
  type Look,
  type Pose,
  police,
  singer,
  student,
  surfer,
} from "../../people/index.ts";

/**
 * The hundreds of the id choose the card's colour, and the whole id becomes part of the image
 * path, so it has to be unique: a repeated id would replace the earlier card.
 */
type Staff = [id: number, look: Look, tool: string, pose?: Pose];

/**
 * The const assertion keeps "suit" a literal type, which lets the result be spread into a Look.
 */
const suit = (colour: string) => ({ clothes: "suit", shirt: colour, trousers: colour }) as const;
const work = { clothes: "overalls", trousers: "#4a78b8" } as const;

/**
 * Append new members at the end, since the shop pictures below refer to positions from 0 to 16.
 */
const staff: Staff[] = [
  [101, { ...police, skin: "tan", hair: ["short", "#8f8a96"], beard: "moustache" }, "shield", { left: "hip" }],
  [102, gentleman, "money-bag"],
  [
    103,
    { skin: "brown", hair: ["long", "#4a2c24"], clothes: "uniform", shirt: "#a97bf0", trousers: "#6b4a9e" },
    "bellhop-bell",
    { left: "wave", mood: "glad" },
  ],
  [201, { ...suit("#4a4f8f"), hair: ["bob", "#3a2c30"], glasses: ["round", "#e2457d"] }, "trophy", { left: "hip" }],
  [
    202,
    { skin: "fair", hair: ["ponytail", "#eab64a"], clothes: "apron", shirt: "#ff86b3", trousers: "#7a4fa8" },
    "hot-beverage",
    { left: "up", mood: "winking" },
  ],
  [203, cook, "shortcake", { left: "hip" }],
  [
    204,
    {
      skin: "tan",
      hair: ["long", "#6b3a1e"],
      hat: ["helmet", "#ffc53d"],
      clothes: "vest",
      shirt: "#4fb4f5",
      trousers: "#3d5a8e",
    },
    "paintbrush",
  ],
  [
    301,
    {
      skin: "tan",
      hair: ["short", "#d8d4de"],
      beard: "full",
      hat: ["peaked", "#f4f2fa"],
      clothes: "uniform",
      shirt: "#3d5a9e",
      trousers: "#2f4272",
    },
    "anchor",
  ],
  [302, { ...work, skin: "dark", hair: ["coils", "#2f2428"], hat: ["cap", "#ff8a3c"], shirt: "#ffc53d" }, "package"],
  [303, singer, "triangular-flag", { left: "up", mood: "glad" }],
  [
    401,
    { ...suit("#3f3a6e"), skin: "brown", hair: ["parted", "#2f2428"], glasses: ["round", "#ffc53d"] },
    "crescent-moon",
  ],
  [402, { ...student, glasses: ["round", "#3a3554"] }, "abacus", { left: "chest", mood: "calm" }],
  [501, girl, "four-leaf-clover", { left: "up", mood: "glad" }],
  [
    502,
    { hair: ["tousled", "#c98a3a"], beard: "full", clothes: "striped", shirt: "#c8503c", trousers: "#4a5a8e" },
    "axe",
    { left: "hip" },
  ],
  [503, { ...surfer, hair: ["tousled", "#d9602a"], shirt: "#4fb4f5" }, "firecracker", { mood: "sly" }],
  [
    504,
    { ...suit("#a97bf0"), skin: "fair", hair: ["parted", "#d9602a"] },
    "loudspeaker",
    { left: "up", mood: "shouting" },
  ],
  [
    505,
    { ...suit("#7b6a5a"), hair: ["short", "#3a2c30"], beard: "moustache", hat: ["fedora", "#7b6a5a"] },
    "old-key",
    { mood: "sly" },
  ],
  [506, florist, "paw-prints", { mood: "loving" }],
  [
    507,
    { ...work, skin: "brown", hair: ["braids", "#4a2c24"], hat: ["straw", "#66cf4f"], shirt: "#ff8f6b" },
    "red-apple",
  ],
  [508, fisher, "teddy-bear", { left: "wave" }],
];

/** One colour for each kind of work; the first digit of the id tells the kind. */
const grounds = [colours.blue, colours.orange, "#45c4b8", colours.purple, colours.green];

/** The detail view shows a portrait larger than it is drawn here. */
const zoom = 1.75;

/**
 * Member 204 gets floor(204 / 100) - 1 = 1, the second ground; an id outside the known hundreds
 * falls back to grey. The window ends at y 141 while the figure stands at 158 or lower, so the
 * legs are cut off. Somebody with a hat is drawn lower and smaller to keep the hat in view. The
 * window's shape does not depend on the member, so the id repeated by the five cards of the fan
 * names equal windows.
 */
function portrait([id, look, tool, pose]: Staff): Picture {
  const colour = grounds[Math.floor(id / 100) - 1] ?? colours.grey;
  return picture(
    128 * zoom,
    156 * zoom,
    turned(
      0,
      0,
      0,
      zoom,
      box(2, 8, 124, 148, 22, { fill: edgeOf(colour) }),
      box(2, 0, 124, 148, 22, { fill: "#ffffff" }),
      `<clipPath id="inside">${box(9, 7, 110, 134, 16, {})}</clipPath>`,
      group(
        { clipPath: "url(#inside)" },
        box(9, 7, 110, 134, 0, { fill: down(shade(colour, 0.18), colour) }),
        circle(64, 84, 54, { fill: "#ffffff", opacity: 0.28 }),
        figure(look, 62, look.hat ? 166 : 158, look.hat ? 1.36 : 1.44, pose),
      ),
      circle(98, 124, 24, { fill: edgeOf(colour) }),
      circle(98, 121, 24, { fill: "#ffffff" }),
      place(tool, 98, 121, 36),
    ),
  );
}

/**
 * Built from entries first and typed as Pictures, so that the two shop pictures can be added under
 * their own paths afterwards.
 */
const pictures: Pictures = Object.fromEntries(
  staff.map((member) => [`image/card/card_role_${member[0]}`, portrait(member)]),
);

/** Five of the staff, fanned out like a hand of cards. */
const hand = [0, 16, 5, 7, 3].map((member, index) => {
  // Goes from the outermost cards to the middle one, because later cards cover earlier ones and
  // the middle card should lie on top.
  const offset = [-2, 2, -1, 1, 0][index]!;
  // The square of the offset lowers both sides alike: offset -2 gives x 113, y 154 and a tilt of
  // -16 degrees, offset 0 gives x 345, y 122 and no tilt.
  const transform = `translate(${345 + offset * 116} ${122 + 8 * offset ** 2}) rotate(${offset * 8}) scale(0.6)`;
  // Shifting the card by half its enlarged size puts its middle at the origin, so it tilts and
  // shrinks about its middle and not its corner.
  return group({ transform }, moved(-64 * zoom, -78 * zoom, portrait(staff[member]!).body));
});

pictures["image/card/shop_banner"] = vignette(
  690,
  240,
  box(0, 0, 690, 240, 0, { fill: down("#8a5ce0", "#c9a4ff") }),
  sunburst(345, 130, 200),
  twinkles([40, 44, 14], [650, 50, 18], [170, 28, 9]),
  ...hand,
);

const { garden } = island1.ground;

/** More of them wait at the foot of a tall screen. */
pictures["image/card/shop_queue"] = picture(
  750,
  270,
  [
    ellipse(140, 270, 330, 120, { fill: "#c6ee96" }),
    ellipse(630, 270, 320, 140, { fill: "#b9e884" }),
    ...[90, 280, 470, 660].map((x) => hedge(x, 216, 190, garden)),
    box(0, 206, 750, 64, 0, { fill: down("#a8e063", "#6cc04a") }),
    ...[2, 4, 8, 11, 14].flatMap((member, index) => {
      // The id is skipped. A position beyond the end of the list would throw here while the module
      // loads.
      const [, look, tool, pose] = staff[member]!;
      // Five people 142 apart, from x 90 to x 658, fit the width of 750.
      const x = 90 + 142 * index;
      // The order puts the shadow under the feet and the tool in front of the body.
      return [shadow(x, 246, 90, 20), figure(look, x, 246, 1.7, pose), place(tool, x + 46, 222, 46)];
    }),
  ].join(""),
  { alone: true },
);

export default pictures;
