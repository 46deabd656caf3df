import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { folders } from "../settings.ts";
import { gift } from "./gift.ts";
import { gradientsOf, type Recolour, recolour } from "./paint.ts";
import { colours } from "./parts.ts";
import { type Picture, picture } from "./picture.ts";
import { at, element } from "./shapes.ts";
import { cruiseShip } from "./ship.ts";

interface IconSet {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}

const source = join(folders.modules, "@iconify-json/fluent-emoji");
const { version } = JSON.parse(readFileSync(join(source, "package.json"), "utf8")) as { version: string };
const cache = join(folders.cache, `icons-${version}`);
const bodies = new Map<string, string>();
let wholeSet: IconSet | undefined;

/** Reading the whole set takes more than a second, so each icon is cached in its own file once used. */
function bodyOf(name: string): string {
  const known = bodies.get(name);
  if (known) return known;
  const file = join(cache, `${name}.svg`);
  let body: string;
  try {
    body = readFileSync(file, "utf8");
  } catch {
    wholeSet ??= JSON.parse(readFileSync(join(source, "icons.json"), "utf8")) as IconSet;
    const found = wholeSet.icons[name] ?? wholeSet.icons[wholeSet.aliases?.[name]?.parent ?? ""];
    if (!found) throw new Error(`The icon set has no "${name}"`);
    body = found.body;
    mkdirSync(cache, { recursive: true });
    writeFileSync(`${file}.${process.pid}`, body);
    renameSync(`${file}.${process.pid}`, file);
  }
  bodies.set(name, body);
  return body;
}

/** Drawn by ourselves in place of the set's icon, in a main colour that can be chosen. */
const ours: Record<string, (colour?: string) => string> = {
  "wrapped-gift": (colour = colours.red) => at(16, 31.5, 0.25, gift(colour)),
  "passenger-ship": () => at(16, 27, 0.25, cruiseShip),
};

/** The square of water that some icons of the set stand in, by the start of its outline. */
const waters: Record<string, RegExp> = {
  canoe: /<path[^>]* d="M29.949 23c[^>]*>/,
  speedboat: /<path[^>]* d="M30 23c[^>]*>/,
  "person-swimming": /<path[^>]* d="M3.922 [^>]*>/g,
};

function drawingOf(name: string, { colour, ...changes }: IconLook): string {
  const own = ours[name]?.(colour);
  const body = own ? gradientsOf(own) + own : bodyOf(name).replace(waters[name] ?? "", "");
  return Object.keys(changes).length ? recolour(body, changes) : body;
}

export interface IconLook extends Recolour {
  /** Degrees, clockwise. */
  angle?: number;
  flip?: boolean;
  opacity?: number;
  /** The main part's colour, for `ours`. */
  colour?: string;
}

/** An icon as a part of a drawing: its middle at x, y. */
export function place(name: string, x: number, y: number, size: number, look: IconLook = {}): string {
  const { angle = 0, flip = false, opacity = 1, ...changes } = look;
  // Icons reuse SVG ids like "a", so each variant's ids are made unique within a drawing.
  const own = `${name}${Object.entries(changes).flat().join("").replaceAll("#", "").replaceAll(".", "p").replaceAll("-", "m")}-`;
  const body = drawingOf(name, changes)
    .replace(/\bid="([^"]+)"/g, `id="${own}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${own}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${own}$1"`);
  const drawing = element("svg", { x: -size / 2, y: -size / 2, width: size, height: size, viewBox: "0 0 32 32" }, body);
  const transform = `translate(${x} ${y}) rotate(${angle})${flip ? " scale(-1 1)" : ""}`;
  return element("g", opacity === 1 ? { transform } : { transform, opacity }, drawing);
}

/** An icon as a whole picture. */
export const icon = (name: string, size: number, look?: IconLook): Picture =>
  picture(size, size, place(name, size / 2, size / 2, size, look));
