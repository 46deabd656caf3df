/*
 * Draws the destinations offered to a player who lacks something, reusing buildings and ships from
 * the islands instead of drawing new ones. Two of the pictures share one shop and differ in the
 * mark laid over it; the others are framed ships, pairs of icons or a single icon.
 */
import { house } from "../../board/sights.ts";
import { colours, edgeOf, icon, moved, type Pictures, picture, place, sign } from "../../draw/index.ts";
import { framed } from "../../islands/drawing.ts";
import { ferry, freighter } from "../../islands/scenery.ts";

const size = 104;
const shop = framed(house({ roofColour: "#ff7a62" }), 92).body;
/**
 * The shop was framed at 92, so the canvas of 104 leaves room for the mark at the lower right. The
 * mark comes last in the string and therefore covers the shop.
 */
const shopWith = (mark: string) => picture(size, size, moved(0, 2, shop) + mark);

/** The places that a player who is short of something is sent to. */
export default {
  "image/ways/build": shopWith(place("hammer", 76, 74, 54)),
  "image/ways/upgrade": shopWith(sign("M80 94V60M66 72L80 58L94 72", 8, edgeOf(colours.green), "#9bf07e")),
  "image/ways/harbour": framed(ferry(true), size),
  "image/ways/ship": framed(freighter, size),
  "image/ways/board": picture(size, size, place("game-die", 42, 44, 80) + place("wood", 76, 74, 52)),
  "image/ways/merge": icon("package", size),
  "image/ways/tasks": picture(size, size, place("clipboard", 46, 48, 92) + place("gem-stone", 78, 78, 48)),
} satisfies Pictures;
