import type { Matrix } from "../math.ts";
import type { Shape } from "./patch.ts";
import type { Picture } from "./pictures.ts";

/**
 * Any number of pictures of one sheet, drawn as one mesh. Figures and particles use it, since it is far cheaper than a
 * node or sprite for each picture.
 */
export class Quads implements Shape {
  readonly positions: Float32Array;
  readonly uvs: Float32Array;
  readonly indices: Uint16Array;
  /** How opaque each picture is, from 0 to 1. */
  readonly alphas: Float32Array;
  private pictures: (Picture | undefined)[];

  constructor(count: number) {
    this.positions = new Float32Array(count * 8);
    this.uvs = new Float32Array(count * 8);
    this.alphas = new Float32Array(count);
    this.indices = indicesFor(count);
    this.pictures = new Array(count);
  }

  /** Shows a picture with its anchor (`anchorX`, `anchorY`) at the origin of the matrix. */
  put(
    index: number,
    picture: Picture,
    { a, b, c, d, tx, ty }: Matrix,
    anchorX: number,
    anchorY: number,
    alpha: number,
  ) {
    const { positions, uvs } = this;
    const at = index * 8;
    const left = -anchorX * picture.width;
    const right = left + picture.width;
    const bottom = -anchorY * picture.height;
    const top = bottom + picture.height;
    positions[at] = a * left + c * top + tx;
    positions[at + 1] = -(b * left + d * top + ty);
    positions[at + 2] = a * right + c * top + tx;
    positions[at + 3] = -(b * right + d * top + ty);
    positions[at + 4] = a * right + c * bottom + tx;
    positions[at + 5] = -(b * right + d * bottom + ty);
    positions[at + 6] = a * left + c * bottom + tx;
    positions[at + 7] = -(b * left + d * bottom + ty);
    this.alphas[index] = alpha;
    if (this.pictures[index] === picture) return;
    this.pictures[index] = picture;
    const { x0, y0, x2, y2 } = picture.texture.uvs;
    uvs.set([x0, y0, x2, y0, x2, y2, x0, y2], at);
  }

  /** Limits how many of the pictures are shown. */
  end(count: number) {
    this.alphas.fill(0, count);
  }
}

let shared = new Uint16Array();

function indicesFor(count: number) {
  if (shared.length < count * 6) {
    const corners = [0, 1, 2, 0, 2, 3];
    shared = Uint16Array.from(
      { length: Math.max(count, 64) * 6 },
      (_, at) => Math.floor(at / 6) * 4 + corners[at % 6]!,
    );
  }
  return shared.subarray(0, count * 6);
}
