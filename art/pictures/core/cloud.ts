import { circle, group, type Picture, type Pictures, picture } from "../../draw/index.ts";

/** Distance along the row and radius of each ball. */
const balls = [
  [86, 76],
  [190, 104],
  [316, 88],
  [428, 112],
  [560, 90],
  [672, 108],
  [796, 86],
  [906, 100],
  [1002, 70],
] as const;

/** One row of the cloud that covers the screen while things change behind it; it shows its bluish belly below. */
function row(): Picture {
  const heap = (colour: string, y: number, inset: number) =>
    balls.map(([x, radius], index) => circle(x, y + (index % 2) * 14, radius - inset, { fill: colour })).join("");
  // Stored at half its size: the start waits for it, and a cloud needs no sharp edge.
  return picture(540, 128, group({ transform: "scale(0.5)" }, heap("#d3ecf8", 126, 0), heap("#ffffff", 114, 3)));
}

const pictures: Pictures = { "image/common/cloud_row": row() };

export default pictures;
