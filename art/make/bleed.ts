/** One level of the mipmap pyramid: red, green and blue times the weight, and the weight. */
interface Level {
  width: number;
  height: number;
  cells: Float32Array;
}

/** Below this opacity (of 255) a pixel's own colour is rounded too coarsely to be worth keeping. */
const faint = 8;

/**
 * Gives transparent pixels the colour of the nearest visible ones. The encoder keeps colour at half the resolution,
 * and without this the black behind transparent pixels would darken every edge.
 */
export function bleed(pixels: Buffer, width: number, height: number): void {
  const levels = [halve(width, height, (at) => [pixels[at]!, pixels[at + 1]!, pixels[at + 2]!, pixels[at + 3]!])];
  for (let last = levels[0]!; last.width > 1 || last.height > 1; last = levels.at(-1)!) {
    const { cells } = last;
    // Every covered cell has the same weight, however much of it is covered.
    levels.push(
      halve(last.width, last.height, (at) => {
        const weight = cells[at + 3]!;
        return weight ? [cells[at]! / weight, cells[at + 1]! / weight, cells[at + 2]! / weight, 1] : nothing;
      }),
    );
  }
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      if (pixels[at + 3]! < faint) fill(pixels, at, levels, x >> 1, y >> 1);
    }
  }
}

type Sample = [red: number, green: number, blue: number, weight: number];

const nothing: Sample = [0, 0, 0, 0];

function halve(width: number, height: number, read: (at: number) => Sample): Level {
  const half = { width: (width + 1) >> 1, height: (height + 1) >> 1 };
  const cells = new Float32Array(half.width * half.height * 4);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const [red, green, blue, weight] = read((y * width + x) * 4);
      if (!weight) continue;
      const cell = ((y >> 1) * half.width + (x >> 1)) * 4;
      cells[cell]! += red * weight;
      cells[cell + 1]! += green * weight;
      cells[cell + 2]! += blue * weight;
      cells[cell + 3]! += weight;
    }
  }
  return { ...half, cells };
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
