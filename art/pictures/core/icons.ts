/*
 * Draws the icons for currencies, items, cards and buttons, most of them on a square of 96. Where
 * a ready icon will do, it is used directly or recoloured; otherwise parts are joined by drawn, in
 * which later arguments cover earlier ones. Objects used once are built as constants, and things
 * that come in several colours have a small function that takes the colour. Some heads, the
 * rubbish bag, the bird and a boss item come from the modules that own them, so a change there
 * shows up here as well.
 */
import { rubbishBag } from "../../board/rubbish.ts";
import {
  at,
  badge,
  box,
  card,
  circle,
  coin,
  colours,
  down,
  edgeOf,
  ellipse,
  gift,
  heap,
  icon,
  type Pictures,
  path,
  paw,
  petCoin,
  picture,
  place,
  playSign,
  rimmed,
  sign,
  standing,
  starPath,
  stroke,
  text,
  turned,
} from "../../draw/index.ts";
import { bird } from "../../games/bird.ts";
import { bossItems } from "../../guild/bossThings.ts";
import { cook, head, rascal } from "../../people/index.ts";

/** A picture of the usual icon size. */
const drawn = (...parts: string[]) => picture(96, 96, parts.join(""));

/**
 * The same star is laid twice, 4 apart in height, so that the darker one shows as a lower edge.
 * The dots are listed as x, y, x, y: even places make a circle with the number after them and odd
 * places make nothing, so ten numbers give five dots, the first at 48, 20. Eyes and mouth are
 * centred on x 48.
 */
const starfish = drawn(
  path(starPath(48, 55, 34, 5, 0.5), rimmed("#c9501a", 20, "#c9501a")),
  path(starPath(48, 51, 34, 5, 0.5), rimmed("#ff9350", 20, "#ff9350")),
  path(starPath(48, 51, 24, 5, 0.46), rimmed("#ffb27a", 8, "#ffb27a")),
  ...[48, 20, 26, 42, 70, 42, 33, 74, 63, 74].flatMap((x, index, all) =>
    index % 2 ? [] : [circle(x, all[index + 1] ?? 0, 3.5, { fill: "#fff0d8" })],
  ),
  circle(40, 49, 3.6, { fill: "#5b2a10" }),
  circle(56, 49, 3.6, { fill: "#5b2a10" }),
  stroke("M43 56Q48 61 53 56", "#5b2a10", 3),
);

/**
 * Stick and grip are each stroked twice, 13 wide in the dark colour and then 7 in the light one,
 * which leaves an outline of 3 on both sides. The blade comes last because it has to cover the
 * lower end of the stick at 58, 52.
 */
const shovel = drawn(
  stroke("M28 14L58 52", "#8a4b20", 13),
  stroke("M28 14L58 52", "#c98345", 7),
  stroke("M17 20L36 6", "#b3281c", 13),
  stroke("M17 20L36 6", "#ff6b5c", 7),
  path("M46 56L66 40C84 52 90 70 88 86C72 90 54 80 46 56Z", rimmed(down("#e8f1f8", "#9db4c9"), 5, "#5f7a92")),
);

/**
 * The first path is the whole lump with its outline; the three others are facets laid on it, and
 * the parts they leave free show its gradient. The facets share corners with each other and with
 * the lump, such as 54, 42 where the three meet, so a corner must be moved in every path that
 * names it or a gap opens.
 */
const nugget = drawn(
  path("M14 66L22 38L44 20L68 26L84 48L80 74L52 84L24 80Z", rimmed(down("#ffe27a", "#f5a623"), 8, "#c9760f")),
  path("M22 38L44 20L68 26L54 42Z", { fill: "#fff3b8" }),
  path("M54 42L84 48L80 74L58 66Z", { fill: "#f2a02a" }),
  path("M22 38L54 42L58 66L24 80L14 66Z", { fill: "#ffd04d" }),
);

/**
 * The hinge is painted first, so the fan hides its upper part. The outer ribs are pairs mirrored
 * about x 48: one starts at 42 and ends at 28, its partner starts at 54 and ends at 68.
 */
const scallop = drawn(
  path("M34 74H62L66 88H30Z", rimmed("#d9528a", 6, "#d9528a")),
  path(
    "M48 82C26 78 6 54 10 38C14 26 22 26 26 20C32 10 40 14 48 10C56 14 64 10 70 20C74 26 82 26 86 38C90 54 70 78 48 82Z",
    {
      ...rimmed(down("#ffb9d2", "#ff7fae"), 4, "#d9528a"),
    },
  ),
  stroke("M48 76V20M42 74Q26 50 28 28M54 74Q70 50 68 28M38 72Q16 56 16 42M58 72Q80 56 80 42", "#fff", 4, {
    opacity: 0.75,
  }),
);

