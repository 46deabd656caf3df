/*
 * Puts together the guild's house from a plain house, two flags and a shield.
 */
import { place } from "../draw/index.ts";
import { type Drawing, drawing, together } from "../islands/drawing.ts";
import { drawHouse } from "../islands/houses.ts";

/**
 * Built first, since its top edge decides how high the flags and the shield hang.
 */
const walls = drawHouse(
  { width: 214, floors: 1, wall: "#fff2dc", roof: "tiles", roofColour: "#ff5c6e", trim: "#a8552c" },
  3,
);

/** The guild's house, with its flags; it stands on 0, 0. */
export const guildHouse: Drawing = together(
  walls,
  drawing(
    -160,
    walls.top - 70,
    160,
    0,
    place("triangular-flag", -76, walls.top + 14, 64, { hue: 210 }) +
      place("triangular-flag", 84, walls.top + 14, 64) +
      place("shield", 4, walls.top + 78, 64),
  ),
);
