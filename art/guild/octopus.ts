/*
 * Draws the boss in exchangeable parts: a head, a hat, and several eyes and mouths, each a picture
 * with its own corner as origin. The emblem stacks their bodies over the arms, with offsets in the
 * head's coordinates, and then scales the whole.
 */
import { box, circle, down, ellipse, group, moved, path, picture, place, rimmed, stroke } from "../draw/index.ts";

export const skin = "#d455c4";
/**
 * The head's shaded side and the arms share this colour.
 */
export const darkSkin = "#a83aa6";
const ink = "#4a1650";

/**
 * The middle is at x 115, and the emblem's offsets rely on it: eyes 150 wide start at 40, mouths
 * 80 wide at 75.
 */
export const head = picture(
  230,
  220,
  [
    path("M115 4C190 4 228 56 224 116C221 160 200 180 196 216H34C30 180 9 160 6 116C2 56 40 4 115 4Z", {
      fill: down("#f58ae0", skin, "#c247b8"),
    }),
    path("M224 116C221 160 200 180 196 216H168C186 170 222 130 204 56Q226 84 224 116Z", {
      fill: darkSkin,
      opacity: 0.45,
    }),
    ...[
      [34, 92, 9],
      [50, 68, 6],
      [192, 88, 8],
    ].map(([x, y, radius]) => circle(x!, y!, radius!, { fill: "#ffc4f2", opacity: 0.7 })),
    ...[46, 184].map((x) => ellipse(x, 160, 17, 10, { fill: "#ff8fb0", opacity: 0.8 })),
  ].join(""),
);

export const hat = picture(
  220,
  104,
  path(
    "M8 78Q40 62 56 32Q110 -14 164 32Q180 62 212 78Q190 104 110 88Q30 104 8 78Z",
    rimmed(down("#4b4f74", "#23253d"), 6, "#23253d"),
  ) +
    stroke("M12 79Q36 100 110 85Q184 100 208 79", "#ffc53d", 7) +
    place("skull-and-crossbones", 110, 46, 54),
);

/**
 * Calls `draw` for the eyes at 38 and 112, which lie equally far from the middle at 75. `inwards`
 * is the direction towards the other eye: the open pupils move by 5 to 43 and 107, and the brows
 * slope down to the middle.
 */
const bothEyes = (draw: (x: number, inwards: number) => string) => picture(150, 80, draw(38, 1) + draw(112, -1));
export const eyes = {
  open: bothEyes(
    (x, inwards) =>
      ellipse(x, 46, 26, 28, { fill: "#fff", stroke: ink, strokeWidth: 3 }) +
      circle(x + 5 * inwards, 52, 14, { fill: ink }) +
      circle(x + 5 * inwards - 4, 46, 5, { fill: "#fff" }) +
      stroke(`M${x - 26 * inwards} 11L${x + 26 * inwards} 28`, ink, 12),
  ),
  shut: bothEyes((x, inwards) =>
    stroke(`M${x - 18 * inwards} 30L${x + 18 * inwards} 48L${x - 18 * inwards} 62`, ink, 9),
  ),
  crossed: bothEyes((x) => stroke(`M${x - 16} 32l32 32m0 -32l-32 32`, ink, 9)),
};

/**
 * All are 80 wide, so one horizontal offset suits each of them; the howl is 8 higher than the
 * others.
 */
export const mouths = {
  grin: picture(
    80,
    44,
    path("M6 8Q40 20 74 8Q64 40 40 40T6 8Z", rimmed(ink, 4)) +
      path("M18 12l7 14l7 -11ZM62 12l-7 14l-7 -11Z", { fill: "#fff" }),
  ),
  howl: picture(80, 52, ellipse(40, 26, 22, 24, { fill: ink }) + ellipse(40, 39, 13, 9, { fill: "#ff7a8a" })),
  limp: picture(80, 44, box(38, 12, 22, 28, 11, { fill: "#ff7a8a" }) + stroke("M14 14q13 -10 26 0t26 0", ink, 6)),
};

/** The boss as an emblem, with its middle at x, y and about `size` across. */
export const octopus = (x: number, y: number, size: number) =>
  group(
    { transform: `translate(${x} ${y}) scale(${size / 310}) translate(-115 -104)` },
    stroke(
      "M50 200Q-10 250 -14 170M180 200Q240 250 244 170M90 206Q80 250 44 240M140 206Q150 250 186 240",
      darkSkin,
      36,
    ),
    head.body,
    moved(40, 72, eyes.open.body),
    moved(75, 152, mouths.grin.body),
    moved(8, -44, hat.body),
  );
