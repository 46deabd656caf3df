/*
 * Draws the cargo ship at its quay and the icons of its wares. One list feeds both numbered
 * series, so its order ties an icon to its tip.
 */
import { icon, numbered, type Pictures, picture, place } from "../../draw/index.ts";
import { atSea, standingAt } from "../../guide/postcards.ts";
import { freighter } from "../../islands/scenery.ts";

/** The wares of the cargo ship: wood, then the shops' goods. */
const wares = ["wood", "red-apple", "shopping-bags", "beverage-box", "bread", "balloon", "ribbon"];

/**
 * Wood is shown alone; other wares are drawn after the package and so overlap its upper left part.
 */
export default {
  "image/freighter/quay": atSea(
    standingAt(freighter, 178, 176, 0.8),
    place("package", 66, 118, 50),
    place("wood", 112, 120, 48),
    place("red-apple", 158, 124, 38),
    place("package", 204, 118, 48),
  ),
  "image/freighter/freighter_icon": icon("package", 96),
  ...numbered("image/freighter/freighter_icon", wares, (name) =>
    name === "wood" ? icon(name, 96) : picture(96, 96, place("package", 56, 56, 78) + place(name, 34, 34, 62)),
  ),
  ...numbered("image/freighter/freighter_tip_", wares, (name) => icon(name, 68)),
} satisfies Pictures;
