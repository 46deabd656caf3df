import { readFileSync } from "node:fs";
import type { HtmlTagDescriptor, Plugin } from "vite";
import type { PictureManifest } from "../src/engine/draw/pictures.ts";

interface Font {
  file: string;
  share: string;
}

/** The pictures that the game draws first, over the page's own. */
const firstPictures = /^image\/start\/progress/;

/** The game, and the files of the views that show together with the town. */
const firstScripts = /\/(game|core|mainScreen)-/;

/** Loads these once the first scripts have run: earlier, they would hold up the first picture. */
const loadLater = (files: string[]) => `addEventListener("DOMContentLoaded", () => {
  for (const href of ${JSON.stringify(files)}) {
    document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", crossOrigin: "", href }));
  }
});`;

/** Lets the page load what the game asks for first while its scripts are still on their way. */
export function preloads(): Plugin {
  const read = (name: string) => JSON.parse(readFileSync(`assets/${name}`, "utf8"));
  const link = (attributes: Record<string, string>): HtmlTagDescriptor => ({
    tag: "link",
    attrs: { ...attributes, crossorigin: true },
    injectTo: "head",
  });
  return {
    name: "preloads",
    apply: "build",
    transformIndexHtml(_html, { bundle = {} }) {
      const { atlases, pictures }: PictureManifest = read("pictures.json");
      const first = Object.entries(pictures).filter(([path]) => firstPictures.test(path));
      const sheets = new Set(first.map(([, [sheet]]) => atlases[sheet]!));
      const fonts = (read("fonts.json") as Font[]).filter(({ share }) => share === "first");
      const scripts = Object.keys(bundle).flatMap((file) => (firstScripts.test(file) ? [`/${file}`] : []));
      return [
        ...["pictures.json", "fonts.json", ...sheets].map((file) =>
          link({ rel: "preload", as: "fetch", href: `/${file}` }),
        ),
        ...fonts.map(({ file }) => link({ rel: "preload", as: "font", href: `/${file}` })),
        { tag: "script", children: loadLater(scripts), injectTo: "head" },
      ];
    },
  };
}
