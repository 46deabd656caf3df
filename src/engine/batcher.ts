/*
 * Writes the vertices of a batched mesh into the shared buffers, six numbers each, transforming
 * positions on the way. Where the element has `alphas`, the colour's opacity is scaled per quad.
 */
import { type DefaultBatchableMeshElement, DefaultBatcher } from "pixi.js";

/** The renderer's batcher, in which the pictures of one shape may each have an opacity of their own. */
export class FadingBatcher extends DefaultBatcher {
  override packAttributes(
    element: DefaultBatchableMeshElement & { alphas?: Float32Array },
    floats: Float32Array,
    integers: Uint32Array,
    start: number,
    textureId: number,
  ) {
    const { positions, uvs, alphas, color, attributeSize } = element;
    const { a, b, c, d, tx, ty } = element.transform;
    const texture = (textureId << 16) | (element.roundPixels & 0xffff);
    let shade = color;
    let at = start;
    for (let corner = 0; corner < attributeSize; corner++) {
      // Every fourth corner starts a quad, and its shade serves the next three. Opacity 255 with
      // an alpha of 0.5 gives 127.5, which the shift truncates to 127.
      if (alphas && !(corner & 3)) shade = (color & 0xffffff) | (((color >>> 24) * alphas[corner >> 2]!) << 24);
      const x = positions[corner * 2]!;
      const y = positions[corner * 2 + 1]!;
      floats[at] = a * x + c * y + tx;
      floats[at + 1] = b * x + d * y + ty;
      floats[at + 2] = uvs[corner * 2]!;
      floats[at + 3] = uvs[corner * 2 + 1]!;
      integers[at + 4] = shade;
      integers[at + 5] = texture;
      at += 6;
    }
  }
}
