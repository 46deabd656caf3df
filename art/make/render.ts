import { join } from "node:path";
import { renderAsync } from "@resvg/resvg-js";
import type { Picture } from "../draw/index.ts";
import { folders, scale } from "../settings.ts";
import { hashOf, kept, versionOf } from "./files.ts";

const titleFonts = [
  "@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf",
  "@expo-google-fonts/chiron-goround-tc/900Black/ChironGoRoundTC_900Black.ttf",
].map((file) => join(folders.modules, file));

const renderer = await versionOf("@resvg/resvg-js");

export interface Rendering {
  /** Size in pixels. */
  width: number;
  height: number;
  /** Changes with everything that the pixels depend on. */
  key: string;
  /** The picture as a PNG file. */
  png: () => Promise<Buffer>;
}

/** A margin that is rendered and then cropped: the renderer crashes on a blurred part outside the picture. */
const room = 64;

export function rendering(picture: Picture, pixelsPerUnit = scale): Rendering {
  const factor = picture.alone ? 1 : pixelsPerUnit;
  const width = Math.ceil(picture.width * factor);
  const height = Math.ceil(picture.height * factor);
  const edge = Math.ceil((picture.room ?? (picture.body.includes("<filter") ? room : 0)) * factor);
  const [fullWidth, fullHeight] = [width + edge * 2, height + edge * 2];
  const viewBox = [-edge, -edge, fullWidth, fullHeight].map((length) => length / factor).join(" ");
  const frame = `width="${fullWidth}" height="${fullHeight}" viewBox="${viewBox}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${frame}>${picture.body}</svg>`;
  const key = hashOf(renderer, svg);
  const options = {
    font: { loadSystemFonts: false, fontFiles: svg.includes("<text") ? titleFonts : [] },
    crop: { left: edge, top: edge, right: edge + width, bottom: edge + height },
  };
  const png = () =>
    kept(join(folders.cache, "pictures", `${key}.png`), async () => (await renderAsync(svg, options)).asPng());
  return { width, height, key, png };
}
