/*
 * Paints the wide scenes of the guild's dialogs: two deserts, a workshop and a row of pictures set
 * before the same little island. `desert` and `headquarters` build a background and take what
 * differs as arguments, while the workshop is painted once. Within each scene the parts run from
 * back to front, and moving one changes what it hides.
 */
import {
  at,
  box,
  bunting,
  circle,
  colours,
  down,
  ellipse,
  icon,
  type Pictures,
  path,
  place,
  rimmed,
  ripple,
  shadow,
  stroke,
  sunburst,
  times,
  vignette,
} from "../../draw/index.ts";
import { person, standingAt } from "../../guide/postcards.ts";
import { bossItems } from "../../guild/bossThings.ts";
import { nugget } from "../../guild/goldWash.ts";
import { guildHouse } from "../../guild/house.ts";
import { boy, fisher, girl } from "../../people/index.ts";
import { part } from "../../rig/index.ts";

/**
 * The light goes in after the rocks and before the sand, so a sunburst shines over the rocks but
 * sets behind the dunes. The rocks end at y 210, below the sand's upper edge, which hides their
 * feet. Without a light the empty string adds nothing, as in the dull desert.
 */
const desert = (sky: string, rock: string, light = "") =>
  vignette(
    580,
    280,
    box(0, 0, 580, 280, 0, { fill: sky }),
    path("M-10 210L20 110H96L124 210ZM440 210L470 130H520L530 96H590V210Z", rimmed(rock, 14)),
    light,
    path("M0 196Q140 170 290 192T580 186V280H0Z", { fill: down("#ffe3a3", "#f2c377") }),
    place("cactus", 36, 206, 84),
    place("cactus", 552, 200, 60, { flip: true }),
    at(520, 252, 0.4, nugget),
  );

/**
 * The floor's joints fan out from the middle to give depth: joint 4 runs from 336 to 334, nearly
 * upright, while joint 0 leans from 0 to -66. The bench top is painted over the upper ends of its
 * legs, and the bombs come last to stand on it.
 */
const workshop = vignette(
  670,
  470,
  box(0, 0, 670, 470, 0, { fill: down("#2aa9dd", "#7fe3f5") }),
  sunburst(335, 230, 260),
  times(6, (index) => ripple(30 + index * 110, 290 + (index % 3) * 22)),
  box(0, 380, 670, 90, 0, { fill: down("#e9b97c", "#c98d4e") }),
  times(9, (index) => stroke(`M${index * 84} 382L${index * 100 - 66} 470`, "#a86a32", 3)),
  shadow(122, 430, 140, 26, colours.night),
  person(fisher, 122, 430, 2.4, {
    mood: "glad",
    left: "wave",
    right: "hip",
    holdsLeft: part("hammer", icon("hammer", 96), { anchor: [0.5, 0.3] }),
  }),
  shadow(562, 436, 190, 26, colours.night),
  place("toolbox", 600, 404, 76),
  stroke("M492 346V432M632 346V432", "#8a5324", 16),
  box(470, 330, 184, 24, 8, { fill: down("#f0bd84", "#c98d4e"), stroke: "#8a5324", strokeWidth: 3 }),
  at(522, 202, 0.84, bossItems.fireBomb.body),
  at(476, 254, 0.82, bossItems.bomb.body),
  at(566, 252, 0.84, bossItems.timeBomb.body),
);

/**
 * The island's centre lies below the lower edge, so only its crown shows: the grass tops out at
 * height - 48, which is 172 in a picture 220 high. Figures placed at y 200 thus stand on grass.
 * The things are given in plain coordinates and have to be set anew when a size changes.
 */
const headquarters = (width: number, height: number, ...things: string[]) =>
  vignette(
    width,
    height,
    box(0, 0, width, height, 0, { fill: down("#4fb4f5", "#d2f3ff") }),
    sunburst(width / 2, height - 90, 130),
    bunting(width),
    box(0, height - 60, width, 60, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
    ellipse(width / 2, height + 14, width * 0.48, 68, { fill: "#ffe3a3" }),
    ellipse(width / 2, height + 12, width * 0.43, 60, { fill: down("#a8e063", "#6cc04a") }),
    ...things,
  );

export default {
  "image/guild/guildGoldWash/desert": desert(down("#6cc8f7", "#ffeec9"), "#e8a570", sunburst(290, 140, 170)),
  "image/guild/guildGoldWash/desert_dull": desert(down("#93a5c9", "#e6e2dc"), "#b9a08c"),
  "image/guild/workshop": workshop,
  "image/guild/invitation": headquarters(560, 290, place("sailboat", 500, 220, 64)),
  "image/guild/renaming": headquarters(
    560,
    220,
    place("palm-tree", 96, 152, 100),
    place("paintbrush", 400, 130, 104),
    place("artist-palette", 470, 168, 72),
  ),
  "image/guild/announcing": headquarters(
    560,
    220,
    person(girl, 140, 200, 1.4),
    place("loudspeaker", 280, 126, 124, { flip: true }),
    person(boy, 420, 200, 1.4),
  ),
  "image/guild/contacting": headquarters(
    560,
    220,
    person(boy, 140, 200, 1.4),
    place("envelope", 280, 122, 116, { angle: -10 }),
    shadow(420, 198, 80),
    place("postbox", 420, 140, 120),
  ),
  "image/guild/founding": headquarters(
    628,
    200,
    standingAt(guildHouse, 314, 182, 0.66),
    place("palm-tree", 170, 132, 96),
    place("triangular-flag", 500, 138, 72),
    circle(560, 86, 26, { fill: colours.yellow }),
  ),
} satisfies Pictures;
