/*
 * Draws the shared parts of the interface: buttons, frames, tabs, bars, ribbons, gifts, clouds and
 * effects. Small factories take a colour or a state and return a picture, and the `pictures` table
 * calls them and gives every result its path. Pictures that have to grow carry a slice, the
 * margins at left, top, right and bottom that keep their shape while the middle stretches. The
 * table is filled as soon as the module loads, so all constants that the factories read must be
 * set above it.
 */
import {
  arc,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  icon,
  moved,
  numbered,
  outwards,
  type Picture,
  type Pictures,
  paper,
  path,
  picture,
  place,
  plump,
  shade,
  sign,
  standing,
  standingDisc,
  starPath,
  stroke,
  turned,
} from "../draw";

/**
 * The margins hold the corners of radius 44 and the lip at the foot. Between them remain 180 - 100
 * = 80 across and 96 - 94 = 2 down, enough to stretch both ways.
 */
const button = (colour: string): Picture =>
  picture(180, 96, standing(0, 0, 180, 96, { colour, radius: 44, border: 6, lift: 8 }), { slice: [50, 46, 50, 48] });

/**
 * A version with its own finer border and lip, since a shrunken large button would get thinner
 * lines. The middle that stretches is 48 by 2.
 */
const smallButton = (colour: string): Picture =>
  picture(120, 68, standing(0, 0, 120, 68, { colour, radius: 31, border: 5, lift: 6 }), { slice: [36, 32, 36, 34] });

const plain = (radius: number, fill: string, opacity = 1): Picture => {
  // The size follows from the radius so that 4 units always remain to stretch: radius 24 gives a
  // size of 56 and margins of 26, and 56 - 52 = 4. The margin is 2 more than the radius, which
  // keeps the curve out of the stretched part.
  const size = radius * 2 + 8;
  return picture(size, size, box(0, 0, size, size, radius, { fill, opacity }), { slice: radius + 2 });
};

/**
 * As high as the groove in `progress_track`, 28. The shine lies within the top margin and crosses
 * the middle, so it grows longer with the bar but not thicker.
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
 * The lighter box is 4 shorter than the one behind it, and that difference is the rim at the foot.
 */
const tile = (colour: string): Picture =>
  picture(96, 96, box(0, 0, 96, 96, 22, { fill: shade(colour, -0.1) }) + box(0, 0, 96, 92, 22, { fill: colour }), {
    slice: 28,
  });

/** An orange board on a folded ribbon whose ends look out behind it. */
function banner(): Picture {
  const end = "M6 38H70V112H6L26 75Z";
  // The dark triangle is the fold. It reaches down to 124 while the board ends at 112, so its
  // lower part stays visible.
  const tail = plump(end, "#e06a22", "#fff", 10) + path("M50 112L74 124V104Z", { fill: "#8f3a0d" });
  // The right tail is the left one mirrored, x becoming 400 - x. The board comes last and covers
  // the inner ends of both. The margins of 96 hold a tail and a board corner, which ends at 46 +
  // 32 = 78, so only the plain middle stretches.
  return picture(
    400,
    128,
    tail +
      group({ transform: "translate(400 0) scale(-1 1)" }, tail) +
      standing(46, 0, 308, 112, { colour: colours.orange, radius: 32, border: 6, lift: 8 }),
    { slice: [96, 50, 96, 60] },
  );
}

/**
 * Drawn around the origin, so `moved` can set its middle straight onto the centre of a disc.
 */
const cross = "M-11 -11L11 11M11 -11L-11 11";

const toast = (colour: string): Picture =>
  picture(
    160,
    76,
    box(0, 4, 160, 72, 36, { fill: shade(colour, -0.22), opacity: 0.55 }) +
      box(0, 0, 160, 72, 36, { fill: "#fff" }) +
      box(5, 5, 150, 62, 31, { fill: down(shade(colour, 0.04), shade(colour, -0.05)) }),
    { slice: [40, 36, 40, 38] },
  );

