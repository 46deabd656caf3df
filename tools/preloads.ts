import { readFileSync } from "node:fs";
import type { HtmlTagDescriptor, Plugin } from "vite";

interface Font {
  file: string;
  share: string;
}

/** The game, and the files of the views that show together with the town. */
const firstScripts = /\/(game|core|mainScreen)-/;

/** Loads these once the first scripts have run: earlier, they would hold up the first picture. */
const loadLater = (files: string[]) => `addEventListener("DOMContentLoaded", () => {
  for (const href of ${JSON.stringify(files)}) {
    document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", crossOrigin: "", href }));
  }
});`;

/** Names the fonts and scripts that the game asks for first in the page, which loads them before it does. */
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
      const fonts = (read("fonts.json") as Font[]).filter(({ share }) => share === "first");
      const scripts = Object.keys(bundle).flatMap((file) => (firstScripts.test(file) ? [`/${file}`] : []));
      return [
        ...fonts.map(({ file }) => link({ rel: "preload", as: "font", href: `/${file}` })),
        { tag: "script", children: loadLater(scripts), injectTo: "head" },
      ];
    },
  };
}
