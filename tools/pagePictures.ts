import { readFileSync } from "node:fs";
import type { Plugin } from "vite";
import type { PictureManifest } from "../src/engine/draw/pictures.ts";

/** Lets index.html name a picture as the game does, `url(image/start/background)`, and puts its file there. */
export function pagePictures(): Plugin {
  return {
    name: "page-pictures",
    transformIndexHtml: {
      order: "pre",
      handler(html) {
        const { atlases, pictures }: PictureManifest = JSON.parse(readFileSync("assets/pictures.json", "utf8"));
        return html.replace(/(?<=url\(|")image\/[\w/]+/g, (path) => `/${atlases[pictures[path]![0]]}`);
      },
    },
  };
}