const tab = (colour: string, active: boolean): Picture => {
  // The idle tab starts 10 lower in a picture of the same size, so the active one stands out while
  // both share the same slice.
  const top = active ? 0 : 10;
  // Insets the left, top and right sides but lets every outline end at 90. The rim therefore has
  // no line at the bottom, and the tab runs openly into what lies below. With inset 6 and top 0
  // the sides are at 6 and 134 and the upper edge is at 6.
  const shape = (inset: number) =>
    `M${inset} 90V${top + 30}Q${inset} ${top + inset} ${30} ${top + inset}H${110}Q${140 - inset} ${top + inset} ${140 - inset} ${top + 30}V90Z`;
  const body = path(shape(0), { fill: active ? "#fff" : "#d9b77a" }) + path(shape(active ? 6 : 4), { fill: colour });
  return picture(140, 90, body, { slice: [40, 44, 40, 20] });
};

const toggle = (on: boolean): Picture => {
  const colour = on ? colours.green : colours.grey;
  // The knob's two places lie 22 on either side of the middle, 52. With radius 25 it touches the
  // groove's ends exactly: 30 - 25 = 5 and 74 + 25 = 99.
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
  // The tail hangs from 96 down to 118, so the bottom margin of 56, which begins at 72, has to
  // hold it as well. The helper `outline` is a constant set further down; that works because
  // `bubble` is first called after it.
  const shape = "M34 8H126Q152 8 152 34V70Q152 96 126 96H70L44 118Q46 104 40 96H34Q8 96 8 70V34Q8 8 34 8Z";
  return picture(160, 128, moved(0, 4, path(shape, outline("#c9a368"))) + path(shape, outline("#ffffff")), {
    slice: [80, 40, 40, 56],
  });
}

/**
 * A stroke in the colour of the fill widens the shape by 4 on each side and rounds its corners.
 */
const outline = (colour: string) => ({ fill: colour, stroke: colour, strokeWidth: 8, strokeLinejoin: "round" });

/**
 * The tail is painted before the white disc, which hides its flat base and leaves only the tip
 * showing.
 */
const speech = (): Picture =>
  picture(
    112,
    116,
    circle(56, 54, 52, { fill: "#b98d4f", opacity: 0.5 }) +
      path("M42 92L56 114L70 92Z", outline("#ffffff")) +
      circle(56, 52, 52, { fill: "#ffffff" }) +
      circle(56, 52, 44, { fill: down("#fffdf5", "#fff1cf") }),
  );

/** Beams that turn behind a reward; they fade out towards the rim. */
function rays(): Picture {
  // Twelve beams, 30 degrees apart. Each is about 16 degrees wide, so gaps of about 14 remain. The
  // last two digits of a colour are its opacity: the gradient starts clear at the beam's outer end
  // and is strongest at the centre, and it turns along with the beam.
  const beams = Array.from({ length: 12 }, (_, index) =>
    turned(240, 240, index * 30, 1, path("M240 240L206 0H274Z", { fill: down("fff3a000", "fff3a0e6") })),
  );
  return picture(
    480,
    480,
    circle(240, 240, 240, { fill: outwards("fff8c8e6", "fff3a066", "fff3a000") }) + beams.join(""),
  );
}

function star(colour: string): Picture {
  const d = starPath(48, 51, 36, 5, 0.56);
  // One outline, painted three times. The strokes of 22 add 11 on each side and the coloured one
  // of 10 adds 5, so a white rim of 6 remains. The lowest copy, shifted by 4, gives the darker
  // foot.
  return picture(
    96,
    96,
    moved(0, 4, path(d, rounded(edgeOf(colour), 22))) +
      path(d, rounded("#ffffff", 22)) +
      path(d, rounded(down(shade(colour, 0.12), colour), 10)) +
      stroke("M34 40L44 37", "#fff", 6, { opacity: 0.7 }),
  );
}

