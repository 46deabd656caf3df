/** One level of the mipmap pyramid: the pixels, or red, green and blue times the weight, and the weight. */
interface Level {
  width: number;
  height: number;
  cells: Buffer | Float32Array;
}

/** Below this opacity (of 255) a pixel's own colour is rounded too coarsely to be worth keeping. */
const faint = 8;

/**
 * Gives transparent pixels the colour of the nearest visible ones. The encoder keeps colour at half the resolution,
 * and without this the black behind transparent pixels would darken every edge.
 */
export function bleed(pixels: Buffer, width: number, height: number): void {
  const levels = [halve({ width, height, cells: pixels })];
  for (let last = levels[0]!; last.width > 1 || last.height > 1; last = levels.at(-1)!) levels.push(halve(last));
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      if (pixels[at + 3]! < faint) fill(pixels, at, levels, x >> 1, y >> 1);
    }
  }
}

/** A pixel weighs as much as it is opaque. Every covered cell weighs the same, however much of it is covered. */
function halve({ width, height, cells }: Level): Level {
  const arePixels = cells instanceof Buffer;
  const [halfWidth, halfHeight] = [(width + 1) >> 1, (height + 1) >> 1];
  const halved = new Float32Array(halfWidth * halfHeight * 4);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      const weight = cells[at + 3]!;
      if (!weight) continue;
      const cell = ((y >> 1) * halfWidth + (x >> 1)) * 4;
      for (let channel = 0; channel < 3; channel++) {
        const value = cells[at + channel]!;
        halved[cell + channel]! += arePixels ? value * weight : value / weight;
      }
      halved[cell + 3]! += arePixels ? weight : 1;
    }
  }
  return { width: halfWidth, height: halfHeight, cells: halved };
}

function fill(pixels: Buffer, at: number, levels: Level[], column: number, row: number): void {
  for (const { width, cells } of levels) {
    const cell = (row * width + column) * 4;
    const weight = cells[cell + 3]!;
    if (weight) {
      for (let channel = 0; channel < 3; channel++) pixels[at + channel] = cells[cell + channel]! / weight;
      return;
    }
    column >>= 1;
    row >>= 1;
  }
}