/**
 * The gift is scaled to 0.72, but the extras are not: they are given in the icon's own coordinates
 * and lie in front of the gift.
 */
const giftBox = (colour: string, ...extra: string[]) => drawn(at(48, 93, 0.72, gift(colour)), ...extra);

/**
 * Two boxes with the same top make the body; the second is 5 shorter, which leaves a dark edge at
 * the bottom. The bands run from 13 to 82 across lid and body alike, so they must follow both, and
 * the lock must follow the seam at 47 that it interrupts.
 */
const chest = drawn(
  ellipse(48, 88, 40, 6, { fill: "#2b5a1e", opacity: 0.25 }),
  box(8, 44, 80, 44, 9, { fill: "#7a3f14" }),
  box(8, 44, 80, 39, 9, { fill: down("#c9772f", "#a9591f") }),
  path("M8 48V36Q8 10 34 10H62Q88 10 88 36V48Z", { fill: down("#e08c3c", "#b9652a") }),
  stroke("M24 13V82M72 13V82", "#ffc53d", 9),
  stroke("M9 47H87", "#7a3f14", 5),
  box(36, 38, 24, 24, 7, rimmed("#ffd75e", 4, "#d0821a")),
  circle(48, 48, 4, { fill: "#7a3f14" }),
  stroke("M48 49V55", "#7a3f14", 4),
);

/**
 * Painted from back to front so that things seem to be in the bowl: bone and glass, then the dark
 * opening, then the food, then the front wall, which hides what reaches below 47. Odd pieces of
 * food sit 5 higher, so their heights go 44, 39, 44, 39, 44.
 */
const petBowl = drawn(
  ellipse(48, 86, 40, 6, { fill: "#2b5a1e", opacity: 0.25 }),
  place("bone", 66, 30, 44, { angle: 40 }),
  place("glass-of-milk", 34, 26, 50, { angle: -8 }),
  ellipse(48, 48, 36, 13, { fill: "#8d4d1f" }),
  ...[22, 34, 46, 58, 70].map((x, index) =>
    circle(x + 2, 44 - (index % 2) * 5, 8.5, { fill: index % 2 ? "#c9772f" : "#b0622a" }),
  ),
  path("M10 47H86L79 80Q77 86 70 86H26Q19 86 17 80Z", { fill: down("#6fc8fb", "#3a9de0") }),
  stroke("M12 49H84", "#d4f0ff", 6),
  paw(48, 68, 24, "#ffffff"),
);

/** In the colour of the pet box that it opens. */
function boxKey(colour: string) {
  // The rim widens the whole outline evenly: it adds its full amount to the stroke's width and
  // half to the circle's radius, which is the same growth on each side. A rim of 6 gives a stroke
  // of 17 and a radius of 25.
  const key = (paint: string, rim: number) =>
    stroke("M48 44V86M48 84H63M48 69H60", paint, 11 + rim) + circle(48, 28, 22 + rim / 2, { fill: paint });
  // The widest key must come first. With rims of 13, 6 and 0 the circles have radii of 28.5, 25
  // and 22, so a white band of 3.5 and a darker one of 3 stay visible around the coloured key.
  return drawn(
    turned(48, 48, 40, 0.98, key("#fff", 13), key(edgeOf(colour), 6), key(colour, 0), paw(48, 28, 28, "#ffffff")),
  );
}

/**
 * Everything is inside one turn, so sheet, lettering and face tilt together by 5 degrees about the
 * icon's middle. The darker sheet has the same size and lies 3 lower, to give the paper an edge.
 */
const wanted = drawn(
  turned(
    48,
    48,
    -5,
    1,
    box(14, 7, 68, 85, 7, { fill: "#b0813f" }),
    box(14, 4, 68, 85, 7, { fill: down("#fbe7b8", "#efcd8a") }),
    box(22, 12, 52, 13, 4, { fill: "#d8442f" }),
    text("WANTED", 48, 22.5, { size: 11.5, fill: "#fff" }),
    box(24, 30, 48, 46, 6, { fill: "#d9ab63" }),
    head(rascal, 48, 59, 36, "sly"),
    stroke("M30 82H66", "#b0813f", 4),
  ),
);

/**
 * The star goes second so that it overlaps the upper right of the piece.
 */
const puzzle = drawn(place("puzzle-piece", 46, 50, 88, { hue: 44, saturate: 1.6 }), place("glowing-star", 70, 24, 42));

/**
 * Returns bare shapes rather than a picture, so the caller has to wrap them in drawn. The sign
 * sits at y 46, not at the box's middle of 49, because the lowest 6 of the 70 are the edge: the
 * face runs from 14 to 78.
 */
const video = (colour: string) =>
  standing(8, 14, 80, 70, { colour, radius: 20, border: 5, lift: 6 }) + playSign(48, 46, 26);

