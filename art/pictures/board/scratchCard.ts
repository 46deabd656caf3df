/*
 * Draws the parts of a scratch card: the ticket, the frames around its fields, the foil that
 * covers them and a few ornaments. Two helpers make the ticket and the foil for a given size, and
 * the export fills in sizes and colours.
 */
import {
  across,
  box,
  colours,
  down,
  heap,
  icon,
  type Pictures,
  path,
  picture,
  place,
  standing,
  starPath,
} from "../../draw/index.ts";

/**
 * The middle tone of the ticket's gradient.
 */
const violet = "#7b4bd6";

/** Foil with a row of stars. */
function foil(width: number, fill: string, mark: string) {
  // Stars stand 40 apart and start 40 from the left: a width of 480 gives 11, up to 440, and 200
  // gives 4, up to 160. Widths should be multiples of 40, or the right margin grows. Even stars
  // sit at 27 and odd ones at 54.
  const stars = Array.from({ length: width / 40 - 1 }, (_, index) =>
    path(starPath(40 + index * 40, index % 2 ? 54 : 27, 13), { fill: mark, opacity: 0.75 }),
  );
  return picture(width, 80, box(0, 0, width, 80, 16, { fill }) + stars.join(""));
}

/**
 * The violet field keeps 18 free at the top and sides but 28 at the bottom, which leaves room for
 * the lift of 10.
 */
const ticket = (width: number, height: number) =>
  standing(0, 0, width, height, { colour: colours.yellow, radius: 46, border: 6, lift: 10 }) +
  box(18, 18, width - 36, height - 46, 32, { fill: down("#9a66f0", violet, "#5a30b0") });

export default {
  "image/dice/scratch/card": picture(
    690,
    1060,
    ticket(690, 1060) +
      box(90, 147, 510, 46, 23, { fill: "#37007f", opacity: 0.45 }) +
      heap("gem-stone", [110, 82, 88], [580, 82, 88]) +
      heap("sparkles", [176, 54, 44], [514, 108, 40]),
    { alone: true },
  ),
  "image/dice/scratch/well": picture(96, 96, box(0, 0, 96, 96, 22, { fill: "#3d1a86" }), { slice: 30 }),
  "image/dice/scratch/frame": picture(
    96,
    96,
    box(4, 4, 88, 88, 22, { fill: "none", stroke: "#ffe65c", strokeWidth: 7 }),
    { slice: 30 },
  ),
  "image/dice/scratch/cover_row": foil(480, across("#c3c9dc", "#eef1f8", "#c3c9dc", "#e4e8f3"), "#9aa3bf"),
  "image/dice/scratch/cover_lucky": foil(200, across("#ffc53d", "#fff0b0", "#ffc53d"), "#e0951f"),
  "image/dice/scratch/trail": picture(40, 32, box(0, 0, 40, 32, 16, { fill: "#ff8a3c", opacity: 0.7 }), { slice: 15 }),
  "image/dice/scratch/finger": icon("backhand-index-pointing-up-light", 110),
  "image/dice/scratch/diamonds": picture(
    340,
    250,
    heap("gem-stone", [76, 160, 140], [264, 160, 140], [170, 126, 220]) + place("sparkles", 290, 44, 70),
  ),
} satisfies Pictures;
