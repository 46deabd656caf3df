import { down, outwards, shade } from "./paint.ts";
import { colours, edgeOf, plump, standing } from "./parts.ts";
import { type Picture, picture } from "./picture.ts";
import { circle, group, moved, path, rimmed, starPath, stroke, turned } from "./shapes.ts";
import { text } from "./text.ts";

/**
 * Beams that turn behind a reward. They stay opaque until they have turned orange: half-transparent yellow over the blue
 * of a celebration would be olive.
 */
export function beams(): Picture {
  const rays = Array.from({ length: 14 }, (_, index) =>
    turned(
      240,
      240,
      (index * 360) / 14,
      1,
      path("M240 240L216 0H264Z", { fill: down("ff8a5a00", "ffa24fa8", "ffbe4cf2", "ffd95cff", "fff0a0ff") }),
    ),
  );
  return picture(
    480,
    480,
    circle(240, 240, 215, { fill: outwards("ffe27aff", "ffd04aff", "ffae3cf5", "ff9048a6", "ff7a5a33", "ff7a5a00") }) +
      rays.join("") +
      circle(240, 240, 112, { fill: outwards("fffef5ff", "fff8d0ff", "fff0a0a0", "ffe27a00") }),
  );
}

/** The board, the ends and the folds of a ribbon: orange for titles and successes, grey for defeats. */
const ribbons = {
  orange: [colours.orange, "#e06a22", "#8f3a0d"],
  grey: ["#8fa3c4", "#7488ab", "#4c5e80"],
} as const;

/** A board on a folded ribbon whose ends look out behind it, 128 high. */
export function banner(width: number, ribbon: keyof typeof ribbons = "orange"): string {
  const [colour, end, fold] = ribbons[ribbon];
  const tail = plump("M6 38H70V112H6L26 75Z", end, "#fff", 10) + path("M50 112L74 124V104Z", { fill: fold });
  return (
    tail +
    group({ transform: `translate(${width} 0) scale(-1 1)` }, tail) +
    standing(46, 0, width - 92, 112, { colour, radius: 32, border: 6, lift: 8 })
  );
}

const star = starPath(48, 51, 36, 5, 0.56);

/** The star at each end of a celebration's headline. */
export const headlineStar = picture(
  96,
  96,
  moved(0, 4, path(star, rimmed(edgeOf(colours.yellow), 22))) +
    path(star, rimmed("#ffffff", 22)) +
    path(star, rimmed(down(shade(colours.yellow, 0.12), colours.yellow), 10)) +
    stroke("M34 40L44 37", "#fff", 6, { opacity: 0.7 }),
);

const corner = (x: number, angle: number) =>
  group({ transform: `translate(${x} 48) rotate(${angle}) translate(-48 -48)` }, headlineStar.body);

/** A headline for skeletons that carry their words, 500 by 150; only that of a success has stars. */
export const headline = (words: string, isSuccess: boolean): Picture =>
  picture(
    500,
    150,
    moved(0, 22, banner(500, isSuccess ? "orange" : "grey")) +
      text(words, 250, 100, { size: 68, fill: "#fff", outline: isSuccess ? "#a5430f" : "#44567a" }) +
      (isSuccess ? corner(60, 14) + corner(440, -14) : ""),
  );
