import { join } from "node:path";
import { renderAsync } from "@resvg/resvg-js";
import type { Picture } from "../draw";
import { folders, scale } from "../settings";
import { hashOf, kept, versionOf } from "./files";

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

export function rendering(picture: Picture): Rendering {
  const factor = picture.alone ? 1 : scale;
  const width = Math.ceil(picture.width * factor);
  const height = Math.ceil(picture.height * factor);
  const viewBox = `0 0 ${width / factor} ${height / factor}`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${picture.body}</svg>`;
  const key = hashOf(renderer, svg);
  const font = { loadSystemFonts: false, fontFiles: svg.includes("<text") ? titleFonts : [] };
  const png = () =>
    kept(join(folders.cache, "pictures", `${key}.png`), async () => (await renderAsync(svg, { font })).asPng());
  return { width, height, key, png };
}