/**
 * Like `outline`, but with a free width, so that copies of one path can be stacked as rims. It
 * must be set before `star` is first called.
 */
const rounded = (colour: string, width: number) => ({
  fill: colour,
  stroke: colour,
  strokeWidth: width,
  strokeLinejoin: "round",
});

/** The strip behind a headline; only its middle grows. */
function ribbon(colour: string): Picture {
  // The darkest piece is the fold; the band painted later covers its top, and the rest hangs out
  // below.
  const end =
    path("M4 26H64V84H4L20 55Z", { fill: shade(colour, -0.12) }) +
    path("M40 84L64 96V76Z", { fill: shade(colour, -0.3) });
  // The left margin of 80 holds the whole end, which stops at 64, along with the band's corner.
  // Across, 160 units are left to stretch.
  return picture(
    320,
    100,
    end +
      group({ transform: "translate(320 0) scale(-1 1)" }, end) +
      box(40, 4, 240, 74, 12, { fill: edgeOf(colour) }) +
      box(40, 4, 240, 68, 12, { fill: down(shade(colour, 0.08), colour) }) +
      stroke("M52 13H268", "#fff", 3, { opacity: 0.6 }),
    { slice: [80, 40, 80, 50] },
  );
}

function spinner(): Picture {
  // Each dot sits 45 degrees after the one before and is larger and clearer, from radius 4 at
  // opacity 0.3 to 8.9 at 1. That makes a trail, which gives the picture a direction when it is
  // spun.
  const dots = Array.from({ length: 8 }, (_, index) =>
    turned(48, 48, index * 45, 1, circle(48, 14, 4 + index * 0.7, { fill: "#fff", opacity: 0.3 + index * 0.1 })),
  );
  return picture(96, 96, dots.join(""));
}

/**
 * Only the upper edge moves with `top`; the heights are worked out from it, so the foot stays at
 * 146 and the front at 140. Closed and open boxes thus stand on the same ground.
 */
const giftBody = (top: number) =>
  box(22, top, 116, 146 - top, 14, { fill: "#c22f2a" }) +
  box(22, top, 116, 140 - top, 14, { fill: down("#ff7a62", "#f2473c") }) +
  box(68, top, 24, 140 - top, 0, { fill: down("#ffe27a", "#ffc53d") });

/**
 * Painted over the body, whose upper edge it hides: the lid reaches down to 84, and the closed
 * body begins at 70.
 */
const giftLid =
  box(12, 46, 136, 38, 13, { fill: "#c22f2a" }) +
  box(12, 46, 136, 33, 13, { fill: down("#ff927c", "#ff5c4d") }) +
  box(66, 46, 28, 33, 0, { fill: "#ffd75e" }) +
  path("M80 46C60 46 34 40 38 22C42 6 70 14 80 46C90 14 118 6 122 22C126 40 100 46 80 46Z", {
    fill: down("#ffe27a", "#ffb52e"),
    stroke: "#e08a12",
    strokeWidth: 4,
    strokeLinejoin: "round",
  }) +
  circle(80, 44, 10, { fill: "#ffd75e", stroke: "#e08a12", strokeWidth: 4 });

const standingShadow = (y: number) => ellipse(80, y, 66, 12, { fill: "#2b5a1e", opacity: 0.25 });

/**
 * The open gift is 20 higher to make room for the lid, and its content is moved down by the same
 * 20. Its shadow lies at 164 of 180 and the closed one's at 144 of 160, both 16 above the lower
 * edge, so the two line up at the foot. The glow comes before the body, and the dark opening after
 * it, so that the box looks hollow.
 */
