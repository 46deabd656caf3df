import { readFileSync } from "node:fs";
import type { Plugin } from "vite";
import type { PictureManifest } from "../src/engine/draw/pictures.ts";

/**
 * Lets index.html name pictures that have a file of their own as the game does: `url(image/start/background)`, or in an
 * `href`.
 */
export function pagePictures(): Plugin {
  return {
    name: "page-pictures",
    transformIndexHtml: {
      order: "pre",
      handler(html) {
        const { atlases, pictures }: PictureManifest = JSON.parse(readFileSync("assets/pictures.json", "utf8"));
        return html.replace(/(?<=url\(|href=")image\/[\w/]+/g, (path) => `/${atlases[pictures[path]![0]]}`);
      },
    },
  };
}
