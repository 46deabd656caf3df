/*
 * Draws a chest shut or open from the same two colours. Both pictures pass one joint outline and
 * their parts to sticker(), which lays the white edge beneath everything, so no white seam appears
 * between lid and body. Both colours must be six-digit hex, as shade() works out the darker and
 * lighter tones from them.
 */
import { down, shade } from "./paint.ts";
import { colours } from "./parts.ts";
import { type Picture, picture } from "./picture.ts";
import { box, circle, ellipse, path, rimmed, stroke } from "./shapes.ts";

/** The colours of a chest's body and of its bands. */
export type Chest = readonly [body: string, band: string];

const gold = down("#fff0a0", "#ffc53d", "#f0a01e");

/** Draws shapes with a white edge around them all. */
const sticker = (outline: string, ...parts: string[]) =>
  ellipse(48, 88, 38, 6, { fill: "#7a3d10", opacity: 0.22 }) + path(outline, rimmed("#ffffff", 8)) + parts.join("");

/**
 * The back box reaches down to 84 and the front one to 80, which leaves a dark lip of 4 at the
 * bottom. The bands at 21 and 65 mirror each other around the middle, 48.
 */
const chestBody = ([colour, band]: Chest) =>
  box(13, 48, 70, 36, 8, { fill: shade(colour, -0.2) }) +
  box(13, 48, 70, 32, 8, { fill: down(shade(colour, -0.1), colour) }) +
  stroke("M16 66H80", shade(colour, -0.16), 2) +
  [21, 65].map((x) => box(x, 48, 10, 36, 2, { fill: down(band, shade(band, -0.2)) })).join("");

export function shutChest(chest: Chest): Picture {
  const [colour, band] = chest;
  // Used both for the white edge and for the lid itself, so the two cannot drift apart. The bands
  // painted on it span 21 to 31 and 65 to 75, in line with those of chestBody().
  const lid = "M10 50V40Q10 18 32 18H64Q86 18 86 40V50Z";
  return picture(
    96,
    96,
    sticker(
      `${lid}M13 48H83V76Q83 84 75 84H21Q13 84 13 76Z`,
      chestBody(chest),
      path(lid, { fill: down(shade(colour, 0.12), colour) }),
      path("M21 50V20.5Q26 18 31 18V50ZM75 50V20.5Q70 18 65 18V50Z", { fill: down(shade(band, 0.08), band) }),
      stroke("M38 25H58", "#fff", 4, { opacity: 0.55 }),
      box(8, 47, 80, 9, 4, { fill: shade(band, -0.25) }),
      box(8, 45, 80, 8, 4, { fill: band }),
      box(38, 42, 20, 24, 7, { fill: "#b8700f" }),
      box(38, 40, 20, 23, 7, { fill: gold }),
      circle(48, 49, 3.5, { fill: colours.brown }),
      stroke("M48 50V56", colours.brown, 3),
    ),
  );
}

export function openChest(chest: Chest): Picture {
  const [colour, band] = chest;
  const lid = "M17 46L12 22Q11 10 24 10H72Q85 10 84 22L79 46Z";
  // The body has to follow the dark opening, whose lower edge at 52 it overlaps from 48 on. The
  // rim strips then hide the corners of the opening that stick out beside the body.
  return picture(
    96,
    96,
    sticker(
      `${lid}M10 44H86V56H83V76Q83 84 75 84H21Q13 84 13 76V56H10Z`,
      path(lid, { fill: shade(band, -0.1) }),
      path("M23 44L19 24Q18 17 26 17H70Q78 17 77 24L73 44Z", { fill: down(shade(colour, -0.12), shade(colour, -0.3)) }),
      path("M17 41H79L85 52H11Z", { fill: shade(colour, -0.4) }),
      chestBody(chest),
      box(8, 51, 80, 8, 4, { fill: shade(band, -0.25) }),
      box(8, 49, 80, 7, 3.5, { fill: band }),
      box(40, 52, 16, 14, 5, { fill: gold }),
    ),
  );
}
