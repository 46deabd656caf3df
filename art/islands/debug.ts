/**
 * Writes .cache/art/island<n>-<state>.png: the whole island as a player sees it.
 * Arguments: island numbers, states (new, half, done, rich, night) and "points" to draw points and routes over it.
 */
import { join } from "node:path";
import sharp, { type OverlayOptions } from "sharp";
import { circle, type Pictures, picture, stroke, text } from "../draw/index.ts";
import { writeWhole } from "../make/files.ts";
import { openPicture } from "../make/render.ts";
import { folders } from "../settings.ts";
import { faultsOf } from "./check.ts";
import type { Layout } from "./format.ts";
import { mapHeight, mapWidth, onMap, type Spot } from "./ground.ts";
import type { Island } from "./island.ts";
import { islands } from "./islands.ts";
import { type Made, makeIsland } from "./layout.ts";
import { mapOf } from "./map.ts";

/**
 * Without a state among the arguments, every one of these is drawn, in this order.
 */
const states = ["new", "half", "done", "rich", "night"] as const;
type State = (typeof states)[number];

const words = process.argv.slice(2);
const wanted = words.filter((word): word is State => states.includes(word as State));
/**
 * Words such as "half" become NaN here and drop out, so states and numbers can be given in any
 * order. An empty list later means every island.
 */
const numbers = words.map(Number).filter(Boolean);
const marked = words.includes("points");

/** The game's own rules for which pictures of a building show. */
function shows(name: string, state: State): boolean {
  // In "half", ids below 4 count as ready; in "done", "rich" and "night" all do.
  const ready = (id: number) => state !== "new" && (state !== "half" || id < 4);
  const [, level, stage] = /^level_img(\d+)_(\d)$/.exec(name) ?? [];
  // Odd levels show their stage 3 and even ones their stage 2: in "rich", level_img5_3 and
  // level_img4_2 are drawn, level_img5_2 is not.
  if (level) return state === "rich" && Number(stage) === (Number(level) % 2 ? 3 : 2);
  const [, shop, , form] = /^build_(\d+)_(\d+)_(\d)$/.exec(name) ?? [];
  // Form 1 stands for a shop that is not ready, the other forms for one that is. In "half", shop 2
  // hides its form 1 and shop 5 shows only that.
  if (shop) return state !== "rich" && (form === "1") !== ready(Number(shop));
  if (name.startsWith("public_")) return state !== "new" && (state !== "half" || /_(101|102|105|107)$/.test(name));
  return !/lightMask|machineGold|visitorQipao|^boat$/.test(name);
}

/** Islands borrow a few pictures of the first two. */
const borrowed = Object.assign(
  {},
  ...islands.slice(0, 2).map((island) => makeIsland(island).pictures.town),
) as Pictures;

async function draw(island: Island, { layout, points, routes, pictures }: Made, state: State): Promise<Buffer> {
  // Later spreads win, so an island's own picture replaces a borrowed one with the same path.
  const all: Pictures = { ...borrowed, ...pictures.town, ...pictures.stage2, ...pictures.stage3 };
  const overlays: OverlayOptions[] = [];
  // Walks the tree and adds up positions, since places are relative to the parent. A parent's
  // scale is not handed down to its children.
  const put = async (nodes: Layout, [px, py]: Spot) => {
    // The z-index orders siblings only: a node's children are painted before its next sibling.
    const sorted = Object.values(nodes).sort((a, b) => a.zIndex - b.zIndex);
    for (const node of sorted) {
      // Skipping a node skips its children too.
      if (!shows(node.name, state)) continue;
      const [x, y] = [px + node.x, py + node.y];
      // Layout paths become picture keys: "resources\image\island1\a" turns into
      // "image/island1/a".
      let path = node.uuid?.replaceAll("\\", "/").replace("resources/", "") ?? "";
      if (node.name.startsWith("fields") && state !== "new") path = path.replace("field_1", "field_2");
      const drawn = all[path];
      if (drawn) {
        const width = Math.round(drawn.width * node.scaleX);
        const height = Math.round(drawn.height * node.scaleY);
        // The layout's y points up, so the top edge lies above the anchor: with anchorY 0.5, a
        // height of 100 and y at 20, it is at 70.
        const [left, top] = onMap([x - node.anchorX * width, y + (1 - node.anchorY) * height]).map(Math.round);
        if (left === undefined || top === undefined || left < 0 || top < 0) continue;
        const input = await openPicture(drawn, 1).resize(width, height).png().toBuffer();
        overlays.push({ input, left, top });
      }
      await put(node.children, [x, y]);
    }
  };
  await put(layout, [0, 0]);
  // Shade goes over the town but under the marks, which stay bright.
  if (state === "night") {
    const shade = {
      width: mapWidth,
      height: mapHeight,
      channels: 4 as const,
      background: { r: 11, g: 26, b: 82, alpha: 0.5 },
    };
    overlays.push({ input: await sharp({ create: shade }).png().toBuffer(), left: 0, top: 0 });
  }
  if (marked) {
    // Waypoint 3 is looked up as "p3"; one without a point is drawn at 0, 0.
    const line = (route: number[]) => `M${route.map((at) => onMap(points[`p${at}`] ?? [0, 0]).join(" ")).join("L")}`;
    const marks = [
      ...Object.values(routes.walks).flatMap((both) =>
        both.map((route) => stroke(line(route), "#ff2d55", 3, { opacity: 0.5 })),
      ),
      ...Object.entries(points).map(([name, spot]) => {
        const [x, y] = onMap(spot);
        const colour = /^p\d/.test(name) ? "#d0021b" : /^(shop|gate)/.test(name) ? "#1040c0" : "#333333";
        return (
          circle(x, y, 5, { fill: colour }) +
          text(name, x, y - 7, { size: 13, fill: "#fff", outline: colour, outlineWidth: 4 })
        );
      }),
    ];
    const sheet = picture(mapWidth, mapHeight, marks.join(""), { alone: true });
    overlays.push({ input: await openPicture(sheet).png().toBuffer(), left: 0, top: 0 });
  }
  return openPicture(mapOf(island)).composite(overlays).png({ compressionLevel: 3 }).toBuffer();
}

for (const island of islands) {
  if (numbers.length && !numbers.includes(island.number)) continue;
  const made = makeIsland(island);
  // Faults are only printed, so a faulty layout can still be looked at.
  for (const fault of faultsOf(island, made)) console.log(`Island ${island.number}: ${fault}`);
  for (const state of wanted.length ? wanted : states) {
    const file = join(folders.cache, `island${island.number}-${state}${marked ? "-points" : ""}.png`);
    await writeWhole(file, await draw(island, made, state));
    console.log(file);
  }
}
