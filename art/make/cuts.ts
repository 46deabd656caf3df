import { renderAsync } from "@resvg/resvg-js";
import type { Picture } from "../draw/index.ts";
import { scale } from "../settings.ts";

/** How far beyond the frame a drawing is looked for, in pixels: less is the soft edge of what fits exactly. */
const reach = 2;
/** So many opaque pixels side by side look like a straight cut. */
const shortest = 4;

type Side = "left" | "top" | "right" | "bottom";

/** The sides at which the frame of a picture cuts through its drawing, without being told to. */
export async function cutsOf({ width, height, body, slice, alone, room, cut }: Picture): Promise<Side[]> {
  if (slice || alone || cut === "anywhere") return [];
  const edge = Math.max(4, room ?? (body.includes("<filter") ? 64 : 0));
  const viewBox = [-edge, -edge, width + edge * 2, height + edge * 2].join(" ");
  const size = `width="${(width + edge * 2) * scale}" height="${(height + edge * 2) * scale}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="${viewBox}">${body}</svg>`;
  const drawn = await renderAsync(svg, { font: { loadSystemFonts: false } });
  const pixels = drawn.pixels;
  const isOpaque = (x: number, y: number) => pixels[(y * drawn.width + x) * 4 + 3]! > 160;

  const [left, top] = [edge * scale, edge * scale];
  const [right, bottom] = [left + Math.ceil(width * scale) - 1, top + Math.ceil(height * scale) - 1];
  const isCut = (from: number, to: number, inside: (at: number) => boolean, outside: (at: number) => boolean) => {
    let length = 0;
    for (let at = from; at <= to && length < shortest; at++) length = inside(at) && outside(at) ? length + 1 : 0;
    return length === shortest;
  };
  const across = (y: number, beyond: number) =>
    isCut(
      left,
      right,
      (x) => isOpaque(x, y),
      (x) => isOpaque(x, beyond),
    );
  const along = (x: number, beyond: number) =>
    isCut(
      top,
      bottom,
      (y) => isOpaque(x, y),
      (y) => isOpaque(beyond, y),
    );
  const sides: [Side, () => boolean][] = [
    ["left", () => along(left, left - reach)],
    ["top", () => across(top, top - reach)],
    ["right", () => along(right, right + reach)],
    ["bottom", () => cut !== "bottom" && across(bottom, bottom + reach)],
  ];
  return sides.filter(([, isCut]) => isCut()).map(([side]) => side);
}
