/*
 * Checks the steps of the art build on small examples whose results can be worked out by hand, and
 * all picture recipes for slices that leave no middle. The pixel tests compare raw bytes in the
 * order red, green, blue, opacity. The font test goes through real files, because the renderer is
 * given fonts by path.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { Resvg } from "@resvg/resvg-js";
import subsetFont from "subset-font";
import { expect, test } from "vitest";
import { box, circle, picture } from "../draw/index.ts";
import { folders } from "../settings.ts";
import { bleed } from "./bleed.ts";
import { coarsen } from "./coarsen.ts";
import { cutsOf } from "./cuts.ts";
import { writeWhole } from "./files.ts";
import { readRecipes } from "./recipes.ts";
import { render, rendering } from "./render.ts";
import { soften } from "./soften.ts";

test("a stretched picture keeps a middle to stretch", async () => {
  const faulty = Array.from(await readRecipes()).flatMap(([group, pictures]) =>
    Object.entries(pictures)
      .filter(([, { width, height, slice: [left, top, right, bottom] = [0, 0, 0, 0] }]) => {
        // With a width of 60, insets of 30 and 30 leave nothing to stretch and are reported; 30
        // and 29 leave one unit and pass.
        return left + right >= width || top + bottom >= height;
      })
      .map(([path]) => `${group}: ${path}`),
  );
  expect(faulty).toEqual([]);
});

test("the frame of a picture cuts off only what reaches beyond it", async () => {
  const ink = { fill: "#7a3d10" };
  // Reaches from 15 to 65 downwards in a frame of 60, so it crosses the bottom edge only.
  const low = circle(30, 40, 25, ink);
  expect(await cutsOf(picture(60, 60, box(0, 0, 60, 60, 10, ink)))).toEqual([]);
  expect(await cutsOf(picture(60, 60, low + circle(0, 20, 9, ink)))).toEqual(["left", "bottom"]);
  expect(await cutsOf(picture(60, 60, low, { cut: "bottom" }))).toEqual([]);
});

test("a half transparent drawing keeps its colour", () => {
  const ink = { fill: "#c86432", "fill-opacity": 0.5 };
  // Red is 199, not 200: at opacity 128 the renderer stores 200 × 128 / 255 as 100, and dividing
  // that again gives 199.2.
  expect([...render(rendering(picture(1, 1, box(0, 0, 1, 1, 0, ink)), 1))]).toEqual([199, 100, 50, 128]);
});

test("transparent pixels take the colour next to them and stay transparent", () => {
  const pixels = Buffer.alloc(9 * 5 * 4);
  // The only opaque pixel is in column 1 of row 2. The last pixel is seven columns and two rows
  // away, so the colour has to spread further than to direct neighbours.
  pixels.set([250, 120, 30, 255], (2 * 9 + 1) * 4);
  bleed(pixels, 9, 5);
  expect([...pixels.subarray(0, 4)]).toEqual([250, 120, 30, 0]);
  expect([...pixels.subarray(-4)]).toEqual([250, 120, 30, 0]);
  expect(pixels[(2 * 9 + 1) * 4 + 3]).toBe(255);
});

test("a font on a coarser grid looks the same", async () => {
  const source = await readFile(
    join(folders.modules, "@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf"),
  );
  const signs = "Bg&8é";
  const fine = await subsetFont(source, signs, { targetFormat: "sfnt", noHinting: true, keepFeatures: [] });
  const coarse = await subsetFont(coarsen(fine, 250), signs, { targetFormat: "sfnt" });
  const draw = async (name: string, font: Buffer) => {
    const file = join(folders.cache, "test", `${name}.ttf`);
    await writeWhole(file, font);
    // A bare "&" would make the SVG invalid.
    const text = `<text x="10" y="90" font-size="80" font-family="Fredoka">${signs.replace("&", "&amp;")}</text>`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="120">${text}</svg>`;
    return new Resvg(svg, { font: { loadSystemFonts: false, fontFiles: [file] } }).render().pixels;
  };
  const [before, after] = [await draw("fine", fine), await draw("coarse", coarse)];
  // Without system fonts, a font that fails to load draws nothing. The lower limit on inked bytes
  // keeps two empty images from passing as equal.
  const inked = before.filter((value) => value > 127).length;
  const changed = before.filter((value, index) => Math.abs(value - (after[index] ?? 0)) > 100).length;
  expect(inked).toBeGreaterThan(4000);
  expect(changed / inked).toBeLessThan(0.01);
});

test("a rounded contour bends at its corners only", () => {
  const on = true;
  const bar = [
    { x: 0, y: 0, on },
    { x: 500, y: 0, on },
    { x: 1000, y: 0, on },
    { x: 1000, y: 60, on },
    { x: 0, y: 60, on },
  ];
  // The point at 500 lies on a straight line and stays. On the end of 60, a radius of 50 is held
  // to half the side, so both curves reach y = 30.
  const rounded = soften(bar, 50);
  expect(rounded.filter(({ on }) => !on)).toHaveLength(4);
  expect(rounded).toContainEqual({ x: 500, y: 0, on });
  // The short end becomes a half circle: its two curves meet in its middle.
  expect(rounded.filter(({ x, y }) => x === 1000 && y === 30)).toHaveLength(2);
});
