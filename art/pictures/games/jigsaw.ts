import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  moved,
  numbered,
  type Picture,
  type Pictures,
  path,
  picture,
  place,
  standing,
  stroke,
  turned,
} from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";

/** A piece covers a cell of 96 x 96 in the middle of its picture; the rest is room for the knobs. */
const cell = 96;
const margin = 20;
/** The jigsaw view shows the pieces about twice as large as they are drawn here. */
const zoom = 2;

/** A side with its knob, as distances along the side and away from it. */
const knob = [36, 0, 43, 0, 40, 7, 37, 10, 29, 21, 67, 21, 59, 10, 56, 7, 53, 0, 60, 0, 96, 0] as const;
const commands = ["L", "C", "", "", "C", "", "", "C", "", "", "L"] as const;

/** -1, 0 or 1: which way the knob between two cells points; there is none at the rim of the whole. */
const bump = (line: number, along: number) => (line % 3 === 0 ? 0 : (line + along) % 2 ? 1 : -1);

function side(x: number, y: number, dx: number, dy: number, direction: number): string {
  const points = commands.map((command, index) => {
    const along = knob[index * 2] ?? 0;
    const away = (knob[index * 2 + 1] ?? 0) * direction;
    return `${command}${x + along * dx + away * dy} ${y + along * dy - away * dx}`;
  });
  return points.join(" ");
}

function outline(column: number, row: number): string {
  return [
    "M0 0",
    side(0, 0, 1, 0, bump(row, column)),
    side(cell, 0, 0, 1, bump(column + 1, row)),
    side(cell, cell, -1, 0, -bump(row + 1, column)),
    side(0, cell, 0, -1, -bump(column, row)),
    "Z",
  ].join(" ");
}

const scene = [
  box(-20, -20, 328, 328, 0, { fill: down("#7fd6fb", "#d8f6ff") }),
  circle(236, 50, 34, { fill: "#fff0a0", opacity: 0.7 }),
  circle(236, 50, 24, { fill: "#ffd75e" }),
  ...[30, 60, 20, 54, 50, 28, 84, 62, 20, 170, 96, 12, 188, 90, 17, 208, 97, 12].flatMap((x, index, all) =>
    index % 3 ? [] : [circle(x, all[index + 1] ?? 0, all[index + 2] ?? 0, { fill: "#ffffff" })],
  ),
  box(-20, 190, 328, 120, 0, { fill: down("#58c6ee", "#2a9fd6") }),
  ellipse(146, 226, 136, 44, { fill: "#ffffff", opacity: 0.5 }),
  ellipse(146, 222, 126, 36, { fill: "#ffe3a3" }),
  ellipse(146, 212, 108, 30, { fill: "#86cf55" }),
  place("ferris-wheel", 74, 148, 112),
  standingAt(shop(6), 172, 204, 0.5),
  place("palm-tree", 234, 176, 84),
  standingAt(shop(0), 112, 224, 0.36),
  place("sailboat", 244, 250, 56),
  place("dolphin", 56, 262, 48),
  stroke("M110 268q8-7 16 0t16 0M180 258q7-6 14 0t14 0", "#fff", 4, { opacity: 0.6 }),
].join("");

const numbers = Array.from({ length: 9 }, (_, index) => index);

function piece(index: number, content: (shape: string, shift: string) => string): Picture {
  const [column, row] = [index % 3, Math.floor(index / 3)];
  const shape = outline(column, row);
  const size = (cell + margin * 2) * zoom;
  return picture(
    size,
    size,
    turned(0, 0, 0, zoom, moved(margin, margin, content(shape, `translate(${-column * cell} ${-row * cell})`))),
    {
      room: cell * 3 * zoom,
    },
  );
}

const coloured = (index: number) =>
  piece(
    index,
    (shape, shift) =>
      `<clipPath id="piece">${path(shape, {})}</clipPath><g clip-path="url(#piece)"><g transform="${shift}">${scene}</g>` +
      `${stroke(shape, "#ffffff", 2.5, { opacity: 0.8 })}</g>`,
  );

/** Turns dark into light brown and light into cream. */
const sepia =
  '<filter id="sepia" color-interpolation-filters="sRGB"><feColorMatrix values="' +
  '.06 .11 .02 0 .81 .1 .2 .04 0 .63 .15 .3 .05 0 .38 0 0 0 1 0"/></filter>';

/** A missing piece shows its part of the picture as on an old photograph. */
const empty = (index: number) =>
  piece(
    index,
    (shape, shift) =>
      `<clipPath id="gap">${path(shape, {})}</clipPath>` +
      `${sepia}<g clip-path="url(#gap)"><g filter="url(#sepia)"><g transform="${shift}">${scene}</g></g></g>` +
      stroke(shape, "#ffffff", 1.5, { strokeDasharray: "4 4" }),
  );

const pictures: Pictures = {
  "image/jigsaw/frame": picture(
    128,
    128,
    standing(0, 0, 128, 128, { colour: colours.orange, radius: 36, border: 6, lift: 8 }),
    { slice: 48 },
  ),
  "image/jigsaw/prize": icon("wrapped-gift", 112),
  ...numbered("image/jigsaw/jigsaw_big_1_", numbers, coloured),
  ...numbered("image/jigsaw/jigsaw_gray_1_", numbers, empty),
};

export default pictures;
