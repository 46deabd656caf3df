import { join } from "node:path";
import { Resvg } from "@resvg/resvg-js";
import sharp, { type Sharp } from "sharp";
import type { Picture } from "../draw/index.ts";
import { folders, scale } from "../settings.ts";
import { hashOf, versionOf } from "./files.ts";

const titleFonts = [
  "@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf",
  "@expo-google-fonts/chiron-goround-tc/900Black/ChironGoRoundTC_900Black.ttf",
].map((file) => join(folders.modules, file));

const renderer = await versionOf("@resvg/resvg-js");

/** In pixels. */
export interface Size {
  width: number;
  height: number;
}

/** What it takes to draw a picture, as plain data for the workers. */
export interface Rendering extends Size {
  /** Changes with everything that the pixels depend on. */
  key: string;
  svg: string;
  /** The width of the margin that `svg` has around the picture. */
  edge: number;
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
  return { width, height, key: hashOf(renderer, svg), svg, edge };
}

/** The pixels: red, green, blue and opacity. */
export function render({ width, height, svg, edge }: Rendering): Uint8Array {
  const image = new Resvg(svg, {
    font: { loadSystemFonts: false, fontFiles: svg.includes("<text") ? titleFonts : [] },
    crop: { left: edge, top: edge, right: edge + width, bottom: edge + height },
  });
  return unmultiplied(image.render().pixels);
}

/** The renderer's colours are multiplied by the opacity. */
function unmultiplied(pixels: Uint8Array): Uint8Array {
  for (let at = 0; at < pixels.length; at += 4) {
    const opacity = pixels[at + 3]! / 255;
    if (opacity === 0 || opacity === 1) continue;
    for (let channel = at; channel < at + 3; channel++) pixels[channel] = pixels[channel]! / opacity + 0.5;
  }
  return pixels;
}

/** Opens pixels for editing. */
export const openPixels = (pixels: Uint8Array, { width, height }: Size): Sharp =>
  sharp(pixels, { raw: { width, height, channels: 4 } });

/** Draws a picture, and opens it for editing. */
export function openPicture(picture: Picture, pixelsPerUnit = scale): Sharp {
  const drawing = rendering(picture, pixelsPerUnit);
  return openPixels(render(drawing), drawing);
}
