/*
 * Paints the scene from back to front, the order of the array being the depth. The bust precedes
 * the planks, so the fence hides its lower part, while the hands follow them to lie over the edge.
 * The grass strip then covers the planks' feet, before the posters, the light beam and the figure
 * with the torch.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  path,
  picture,
  place,
  rimmed,
  shade,
  shadow,
  times,
  turned,
  twinkles,
} from "../draw/index.ts";
import { bust, cowboy, figure, type HeadLook, head, police, rascal } from "../people/index.ts";
import { part } from "../rig/figure.ts";

/**
 * Must stay a six-digit hex colour, since shade() reads its digits in pairs to derive the rim, the
 * tones and the nails.
 */
const wood = "#d99a55";
const [top, foot] = [262, 520];

const plank = (index: number) => {
  // Planks are 52 wide and start 58 apart, which leaves gaps of 6. Their tips step through 262,
  // 269 and 276, then start over.
  const [x, y] = [index * 58 - 6, top + ((index * 7) % 3) * 7];
  const shape = `M${x} ${foot}V${y + 16}L${x + 26} ${y}L${x + 52} ${y + 16}V${foot}Z`;
  // Four tones, from -0.03 to 0.03, run against three heights, so a pair recurs only after 12
  // planks.
  const tone = shade(wood, ((index * 5) % 4) * 0.02 - 0.03);
  return (
    path(shape, rimmed(shade(wood, -0.22), 6)) +
    path(shape, { fill: down(shade(tone, 0.08), tone) }) +
    circle(x + 26, y + 52, 4, { fill: shade(wood, -0.26) }) +
    circle(x + 26, foot - 44, 4, { fill: shade(wood, -0.26) })
  );
};

/** A portrait on paper, with the reward below. */
const poster = (x: number, y: number, angle: number, size: number, look: HeadLook) =>
  turned(
    x,
    y,
    angle,
    size,
    box(x - 62, y - 74, 130, 158, 8, { fill: "#5a3413", opacity: 0.35 }),
    box(x - 65, y - 80, 130, 158, 8, { fill: down("#fff4d2", "#f3d795") }),
    box(x - 52, y - 66, 104, 96, 8, { fill: "#dcae68" }),
    head(look, x, y - 14, 78, "sly"),
    place("coin", x - 28, y + 54, 30),
    box(x - 8, y + 46, 48, 7, 3, { fill: "#c4935a" }),
    box(x - 8, y + 58, 34, 7, 3, { fill: "#c4935a" }),
    circle(x, y - 74, 7, { fill: colours.red }),
  );

/** Fingers over the edge of the fence. */
const hand = (x: number, y: number) =>
  times(3, (index) => box(x + index * 13 - 20, y, 14, 28, 7, { fill: "#5b5680", stroke: "#2c2a3e", strokeWidth: 3 }));

/**
 * The beam is a separate path starting at 484, 408, so it has to be moved along with the torch or
 * its holder.
 */
const torch = part("torch", icon("flashlight", 64), { x: -16, y: 18 });

/** The foot of the list of enemies: one of them looks over the fence that bears their portraits. */
export const wantedFence = picture(
  750,
  560,
  [
    circle(375, 250, 250, { fill: "#fff", opacity: 0.3 }),
    circle(375, 250, 180, { fill: "#fff", opacity: 0.4 }),
    ellipse(90, 520, 300, 190, { fill: "#c6ee96" }),
    ellipse(690, 520, 300, 220, { fill: "#b9e884" }),
    place("palm-tree", 70, 214, 170),
    place("palm-tree", 690, 236, 150),
    bust(rascal, 318, 204, 168, "sly"),
    times(14, plank),
    hand(214, 268),
    hand(424, 262),
    box(0, 500, 750, 60, 0, { fill: down("#a8e063", "#6cc04a") }),
    poster(116, 396, -5, 1, rascal),
    poster(290, 402, 4, 0.92, cowboy),
    path("M484 408L228 262L392 128Z", { fill: "#fff6b0", opacity: 0.26 }),
    shadow(590, 536, 190, 34),
    figure(police, 590, 534, 2.5, { mood: "surprised", left: "offer", right: "hip", holdsLeft: torch }),
    twinkles([450, 190, 12], [196, 150, 10]),
  ].join(""),
  { alone: true },
);
