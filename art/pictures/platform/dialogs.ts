import { lighthouse } from "../../board/sights.ts";
import { colours, heap, type Pictures, place, ripple, twinkles } from "../../draw/index.ts";
import { atSea, onGround, onLawn, person, secretary, shop, standingAt } from "../../guide/postcards.ts";
import { freighter } from "../../islands/scenery.ts";
import { boy, girl } from "../../people/index.ts";

/** The pictures of the start-up dialogs. */
export default {
  "image/dialogs/service": onLawn(
    "day",
    place("palm-tree", 56, 138, 124),
    secretary(220, 266, 0.6),
    place("speech-balloon", 384, 84, 130),
    onGround(440, 206, 90),
    place("telephone", 440, 172, 92),
  ),
  "image/dialogs/update": atSea(
    ripple(50, 200),
    ripple(470, 206),
    heap(
      "wrapped-gift",
      [170, 108, 70, { colour: colours.blue }],
      [290, 108, 70, { colour: colours.pink }],
      [230, 96, 96],
    ),
    standingAt(freighter, 276, 168, 0.8),
    twinkles([150, 56, 14], [316, 50, 10]),
  ),
  "image/dialogs/curfew": onLawn(
    "night",
    place("crescent-moon", 470, 62, 84),
    standingAt(lighthouse, 84, 190, 0.58),
    standingAt(shop(0), 290, 176, 0.52),
    place("zzz", 384, 56, 52, { lighten: 0.25 }),
    place("alarm-clock", 470, 174, 84),
  ),
  "image/dialogs/community": onLawn(
    "day",
    heap("palm-tree", [50, 140, 116], [514, 142, 108, { flip: true }]),
    person(boy, 160, 208, 1.6),
    person(girl, 400, 208, 1.6),
    secretary(280, 214, 0.48),
  ),
} satisfies Pictures;