const gifts: Pictures = {
  "image/kit/gift_closed": picture(160, 160, standingShadow(144) + giftBody(70) + giftLid),
  "image/kit/gift_open": picture(
    160,
    180,
    moved(
      0,
      20,
      standingShadow(144),
      ellipse(80, 60, 70, 56, { fill: outwards("fff3a0ff", "fff3a000") }),
      giftBody(74),
      ellipse(80, 78, 56, 12, { fill: "#8f1f1b" }),
      ellipse(80, 80, 46, 8, { fill: "#ffe98a" }),
      moved(34, -32, turned(80, 60, 24, 0.82, giftLid)),
    ),
  ),
};

const confetti = ["#ff5c4d", "#ffc53d", "#66cf4f", "#4fb4f5", "#a97bf0", "#ff86b3"] as const;

/**
 * The number picks the shape by its remainder. Counting from 1, pieces 1 and 4 are discs, 2 and 5
 * streamers, 3 and 6 boxes, so the six colours show each shape twice.
 */
const confettiPiece = (colour: string, number: number): Picture => {
  const shapes = [
    box(5, 9, 22, 14, 4, { fill: colour }),
    circle(16, 16, 10, { fill: colour }),
    stroke("M6 20Q11 6 16 16T26 12", colour, 7),
  ];
  return picture(32, 32, shapes[number % shapes.length] ?? "");
};

/**
 * Each row is one cloud, written as flat triples of x, y and radius. Its length must stay a
 * multiple of three, or `cloud` cannot read it.
 */
const puffs = [
  [80, 150, 76, 190, 110, 104, 300, 140, 92, 380, 176, 60, 210, 190, 96],
  [70, 170, 62, 150, 110, 86, 260, 96, 100, 360, 160, 78, 200, 196, 84],
  [90, 140, 84, 210, 160, 96, 320, 110, 96, 386, 180, 52, 140, 200, 70],
] as const;

/** A heap of white balls with a bluish belly. */
function cloud(balls: readonly number[]): Picture {
  // Paints all balls in one colour, moved by `shift` and made smaller by half of it. The ball at
  // 80, 150 with radius 76 becomes white at 136 with radius 69: it ends at 205, while the bluish
  // one reaches 226, which leaves the belly showing.
  const heap = (shift: number, colour: string) =>
    Array.from({ length: balls.length / 3 }, (_, index) => {
      // The defaults stand in for a value the type allows to be absent; with full triples they are
      // not used.
      const [x = 0, y = 0, radius = 0] = balls.slice(index * 3, index * 3 + 3);
      return circle(x, y + shift, radius - Math.abs(shift) / 2, { fill: colour });
    }).join("");
  return picture(450, 300, heap(0, "#d3ecf8") + heap(-14, "#ffffff"));
}

const hand = place("backhand-index-pointing-up-light", 0, 0, 112);

