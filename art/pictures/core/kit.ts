/*
 * Draws the reusable pieces of the interface: panels, rows, buttons, tracks, toasts, bubbles and
 * small signs. Many of them are stretched to the size they are needed in, so they carry slice
 * margins, in the order left, top, right, bottom, which keep their shape while the middle grows.
 * Those margins have to be at least as large as the rounded corners, and the bottom one often also
 * holds a darker lower edge. Families in several colours come from one function each, which keeps
 * their sizes and margins equal.
 */
import {
  banner,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  icon,
  moved,
  type Picture,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  shade,
  sign,
  standing,
  standingDisc,
  stroke,
  turned,
} from "../../draw/index.ts";

/**
 * The face is 96 - 8 = 88 high, so a radius of 44 makes the ends half circles. The margins leave
 * 80 of the width and 2 of the height to stretch, and are larger than the radius so that the
 * curves stay outside the stretched part.
 */
const button = (colour: string): Picture =>
  picture(180, 96, standing(0, 0, 180, 96, { colour, radius: 44, border: 6, lift: 8 }), { slice: [50, 46, 50, 48] });

/**
 * Follows the same rule at a smaller size: 68 - 6 = 62 is twice the radius of 31. It has its own
 * border and lift rather than being a scaled button, whose lines would become thinner.
 */
const smallButton = (colour: string): Picture =>
  picture(120, 68, standing(0, 0, 120, 68, { colour, radius: 31, border: 5, lift: 6 }), { slice: [36, 32, 36, 34] });

/**
 * A one-colour rounded box that can grow both ways. The opacity belongs to the fill, so the dark
 * versions let the screen behind them show through.
 */
const plain = (radius: number, fill: string, opacity = 1): Picture => {
  // The size follows from the radius. For 12 it is 32, and margins of 14 on both sides leave a
  // middle of 4; the remainder is 4 for every radius, so a new size needs no further numbers.
  const size = radius * 2 + 8;
  return picture(size, size, box(0, 0, size, size, radius, { fill, opacity }), { slice: radius + 2 });
};

/**
 * The height of 28 equals the inner part of progress_track, 36 less 4 above and below, so the two
 * have to be changed together. The face is 3 shorter than the edge under it. The highlight covers
 * 5.5 to 10.5, inside the top margin of 13, so it keeps its thickness when the bar is made higher.
 */
const fill = (colour: string): Picture =>
  picture(
    60,
    28,
    box(0, 0, 60, 28, 14, { fill: edgeOf(colour) }) +
      box(0, 0, 60, 25, 12.5, { fill: down(shade(colour, 0.08), colour) }) +
      stroke("M13 8H47", "#fff", 5, { opacity: 0.45 }),
    { slice: [16, 13, 16, 13] },
  );

/**
 * The darker box shows 4 below the face. Corner and edge together take 22 + 4 = 26, which the
 * margin of 28 covers.
 */
const tile = (colour: string): Picture =>
  picture(96, 96, box(0, 0, 96, 96, 22, { fill: shade(colour, -0.1) }) + box(0, 0, 96, 92, 22, { fill: colour }), {
    slice: 28,
  });

/** A sunny wall behind a full-screen panel: broad soft beams that bear being stretched. */
function panelGround(): Picture {
  // Nine slanted beams, 45 wide with gaps of 45, each shifted 260 to the right on its way down.
  // They begin at -260 so that the lower left corner is crossed too: the first enters from the
  // side and ends between 0 and 45. The last line is at 670, just below the picture, so the ends
  // of the beams stay out of sight.
  const beams = Array.from({ length: 9 }, (_, index) =>
    path(`M${index * 90 - 260} 0H${index * 90 - 215}L${index * 90 + 45} 670H${index * 90}Z`, {
      fill: "#ffffff",
      opacity: 0.16,
    }),
  );
  return picture(375, 667, box(0, 0, 375, 667, 0, { fill: down("#bdeefb", "#fdf3d7", "#ffe9bd") }) + beams.join(""));
}

/**
 * Drawn around 0, 0, so moving it to a button's middle is enough to centre it.
 */
const cross = "M-11 -11L11 11M11 -11L-11 11";

/**
 * Three layers: an edge 4 lower, a white border of 5, and the coloured inside with a faint
 * gradient. The radius of 36 is half the height of 72, and margins of 36 and 38 leave 2 of the
 * height of 76 to stretch.
 */
const toast = (colour: string): Picture =>
  picture(
    160,
    76,
    box(0, 4, 160, 72, 36, { fill: edgeOf(colour) }) +
      box(0, 0, 160, 72, 36, { fill: "#fff" }) +
      box(5, 5, 150, 62, 31, { fill: down(shade(colour, 0.04), shade(colour, -0.05)) }),
    { slice: [40, 36, 40, 38] },
  );

