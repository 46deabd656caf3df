import { hasPicture, type Node, Sprite } from "#engine";

const suffix = "_far";

/**
 * The version of a picture that an island is first drawn with, at a lower resolution: that will do while the camera
 * arrives from afar, and loads much sooner.
 */
export const fromAfar = (path: string) => (hasPicture(path + suffix) ? path + suffix : path);

/** Gives these nodes their full pictures. Each keeps its far version until the full one has loaded. */
export function sharpen(nodes: Iterable<Node>) {
  for (const node of nodes) {
    const sprite = node.getComponent(Sprite);
    if (sprite?.src.endsWith(suffix)) sprite.src = sprite.src.slice(0, -suffix.length);
  }
}