/**
 * The arrowhead's dark outline falls across the end of the shaft at 58, 40. Stroking the shaft
 * once more in white covers that line and makes the two read as one arrow.
 */
const share = drawn(
  sign("M18 76Q20 42 58 40", 11, "#3c7a2d"),
  sign("M52 18L76 40L52 62", 11, "#3c7a2d"),
  stroke("M18 76Q20 42 58 40", "#fff", 11),
);

/** What a bought or earned boost does for the visitors, on a sky-blue ground. */
const boost = (name: string, note = "") =>
  drawn(
    standing(4, 4, 88, 88, { colour: colours.blue, radius: 26, border: 5, lift: 6 }),
    place(name, 48, 45, 62),
    note && badge(note, 76, 74, colours.orange, 17),
  );

/** The set's logs are nearly black; these are the brown of the town's signs. */
const warm = { turn: 14, saturate: 1.3, lighten: 0.1 };

/**
 * The path carries the whole symbol. Its ring is an arc that ends a tenth beside its start, at
 * 23.9 instead of 24, because SVG draws nothing for an arc whose two ends are the same point. The
 * height is 2 more than the width for part of the raised edge.
 */
const gender = (colour: string, d: string) =>
  picture(48, 50, standing(0, 0, 48, 50, { colour, radius: 24, border: 4, lift: 3 }) + stroke(d, "#ffffff", 5));

/**
 * The names ending in 2 for gold, diamond, wood and energy are heaps on a larger 128 x 112
 * picture; their last entry is the biggest and lies in front. The logs pass warm each time, since
 * a look applies to a single log. A boost without a note adds an empty string, which leaves no
 * trace when the parts are joined.
 */
