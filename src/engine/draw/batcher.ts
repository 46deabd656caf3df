/*
 * Packs a mesh's vertices into the batch buffers, moving positions into place and giving each quad
 * its own opacity when the element carries `alphas`. Quads must be four consecutive corners, as
 * the alpha index is the corner number divided by four.
 */
import { type DefaultBatchableMeshElement, DefaultBatcher } from "pixi.js";

/** Numbers per vertex: position, texture coordinates, colour and texture id. */
const cornerSize = 6;

/** The renderer's batcher, extended so that each quad of a shape can have its own opacity. */
export class FadingBatcher extends DefaultBatcher {
  override packAttributes(
    element: DefaultBatchableMeshElement & { alphas?: Float32Array },
    floats: Float32Array,
    integers: Uint32Array,
    start: number,
    textureId: number,
  ) {
    const { positions, uvs, alphas, color, transform } = element;
    const { a, b, c, d, tx, ty } = transform;
    const texture = (textureId << 16) | (element.roundPixels & 0xffff);
    const corners = element.attributeSize;
    let shade = color;
    let at = start;
    for (let corner = 0; corner < corners; corner++) {
      if (alphas !== undefined && (corner & 3) === 0) {
        const alpha = alphas[corner >> 2]!;
        // All four corners collapse to one point. Their other numbers keep whatever the buffer
        // held, which doesn't matter without an area.
        if (alpha === 0) {
          // A degenerate quad draws nothing.
          floats[at] = floats[at + cornerSize] = floats[at + 2 * cornerSize] = floats[at + 3 * cornerSize] = 0;
          floats[at + 1] = floats[at + cornerSize + 1] = 0;
          floats[at + 2 * cornerSize + 1] = floats[at + 3 * cornerSize + 1] = 0;
          at += 4 * cornerSize;
          // With the loop's own increment this skips four corners, matching the 24 numbers added
          // to `at`, so the next corner starts a quad again.
          corner += 3;
          continue;
        }
        shade = (color & 0xffffff) | (((color >>> 24) * alpha) << 24);
      }
      const x = positions[corner * 2]!;
      const y = positions[corner * 2 + 1]!;
      floats[at] = a * x + c * y + tx;
      floats[at + 1] = b * x + d * y + ty;
      floats[at + 2] = uvs[corner * 2]!;
      floats[at + 3] = uvs[corner * 2 + 1]!;
      integers[at + 4] = shade;
      integers[at + 5] = texture;
      at += cornerSize;
    }
  }
}
