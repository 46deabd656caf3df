/**
 * Writes .cache/art/sheet-<group>.png for each group, or only for the groups named on the command line.
 * A colour such as "#222222" among the arguments replaces the green ground.
 */
import { join } from "node:path";
import type { OverlayOptions } from "sharp";
import { box, moved, type Pictures, picture, text } from "./draw/index.ts";
import { writeWhole } from "./make/files.ts";
import { readRecipes } from "./make/recipes.ts";
import { openPicture } from "./make/render.ts";
import { folders, scale } from "./settings.ts";

const wanted = process.argv.slice(2);
const ground = wanted.find((word) => word.startsWith("#")) ?? "#7cbf5a";
/**
 * Words without "#" name groups. One that matches no group is passed over silently, and an empty
 * list means that every group gets its sheet.
 */
const groups = wanted.filter((word) => !word.startsWith("#"));

/**
 * These lengths are design units like those of the pictures; they are multiplied by `scale` only
 * where pixels are needed.
 */
const sheetWidth = 1200;
const gap = 16;
const label = 18;
const largest = 560;
const look = { size: 13, fill: "#fff", outline: "#3b5a2a", outlineWidth: 3, align: "start" } as const;

/**
 * Pictures become PNG overlays placed in pixels, while their labels stay vector text in the sheet
 * below. Both come from one x and y, so a change of the layout must reach both.
 */
async function makeSheet(name: string, pictures: Pictures): Promise<void> {
  const overlays: OverlayOptions[] = [];
  const labels: string[] = [];
  let x = gap;
  let y = gap;
  let rowHeight = 0;
  for (const [path, drawn] of Object.entries(pictures)) {
    // Only shrinks: 1120 by 560 becomes 560 by 280, while smaller pictures keep their size.
    const size = Math.min(1, largest / Math.max(drawn.width, drawn.height));
    const width = Math.round(drawn.width * size);
    const height = Math.round(drawn.height * size);
    const name = path.split("/").at(-1) ?? path;
    // A label may be wider than its picture; 7.4 per character is an estimate that keeps
    // neighbouring names apart.
    const column = Math.max(width, name.length * 7.4);
    // Two columns of 560 fit, at x 16 and 592; a third would start at 1168 and opens a new row.
    // The row's height must be added to y before it is reset.
    if (x + column + gap > sheetWidth) {
      x = gap;
      y += rowHeight + label + gap;
      rowHeight = 0;
    }
    const png = openPicture(drawn)
      .png()
      .resize(Math.round(width * scale), Math.round(height * scale));
    overlays.push({ input: await png.toBuffer(), left: Math.round(x * scale), top: Math.round(y * scale) });
    labels.push(moved(x, y + height + 14, text(name, 0, 0, look)));
    x += column + gap;
    rowHeight = Math.max(rowHeight, height);
  }
  const height = y + rowHeight + label + gap;
  const sheet = picture(sheetWidth, height, box(0, 0, sheetWidth, height, 0, { fill: ground }) + labels.join(""));
  const file = join(folders.cache, `sheet-${name}.png`);
  await writeWhole(file, await openPicture(sheet).composite(overlays).png().toBuffer());
  console.log(`${file}: ${Object.keys(pictures).length} pictures`);
}

for (const [name, pictures] of await readRecipes()) {
  if (!groups.length || groups.includes(name)) await makeSheet(name, pictures);
}