const toggle = (on: boolean): Picture => {
  // Off is told by the grey as well as by the knob's place.
  const colour = on ? colours.green : colours.grey;
  // The two states have the same size and differ in colour and knob, so one can replace the other
  // without a shift. The knob's places, 74 and 30, are mirrored about the middle at 52. The
  // coloured box starts 4 below the darker one and ends level with it at 51, so the dark line is
  // at the top and the track looks sunken.
  return picture(
    104,
    60,
    box(0, 0, 104, 56, 28, { fill: "#fff" }) +
      box(5, 5, 94, 46, 23, { fill: edgeOf(colour) }) +
      box(5, 9, 94, 42, 21, { fill: colour }) +
      circle(on ? 74 : 30, 32, 25, { fill: "#000", opacity: 0.18 }) +
      circle(on ? 74 : 30, 28, 25, { fill: down("#ffffff", "#f1ead9") }),
  );
};

/** A bubble whose tail lies in the left margin, so that it keeps its shape when the bubble grows. */
function bubble(): Picture {
  // The body spans 8 to 152 across and 8 to 96 down. The tail leaves its lower side between x 40
  // and 70 and ends at 44, 118.
  const shape = "M34 8H126Q152 8 152 34V70Q152 96 126 96H70L44 118Q46 104 40 96H34Q8 96 8 70V34Q8 8 34 8Z";
  // The left margin of 80 is twice the right one because it has to hold the tail, up to x 70. The
  // bottom margin of 56 starts at y 72, so the tail's whole height is fixed as well.
  return picture(160, 128, moved(0, 4, path(shape, rimmed("#c9a368", 8))) + path(shape, rimmed("#ffffff", 8)), {
    slice: [80, 40, 40, 56],
  });
}

/**
 * Has no margins and so is meant for one shape. The white tail goes under the white circle, which
 * hides its flat top and leaves the tip at 111 standing out below the circle's end at 104.
 */
const speech = (): Picture =>
  picture(
    112,
    116,
    circle(56, 54, 52, { fill: "#b98d4f", opacity: 0.5 }) +
      path("M42 90L56 111L70 90Z", rimmed("#ffffff", 8)) +
      circle(56, 52, 52, { fill: "#ffffff" }) +
      circle(56, 52, 44, { fill: down("#fffdf5", "#fff1cf") }),
  );

function spinner(): Picture {
  // One dot above the middle is turned by 0, 45 and so on to 315 degrees. Size and opacity rise
  // with the index, from 4 and 0.3 to 8.9 and 1, which gives the ring a faint tail and a bright
  // head. More dots would need a smaller step in opacity to stay at or below 1.
  const dots = Array.from({ length: 8 }, (_, index) =>
    turned(48, 48, index * 45, 1, circle(48, 14, 4 + index * 0.7, { fill: "#fff", opacity: 0.3 + index * 0.1 })),
  );
  return picture(96, 96, dots.join(""));
}

/** Flat, so that the stretches join. */
const track = (fill: string) => picture(12, 12, box(0, 0, 12, 12, 0, { fill }), { slice: 4 });

/**
 * In the dialog the bottom margin is the other 60 plus the 12 of the dark edge; a deeper edge
 * needs a larger margin there. The number dot leaves 2 of its 42 to stretch, so it is round for
 * short texts and widens for long ones. The masks are one flat colour, so their margins guard no
 * corners. The info tail ends in a filled shape without a rim, shifted up to cover the line where
 * it meets its box.
 */