const pictures: Pictures = {
  "image/comIcon/gender0": gender(colours.pink, "M24 12A7.5 7.5 0 1 1 23.9 12M24 27V38M18 33H30"),
  "image/comIcon/gender1": gender(colours.blue, "M20 20A7.5 7.5 0 1 1 19.9 20M26 21L34 13M26 13H34V21"),
  "image/main/pet_Icon": picture(48, 46, paw(24, 23, 48, "#c4551a") + paw(24, 21, 42, "#ffffff")),
  "image/comIcon/offlie_icon_steal": picture(72, 72, head(rascal, 36, 44, 54, "sly")),
  "image/comIcon/offlie_icon_ad": icon("loudspeaker", 72),
  "image/comIcon/offlie_icon_attack": picture(72, 72, rubbishBag(36, 68, 0.54)),

  "image/comIcon/comIcon_gold": icon("coin", 96),
  "image/comIcon/comIcon_gold2": picture(128, 112, heap("coin", [40, 70, 72], [90, 72, 72], [64, 44, 80])),
  "image/comIcon/comIcon_diamond": icon("gem-stone", 96),
  "image/comIcon/comIcon_diamond2": picture(
    128,
    112,
    heap("gem-stone", [38, 74, 66, { angle: -14 }], [92, 74, 66, { angle: 14 }], [64, 46, 88]),
  ),
  "image/comIcon/comIcon_wood": icon("wood", 96, warm),
  "image/comIcon/comIcon_wood2": picture(
    128,
    112,
    heap(
      "wood",
      [38, 68, 76, { angle: -12, ...warm }],
      [92, 68, 76, { angle: 12, flip: true, ...warm }],
      [64, 54, 92, warm],
    ),
  ),
  "image/comIcon/comIcon_energy": icon("game-die", 96),
  "image/comIcon/comIcon_energy2": picture(
    128,
    112,
    heap("game-die", [84, 66, 78, { angle: 14 }], [44, 52, 88, { angle: -6 }]),
  ),
  "image/comIcon/comIcon_prestige": drawn(
    path(starPath(48, 51, 36, 5, 0.55), rimmed("#d98a12", 16, "#d98a12")),
    path(starPath(48, 51, 36, 5, 0.55), rimmed(down("#ffe680", "#ffc93c"), 5, "#ffd75e")),
  ),
  "image/comIcon/comIcon_guildCoin": drawn(
    coin("#3f9fee"),
    path(
      "M48 25Q57 32 67 32V48Q67 64 48 73Q29 64 29 48V32Q39 32 48 25Z",
      rimmed(down("#fff0a0", colours.yellow), 4, "#fff"),
    ),
    path(starPath(48, 48, 11), rimmed(colours.orange, 2)),
  ),
  "image/comIcon/comIcon_petCoin": drawn(petCoin),

  "image/comIcon/comIcon_slingshot1": starfish,
  "image/comIcon/comIcon_slingshot2": scallop,
  "image/comIcon/comIcon_slingshot3": icon("spiral-shell", 96, { hue: 28, saturate: 4 }),
  "image/comIcon/comIcon_slingshot4": icon("oyster", 96),
  "image/comIcon/comIcon_slingshotStone": drawn(bird(48, 48, 94)),
  "image/comIcon/comIcon_slingshotCard": icon("telescope", 96),

  "image/comIcon/comIcon_parkExpelCard": drawn(
    card(colours.red, place("automobile", 48, 50, 44), place("prohibited", 68, 72, 36)),
  ),
  "image/comIcon/comIcon_parkParts": drawn(place("gear", 40, 42, 74), place("nut-and-bolt", 66, 66, 54)),
  "image/comIcon/comIcon_parkGas": drawn(
    place("oil-drum", 48, 48, 92, { hue: 8 }),
    place("droplet", 48, 54, 38, { hue: 44 }),
  ),

  "image/comIcon/comIcon_redbag1": giftBox(colours.blue),
  "image/comIcon/comIcon_redbag2": giftBox(colours.purple),
  "image/comIcon/comIcon_redbag3": giftBox(colours.red, place("glowing-star", 70, 66, 46)),
  "image/comIcon/comIcon_redbag5": drawn(card(colours.green, head(cook, 48, 60, 46))),
  "image/comIcon/comIcon_redbag_video": giftBox(
    colours.green,
    circle(68, 66, 21, { fill: "#fff" }),
    playSign(68, 66, 20, colours.red),
  ),
  "image/comIcon/comIcon_giftType6": icon("wrapped-gift", 96),
  "image/comIcon/comIcon_box": chest,

  "image/comIcon/comIcon_horn": icon("loudspeaker", 96),
  "image/comIcon/comIcon_nbJigsaw": puzzle,
  "image/comIcon/comIcon_doublegold": drawn(
    card(colours.orange, place("coin", 48, 46, 48)),
    badge("x2", 73, 73, colours.red),
  ),
  "image/comIcon/comIcon_videoCard": drawn(card(colours.purple, place("clapper-board", 48, 48, 46))),
  "image/comIcon/comIcon_wantedCard": wanted,
  "image/comIcon/comIcon_vipDay": drawn(
    place("crown", 48, 36, 78),
    standing(8, 54, 80, 38, { colour: colours.red, radius: 17, border: 4, lift: 5 }),
    text("VIP", 48, 79, { size: 23, fill: "#fff3a8", outline: "#a5201a", outlineWidth: 5 }),
  ),

  "image/comIcon/comIcon_petFood": petBowl,
  "image/comIcon/comIcon_petToy": drawn(place("teddy-bear", 42, 44, 80), place("yarn", 68, 70, 46)),
  "image/comIcon/comIcon_petMedicine": drawn(place("lotion-bottle", 42, 46, 84), place("pill", 70, 70, 44)),
  "image/comIcon/comIcon_petTicket": drawn(card(colours.orange, paw(48, 49, 46, "#ffffff"))),
  "image/comIcon/comIcon_petBoxKey1": boxKey("#d9944f"),
  "image/comIcon/comIcon_petBoxKey2": boxKey(colours.blue),
  "image/comIcon/comIcon_petBoxKey3": boxKey(colours.yellow),

  "image/comIcon/comIcon_mergeEnergy": icon("high-voltage", 96),
  "image/comIcon/comIcon_airTicket": drawn(card(colours.blue, place("airplane", 48, 48, 52))),
  "image/comIcon/comIcon_colorStone": drawn(
    place("gem-stone", 32, 60, 56, { hue: 335 }),
    place("gem-stone", 64, 60, 56, { hue: 130 }),
    place("gem-stone", 48, 36, 60, { hue: 275 }),
  ),
  "image/comIcon/comIcon_popularizeCoin": drawn(coin("#ff7fae"), place("loudspeaker", 48, 48, 44)),
  "image/comIcon/comIcon_guildOctopusSpirit": bossItems.spirit,
  "image/comIcon/comIcon_goldWashShovel": shovel,
  "image/comIcon/comIcon_goldWashFlag": icon("triangular-flag", 96),
  "image/comIcon/comIcon_goldWashBone": icon("bone", 96),
  "image/comIcon/comIcon_goldWashGold": nugget,
  "image/comIcon/comIcon_clock": icon("alarm-clock", 96),
  "image/comIcon/comIcon_heart": icon("red-heart", 96),
  "image/comIcon/comIcon_fruit1": icon("strawberry", 96),
  "image/comIcon/comIcon_fruit2": icon("tangerine", 96),
  "image/comIcon/comIcon_fruit3": icon("peach", 96),
  "image/comIcon/comIcon_fruit4": icon("watermelon", 96),

  "image/button/btn_video": drawn(video(colours.red)),
  "image/button/btn_videoCard ": drawn(card(colours.purple, playSign(48, 46, 26))),
  "image/button/btn_share": share,
  "image/visitor/v_icon2": boost("coin", "x2"),
  "image/visitor/v_icon3": boost("hourglass-done"),
};

export default pictures;