/**
 * Painted from back to front throughout, so the darker foot of a part comes first. The dialog's
 * bottom margin is 12 larger than the others because it includes that foot. The avatar frame is
 * one path with an inner outline, and the even-odd rule leaves its middle open. The ring joins two
 * half circles, since a single arc that ends where it starts draws nothing.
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
  "image/kit/dialog_field": plain(30, colours.field),
  "image/kit/title_banner": banner(),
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
  "image/kit/btn_orange_small": smallButton(colours.orange),
  "image/kit/btn_green_small": smallButton(colours.green),
  "image/kit/btn_red_small": smallButton(colours.red),
  "image/kit/btn_grey_small": smallButton(colours.grey),
  "image/kit/btn_blue_small": smallButton(colours.blue),
  "image/kit/btn_purple_small": smallButton(colours.purple),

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
  "image/kit/pill_white": plain(24, "#ffffff"),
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
  "image/kit/dot_number": picture(
    42,
    40,
    box(0, 0, 42, 40, 20, { fill: "#ffffff" }) + box(4, 4, 34, 32, 16, { fill: down("#ff6f5f", "#f5362b") }),
    { slice: [20, 19, 20, 19] },
  ),
  "image/kit/tab_active": tab(colours.panel, true),
  "image/kit/tab_idle": tab("#f1d29a", false),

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
  "image/kit/check_box": picture(
    56,
    56,
    box(0, 0, 56, 56, 16, { fill: "#d9b77a" }) + box(4, 4, 48, 48, 12, { fill: colours.row }),
  ),
  "image/kit/arrow": picture(48, 64, sign("M16 14L33 32L16 50", 10, "#a5430f")),
  "image/kit/arrow_big": picture(
    80,
    96,
    moved(0, 4, path("M22 18L60 46L22 74Z", rounded(edgeOf(colours.yellow), 22))) +
      path("M22 18L60 46L22 74Z", rounded("#ffffff", 22)) +
      path("M22 18L60 46L22 74Z", rounded(colours.yellow, 8)),
  ),
  "image/kit/btn_back": picture(
    80,
    84,
    standingDisc(40, 40, 39, colours.orange, 7, 4) + moved(38, 40, sign("M7 -14L-8 0L7 14", 9, "#c4551a")),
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
  "image/kit/toast_dark": plain(36, colours.night, 0.78),
  "image/kit/bubble": bubble(),
  "image/kit/speech": speech(),
  "image/kit/white_12": plain(12, "#ffffff"),
  "image/kit/white_24": plain(24, "#ffffff"),
  "image/kit/white_40": plain(40, "#ffffff"),
  "image/kit/dark_12": plain(12, colours.night, 0.55),
  "image/kit/dark_24": plain(24, colours.night, 0.55),
  "image/kit/dark_40": plain(40, colours.night, 0.55),
  "image/kit/item_mask": picture(16, 16, box(0, 0, 16, 16, 0, { fill: colours.night, opacity: 0.62 }), { slice: 4 }),
  "image/kit/input": picture(
    80,
    72,
    box(0, 0, 80, 72, 24, { fill: "#cda66a" }) + box(3, 5, 74, 64, 21, { fill: "#fffdf5" }),
    { slice: 28 },
  ),
  "image/kit/scroll_thumb": picture(14, 40, box(1, 0, 12, 40, 6, { fill: "#b98d4f", opacity: 0.7 }), {
    slice: [6, 12, 6, 12],
  }),

  "image/kit/shadow": picture(120, 48, ellipse(60, 24, 60, 24, { fill: outwards("1f4a1673", "1f4a1659", "1f4a1600") })),
  "image/kit/rays": rays(),
  "image/kit/star": star(colours.yellow),
  "image/kit/star_empty": star("#cfc4ae"),
  "image/kit/ribbon_red": ribbon(colours.red),
  "image/kit/ribbon_blue": ribbon(colours.blue),
  "image/kit/ribbon_purple": ribbon(colours.purple),
  "image/kit/img_loading": spinner(),
  "image/kit/hand": picture(120, 120, moved(66, 66, hand)),

  "image/kit/avatar_frame": picture(
    112,
    114,
    path(
      "M28 0H84Q112 0 112 28V86Q112 114 84 114H28Q0 114 0 86V28Q0 0 28 0ZM30 9Q9 9 9 30V82Q9 103 30 103H82Q103 103 103 82V30Q103 9 82 9Z",
      {
        fill: "#ffffff",
        fillRule: "evenodd",
      },
    ),
    { slice: 36 },
  ),
  "image/kit/level_plate": picture(
    84,
    36,
    box(0, 0, 84, 36, 18, { fill: "#ffffff" }) + box(4, 4, 76, 28, 14, { fill: down("#ff9350", "#ff7431") }),
    { slice: [18, 17, 18, 17] },
  ),
  ...gifts,
  ...numbered("image/kit/confetti", confetti, confettiPiece),
  "image/kit/coin": icon("coin", 64),
  ...numbered("image/kit/cloud", puffs, cloud),
  "image/kit/ring": picture(120, 120, stroke(arc(60, 60, 52, 0, 180) + arc(60, 60, 52, 180, 360), "#ffffff", 10)),
};

export default pictures;