const pictures: Pictures = {
  "image/kit/dialog": picture(
    160,
    172,
    box(0, 12, 160, 160, 50, { fill: "#c46a1f" }) +
      box(0, 0, 160, 160, 50, { fill: "#ffffff" }) +
      box(8, 8, 144, 144, 42, { fill: colours.panel }),
    { slice: [60, 60, 60, 72] },
  ),
  "image/kit/panel_ground": panelGround(),
  "image/kit/panel_top": picture(
    96,
    120,
    box(0, 8, 96, 112, 40, { fill: "#c4551a" }) +
      box(0, 0, 96, 112, 40, { fill: "#ffffff" }) +
      box(0, 0, 96, 105, 34, { fill: down("#ffa35e", colours.orange) }),
    { slice: [44, 8, 44, 56] },
  ),
  "image/kit/dialog_field": plain(30, colours.field),
  "image/kit/title_banner": picture(400, 128, banner(400), { slice: [96, 50, 96, 60] }),
  "image/kit/btn_close": picture(
    80,
    84,
    standingDisc(40, 40, 39, colours.red, 7, 4) + moved(40, 40, sign(cross, 9, "#c22f2a")),
  ),

  "image/kit/row": picture(96, 96, paper(0, 0, 96, 96, 26, colours.row, colours.rowEdge), { slice: 32 }),
  "image/kit/row_green": picture(96, 96, paper(0, 0, 96, 96, 26, "#effbdf", "#a9d97e"), { slice: 32 }),
  "image/kit/row_orange": picture(96, 96, paper(0, 0, 96, 96, 26, "#fff1d0", "#ffb45e"), { slice: 32 }),
  "image/kit/row_grey": picture(96, 96, paper(0, 0, 96, 96, 26, "#efeae0", "#d3cab8"), { slice: 32 }),
  "image/kit/tile": tile("#d9f3c4"),
  "image/kit/tile_blue": tile("#c9ebfb"),
  "image/kit/tile_purple": tile("#e6d8fb"),
  "image/kit/tile_orange": tile("#ffdfae"),
  "image/kit/tile_red": tile("#ffd2c8"),
  "image/kit/tile_grey": tile("#e2dccf"),

  "image/kit/btn_orange": button(colours.orange),
  "image/kit/btn_green": button(colours.green),
  "image/kit/btn_red": button(colours.red),
  "image/kit/btn_grey": button(colours.grey),
  "image/kit/btn_blue": button(colours.blue),
  "image/kit/btn_purple": button(colours.purple),
  "image/kit/btn_yellow": button(colours.yellow),
  "image/kit/btn_pink": button(colours.pink),
  "image/kit/btn_orange_small": smallButton(colours.orange),
  "image/kit/btn_green_small": smallButton(colours.green),
  "image/kit/btn_red_small": smallButton(colours.red),
  "image/kit/btn_grey_small": smallButton(colours.grey),
  "image/kit/btn_blue_small": smallButton(colours.blue),
  "image/kit/btn_purple_small": smallButton(colours.purple),
  "image/kit/btn_yellow_small": smallButton(colours.yellow),
  "image/kit/btn_pink_small": smallButton(colours.pink),

  "image/kit/hud_round": picture(
    96,
    102,
    circle(48, 54, 47, { fill: "#b86a1b" }) +
      circle(48, 48, 47, { fill: "#ffffff" }) +
      circle(48, 48, 41, { fill: down("#fffaeb", "#ffeac0") }),
  ),
  "image/kit/hud_main": picture(
    224,
    234,
    standingDisc(112, 112, 111, colours.orange, 9, 11) + circle(112, 104, 84, { fill: "#ffb069", opacity: 0.75 }),
  ),
  "image/kit/pill": picture(
    80,
    48,
    box(0, 0, 80, 48, 24, { fill: "#ffffff", opacity: 0.5 }) + box(2.5, 2.5, 75, 43, 21.5, { fill: "#2b6487" }),
    { slice: 23 },
  ),
  "image/kit/btn_plus": picture(
    42,
    44,
    standingDisc(21, 21, 20, colours.green, 4, 3) + moved(21, 21, stroke("M-8 0H8M0 -8V8", "#fff", 6)),
  ),
  "image/kit/btn_minus": picture(
    42,
    44,
    standingDisc(21, 21, 20, colours.orange, 4, 3) + moved(21, 21, stroke("M-8 0H8", "#fff", 6)),
  ),
  "image/kit/dot": picture(
    32,
    32,
    circle(16, 16, 16, { fill: "#ffffff" }) + circle(16, 16, 11.5, { fill: down("#ff6f5f", "#f5362b") }),
  ),
  "image/kit/dot_quiet": picture(
    22,
    22,
    circle(11, 11, 11, { fill: "#ffffff" }) + circle(11, 11, 7.5, { fill: down("#ffd36b", "#ffb52e") }),
  ),
  "image/kit/dot_number": picture(
    42,
    40,
    box(0, 0, 42, 40, 20, { fill: "#ffffff" }) + box(4, 4, 34, 32, 16, { fill: down("#ff6f5f", "#f5362b") }),
    { slice: [20, 19, 20, 19] },
  ),
  "image/kit/tab_track": picture(
    100,
    84,
    box(0, 0, 100, 84, 42, { fill: "#ffffff" }) +
      box(4, 4, 92, 76, 38, { fill: "#e0bc85" }) +
      box(4, 8, 92, 72, 36, { fill: "#eccd9c" }),
    { slice: [46, 41, 46, 41] },
  ),
  "image/kit/line": picture(60, 6, box(0, 0, 60, 6, 3, { fill: "#dcb87f" }), { slice: [3, 2, 3, 2] }),

  "image/kit/progress_track": picture(
    60,
    36,
    box(0, 0, 60, 36, 18, { fill: "#ffffff" }) +
      box(4, 4, 52, 28, 14, { fill: "#b9905a" }) +
      box(4, 7, 52, 25, 12.5, { fill: "#d5b17c" }),
    { slice: [20, 17, 20, 17] },
  ),
  "image/kit/progress_green": fill(colours.green),
  "image/kit/progress_orange": fill(colours.orange),
  "image/kit/progress_blue": fill(colours.blue),
  "image/kit/progress_pink": fill(colours.pink),
  "image/kit/toggle_on": toggle(true),
  "image/kit/toggle_off": toggle(false),

  "image/kit/check": picture(56, 52, sign("M12 27L23 38L44 14", 11, "#2f8a22", "#7be05f")),
  "image/kit/arrow": picture(48, 64, sign("M16 14L33 32L16 50", 10, "#a5430f")),
  "image/kit/arrow_big": picture(
    80,
    96,
    moved(0, 4, path("M22 18L60 46L22 74Z", rimmed(edgeOf(colours.yellow), 22))) +
      path("M22 18L60 46L22 74Z", rimmed("#ffffff", 22)) +
      path("M22 18L60 46L22 74Z", rimmed(colours.yellow, 8)),
  ),
  "image/kit/btn_back": picture(
    80,
    84,
    standingDisc(40, 40, 39, colours.yellow, 7, 4) + moved(38, 40, sign("M7 -14L-8 0L7 14", 9, "#c07414")),
  ),
  "image/kit/lock": icon("locked", 72),
  "image/kit/btn_info": picture(
    56,
    59,
    standingDisc(28, 28, 27, colours.blue, 5, 3) +
      circle(28, 18, 4.5, { fill: "#fff" }) +
      stroke("M28 28V39", "#fff", 7.5),
  ),

  "image/kit/toast_red": toast(colours.red),
  "image/kit/toast_green": toast(colours.green),
  "image/kit/toast_dark": plain(36, colours.night, 0.9),
  "image/kit/bubble": bubble(),
  "image/kit/speech": speech(),
  "image/kit/info": picture(
    96,
    100,
    box(0, 4, 96, 96, 34, { fill: "#b98d4f" }) +
      box(0, 0, 96, 96, 34, { fill: "#ffffff" }) +
      box(6, 6, 84, 84, 28, { fill: "#fff3d6" }),
    { slice: [40, 40, 40, 44] },
  ),
  "image/kit/track": track("#e3cb98"),
  "image/kit/track_fill": track(colours.orange),
  "image/kit/info_tail": picture(
    56,
    40,
    moved(0, 4, path("M8 0L28 26L48 0Z", rimmed("#b98d4f", 10))) +
      path("M8 0L28 26L48 0Z", rimmed("#ffffff", 10)) +
      path("M8 -4L28 20L48 -4Z", { fill: "#fff3d6" }),
    { cut: "anywhere" },
  ),
  "image/kit/white_12": plain(12, "#ffffff"),
  "image/kit/white_24": plain(24, "#ffffff"),
  "image/kit/white_40": plain(40, "#ffffff"),
  "image/kit/dark_24": plain(24, colours.night, 0.55),
  "image/kit/dark_40": plain(40, colours.night, 0.55),
  "image/kit/item_mask": picture(16, 16, box(0, 0, 16, 16, 0, { fill: colours.night, opacity: 0.62 }), { slice: 4 }),
  /** For what stands on the dimmed screen without a panel. */
  "image/kit/deep_mask": picture(16, 16, box(0, 0, 16, 16, 0, { fill: "#14315c", opacity: 0.92 }), { slice: 4 }),
  "image/kit/input": picture(
    80,
    72,
    box(0, 0, 80, 72, 24, { fill: "#cda66a" }) + box(3, 5, 74, 64, 21, { fill: "#fffdf5" }),
    { slice: 28 },
  ),

  "image/kit/img_loading": spinner(),
  "image/kit/empty": picture(
    200,
    176,
    ellipse(100, 160, 84, 13, { fill: "#b98d4f", opacity: 0.25 }) +
      place("desert-island", 100, 84, 160, { saturate: 0.75, lighten: 0.06 }),
  ),

  "image/kit/level_plate": picture(
    84,
    36,
    box(0, 0, 84, 36, 18, { fill: "#ffffff" }) + box(4, 4, 76, 28, 14, { fill: down("#ff9350", "#ff7431") }),
    { slice: [18, 17, 18, 17] },
  ),
};

export default pictures;
