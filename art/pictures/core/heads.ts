/*
 * Makes two sets of pictures that are meant to be stacked: square portraits and the ornamental
 * frames around them. Each set is a list of plain data passed through one drawing function, and
 * numbered names the results by their place in the list. Entries should therefore be added at the
 * end, since inserting one in the middle gives every later picture a different name. The
 * portrait's bust is clipped to the same rounded square as its ground, so hair and shoulders can't
 * stick out past the corners.
 */
import {
  box,
  circle,
  colours,
  down,
  group,
  type IconLook,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  shade,
  stroke,
} from "../../draw/index.ts";
import {
  baker,
  boy,
  bust,
  fisher,
  florist,
  girl,
  granny,
  type Look,
  type Mood,
  singer,
  surfer,
} from "../../people/index.ts";

/** The portraits that players choose from, each on its ground. The first two are the mayors. */
const faces: [look: Look, ground: string, mood?: Mood][] = [
  [girl, "#ffb13b"],
  [boy, "#6ecbf7"],
  [singer, "#ff9cbf"],
  [baker, "#8edb74"],
  [granny, "#c6a2f5"],
  [{ skin: "dark", hair: ["coils", "#2f2428"], clothes: "striped", shirt: "#ff5c4d", trousers: "#3d5a8e" }, "#ffd35e"],
  [{ skin: "tan", hair: ["scarf", "#8e6bff"], clothes: "buttoned", shirt: "#8e6bff", trousers: "#5b4a8e" }, "#7fd8cf"],
  [fisher, "#ffa585"],
  [florist, "#8fc9ff", "winking"],
  [surfer, "#b7e36a", "glad"],
  [
    { skin: "tan", hair: ["turban", "#ff8a3c"], beard: "full", clothes: "suit", shirt: "#5b6db8", trousers: "#4a4a78" },
    "#ffc1d6",
  ],
  [
    { skin: "tan", hair: ["ponytail", "#4a2c20"], clothes: "flowers", shirt: "#ffc53d", trousers: "#b2542e" },
    "#a9b8ff",
    "glad",
  ],
];

/** Heads are 100 x 100 and fill their square; frames of 136 x 136 lie over them with the same middle. */
const head = ([look, ground, mood]: (typeof faces)[number]) =>
  picture(
    100,
    100,
    box(0, 0, 100, 100, 22, { fill: down(shade(ground, 0.08), ground) }) +
      circle(50, 62, 44, { fill: "#ffffff", opacity: 0.28 }) +
      `<clipPath id="head">${box(0, 0, 100, 100, 22, {})}</clipPath>` +
      group({ clipPath: "url(#head)" }, bust(look, 50, 53, 80, mood)),
  );

/**
 * An entry needs a colour; the things are optional, and a frame without them is just its ring.
 */
interface Frame {
  colour: string;
  /** Decorations: icon, x, y, size. */
  things?: [name: string, x: number, y: number, size: number, look?: IconLook][];
}

/**
 * Positions are measured in the frame's 136 x 136 square, not in the portrait's, so 68 is the
 * middle. Things are painted in the order listed, over the ring.
 */
