/*
 * Draws the backgrounds for the little pets' screens: plates in quality colours, a glade, an empty
 * slot, a lock and two shop banners. Plates for the grades of another screen come from the same
 * function at a smaller size. Colour tables from elsewhere decide how many plates there are and
 * what they are called, so a new quality or grade brings its own picture.
 */
import {
  at,
  box,
  colours,
  down,
  edgeOf,
  ellipse,
  icon,
  numbered,
  type Pictures,
  picture,
  place,
  shade,
  standing,
  stroke,
} from "../../draw/index.ts";
import { hatchling } from "../../pets/birds.ts";
import { qualityColours } from "../../pets/littleQualities.ts";
import { gradeColours } from "../../pets/outfits.ts";

const folder = "image/miniGames/petLittlePet";

/** A square in the colour of a quality, lighter towards its lower edge. */
const plate = (side: number, colour: string) =>
  picture(
    side,
    side,
    box(0, 4, side, side - 4, 30, { fill: edgeOf(colour) }) +
      box(0, 0, side, side - 5, 30, { fill: colour }) +
      box(6, 6, side - 12, side - 17, 24, {
        fill: down(shade(colour, 0.12), "#fffdf5"),
        stroke: "#fff",
        strokeWidth: 3,
      }),
  );

/**
 * The lawn starts at y 210 and covers the lower part of both hills, whose centres lie at 230. The
 * mushroom and the tulip must follow it, or it would paint over them.
 */
const glade = picture(
  750,
  400,
  box(0, 0, 750, 400, 0, { fill: down("#7fd4f5", "#e9fbff") }) +
    place("cloud", 150, 66, 110) +
    place("cloud", 620, 56, 90) +
    ellipse(110, 230, 300, 110, { fill: "#b9e884" }) +
    ellipse(660, 230, 280, 96, { fill: "#c6ee96" }) +
    box(0, 210, 750, 190, 0, { fill: down("#a8e063", "#6cc04a") }) +
    place("mushroom", 257, 250, 44) +
    place("tulip", 493, 246, 48) +
    box(0, 394, 750, 6, 0, { fill: "#fff" }),
  { alone: true },
);

/**
 * All the ornaments stay in the left part: the pale disc ends at x 172, which leaves the rest of
 * the 600 plain.
 */
const stall = (colour: string, currency: string) =>
  picture(
    600,
    240,
    standing(0, 0, 600, 232, { colour, radius: 36 }) +
      ellipse(96, 122, 76, 76, { fill: "#fff", opacity: 0.3 }) +
      at(96, 166, 0.84, hatchling) +
      place(currency, 128, 172, 64, { angle: 12 }) +
      place("sparkles", 44, 52, 44),
  );

/**
 * Plates are 156 wide for little pets, like the slot, and 124 for grades. Their rims and corners
 * have fixed sizes and do not shrink with the side.
 */
export default {
  ...numbered(`${folder}/little_pet_bg`, qualityColours, (colour) => plate(156, colour)),
  [`${folder}/glade`]: glade,
  [`${folder}/slot`]: picture(
    156,
    156,
    box(4, 4, 148, 148, 28, {
      fill: "#fff",
      fillOpacity: 0.45,
      stroke: "#fff",
      strokeWidth: 5,
      strokeDasharray: "14 10",
    }) + stroke("M78 54V102M54 78H102", "#fff", 12),
  ),
  [`${folder}/lock`]: icon("locked", 46),
  [`${folder}/bg_shop_heart`]: stall(colours.pink, "red-heart"),
  [`${folder}/bg_shop_diamond`]: stall(colours.blue, "gem-stone"),
  ...Object.fromEntries(
    Object.entries(gradeColours).map(([grade, colour]) => [
      `image/goldPet/goldPetSelect/select_pet_quality_bg_${grade}`,
      plate(124, colour),
    ]),
  ),
} satisfies Pictures;
