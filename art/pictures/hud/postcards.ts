import { colours, heap, type Pictures, place, twinkles } from "../../draw/index.ts";
import { onGround, onLawn, person, secretary } from "../../guide/postcards.ts";
import { boy, girl } from "../../people/index.ts";

/** The pictures of the dialogs around the settings. */
export default {
  "image/setting/gift": onLawn(
    "day",
    onGround(280, 204, 300),
    heap(
      "wrapped-gift",
      [170, 164, 92, { colour: colours.blue }],
      [390, 166, 88, { colour: colours.pink }],
      [280, 128, 168],
    ),
    heap("coin", [112, 196, 44], [218, 200, 40]),
    heap("gem-stone", [448, 196, 46], [344, 202, 38]),
    twinkles([176, 70, 14], [396, 80, 11]),
  ),
  "image/setting/survey": onLawn(
    "day",
    heap("glowing-star", [84, 150, 58], [160, 104, 72], [400, 104, 72], [476, 150, 58]),
    secretary(280, 266, 0.6),
  ),
  "image/setting/feedback": onLawn(
    "day",
    place("palm-tree", 56, 138, 124),
    secretary(210, 266, 0.6),
    onGround(440, 208, 90),
    place("postbox", 440, 146, 132),
    place("love-letter", 340, 84, 70, { angle: -14 }),
  ),
  "image/setting/friends": onLawn(
    "day",
    person(boy, 136, 210, 1.8),
    person(girl, 424, 210, 1.8),
    onGround(280, 200, 150),
    heap("gem-stone", [234, 170, 70], [326, 170, 70], [280, 140, 120]),
    twinkles([214, 80, 13], [346, 70, 10]),
  ),
} satisfies Pictures;