const frames: Frame[] = [
  { colour: "#ffffff" },
  {
    colour: colours.green,
    things: [
      ["herb", 20, 20, 44, { angle: -50 }],
      ["herb", 116, 116, 44, { angle: 130 }],
    ],
  },
  {
    colour: colours.blue,
    things: [
      ["anchor", 68, 118, 36],
      ["ring-buoy", 20, 22, 36],
    ],
  },
  {
    colour: colours.pink,
    things: [
      ["cherry-blossom", 20, 24, 40],
      ["cherry-blossom", 114, 112, 34],
      ["cherry-blossom", 116, 20, 24],
    ],
  },
  { colour: colours.yellow, things: [["crown", 68, 17, 48]] },
  {
    colour: colours.purple,
    things: [
      ["butterfly", 25, 25, 38, { angle: -24 }],
      ["sparkles", 114, 114, 36],
    ],
  },
  { colour: colours.red, things: [["ribbon", 68, 115, 46]] },
  {
    colour: "#7fd0ff",
    things: [
      ["snowflake", 20, 20, 38],
      ["snowflake", 116, 114, 34],
      ["snowflake", 116, 24, 22],
    ],
  },
  {
    colour: colours.orange,
    things: [
      ["fire", 20, 108, 44],
      ["fire", 116, 108, 44, { flip: true }],
    ],
  },
  {
    colour: "#8fd16a",
    things: [
      ["four-leaf-clover", 114, 20, 42],
      ["four-leaf-clover", 20, 114, 32],
    ],
  },
  {
    colour: "#c98a4b",
    things: [
      ["teddy-bear", 114, 108, 50],
      ["paw-prints", 22, 22, 32, { hue: 24, lighten: 0.15 }],
    ],
  },
  {
    colour: "#5fd0c5",
    things: [
      ["tropical-fish", 114, 112, 44],
      ["spiral-shell", 20, 114, 34],
    ],
  },
  {
    colour: "#ff9fbe",
    things: [
      ["red-heart", 20, 22, 36, { angle: -16 }],
      ["red-heart", 116, 114, 40, { angle: 14 }],
    ],
  },
  {
    colour: "#ffb53d",
    things: [
      ["sunflower", 20, 110, 46],
      ["honeybee", 114, 22, 36],
    ],
  },
  {
    colour: "#8f8cff",
    things: [
      ["crescent-moon", 20, 24, 40, { flip: true }],
      ["star", 114, 110, 36],
      ["star", 116, 22, 20],
    ],
  },
  {
    colour: "#ffcf45",
    things: [
      ["trophy", 68, 114, 42],
      ["glowing-star", 18, 22, 34],
      ["glowing-star", 118, 22, 34],
    ],
  },
];

/**
 * The path of a rounded square, clockwise from the top left, as the centre line for strokes. With
 * inset 15 and radius 25, far is 121, near is 40 and end is 96: the top side runs from 40 to 96
 * and its arc ends at 121, 40. The radius must stay at or below half the side, or near would pass
 * end and the sides would run backwards.
 */
const around = (inset: number, radius: number) => {
  const far = 136 - inset;
  const [near, end] = [inset + radius, far - radius];
  return `M${near} ${inset}H${end}A${radius} ${radius} 0 0 1 ${far} ${near}V${end}A${radius} ${radius} 0 0 1 ${end} ${far}H${near}A${radius} ${radius} 0 0 1 ${inset} ${end}V${near}A${radius} ${radius} 0 0 1 ${near} ${inset}Z`;
};

function frame({ colour, things = [] }: Frame) {
  // White is the sign for the simple ring, compared as text: "#fff" would not match and would get
  // the coloured treatment.
  const plain = colour === "#ffffff";
  // Strokes on one centre line, from wide to narrow, so that each leaves a rim of the one before.
  // Around 15 the widths 15, 12 and 7 reach from 7.5, 9 and 11.5 inwards. The portrait's edge lies
  // at (136 - 100) / 2 = 18 and the ring ends at 22.5, so it covers that edge; the plain ring,
  // from 12 to 22, does too.
  const ring = plain
    ? stroke(around(17, 24), "#e6c48c", 10) + stroke(around(17, 24), "#ffffff", 7)
    : stroke(around(15, 25), shade(colour, -0.2), 15) +
      stroke(around(15, 25), "#ffffff", 12) +
      stroke(around(15, 25), colour, 7) +
      path("M34 12.5H76", { stroke: "#ffffff", strokeWidth: 2.5, strokeLinecap: "round", opacity: 0.7 });
  return picture(136, 136, ring + things.map((thing) => place(...thing)).join(""));
}

const pictures: Pictures = {
  ...numbered("image/headImg/head", faces, head),
  ...numbered("image/comIcon/comIcon_avatarFrame", frames, frame),
};

export default pictures;
