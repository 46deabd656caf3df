/*
 * Draws the grounds of the opening story and the cards, frame and random button for choosing a
 * figure. The export is a record from image path to finished picture; the two helpers below make
 * the entries that differ only in colour.
 */
import {
  box,
  colours,
  edgeOf,
  type Pictures,
  picture,
  place,
  shade,
  sign,
  standing,
  standingDisc,
} from "../../draw/index.ts";
import { desk } from "../../guide/desk.ts";

/**
 * One flat fill covers the whole square, so the picture looks the same wherever it is sliced.
 */
const plain = (fill: string) => picture(16, 16, box(0, 0, 16, 16, 0, { fill }), { slice: 4 });

/**
 * The selected frame is 36 larger in both directions, so when centred on a card it reaches 18
 * beyond it on each side.
 */
const card = (colour: string) =>
  picture(254, 320, standing(0, 0, 254, 320, { colour: shade(colour, 0.14), radius: 36 }));

/** The opening story's grounds, and the choice of the figure. */
export default {
  "image/story/backdrop": desk,
  "image/story/black": plain("#000000"),
  "image/story/white": plain("#ffffff"),
  "image/role/card_boy": card(colours.blue),
  "image/role/card_girl": card(colours.pink),
  "image/role/selected": picture(
    290,
    356,
    box(15, 15, 260, 326, 40, { fill: "none", stroke: colours.green, strokeWidth: 12 }) +
      standingDisc(254, 36, 32, colours.green, 4, 4) +
      sign("M240 37L250 47L268 26", 7, edgeOf(colours.green)),
  ),
  "image/role/random": picture(88, 92, standingDisc(44, 43, 42, colours.orange) + place("game-die", 44, 42, 54)),
} satisfies Pictures;
