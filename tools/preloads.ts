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
  return {
    name: "preloads",
    apply: "build",
    transformIndexHtml(_html, { bundle = {} }) {
      const fonts: Font[] = JSON.parse(readFileSync("assets/fonts.json", "utf8"));
      const scripts = Object.keys(bundle).flatMap((file) => (firstScripts.test(file) ? [`/${file}`] : []));
      const links = fonts
        .filter(({ share }) => share === "first")
        .map(({ file }) => ({ rel: "preload", as: "font", href: `/${file}`, crossorigin: true }));
      return [
        ...links.map((attrs): HtmlTagDescriptor => ({ tag: "link", attrs, injectTo: "head" })),
        { tag: "script", children: loadLater(scripts), injectTo: "head" },
      ];
    },
  };
}
