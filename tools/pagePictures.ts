import { readFileSync } from "node:fs";
import type { Plugin } from "vite";
import type { PictureManifest } from "../src/engine/pictures.ts";

/** Lets index.html name the pictures that are files of their own as the game does: `<img src="image/start/background">`. */
export function pagePictures(): Plugin {
  return {
    name: "page-pictures",
    transformIndexHtml: {
      order: "pre",
      handler(html) {
        const { atlases, pictures }: PictureManifest = JSON.parse(readFileSync("assets/pictures.json", "utf8"));
        return html.replace(/(?<=src=")image\/[^"]+/g, (path) => `/${atlases[pictures[path]![0]]}`);
      },
    },
  };
}
