/*
 * Completes an island's description by choosing spots for facilities and lamps that have none.
 * Everything with a fixed place first becomes a block of occupied ground, then facilities are
 * placed from the widest reach down, and lamps last. Each placed facility becomes a block too, so
 * later ones keep clear of it. Candidates come from a dice seeded with the island's number, and
 * facilities and lamps draw from it in turn; an extra roll anywhere therefore shifts the places
 * after it. When the tries run out, it throws instead of leaving something out.
 */
import type { Drawing } from "./drawing.ts";
import { curve, dice, distanceToLine, inside, type Spot } from "./ground.ts";
import { frameOf } from "./houses.ts";
import type { Island } from "./island.ts";
import { doorWays, roadLines } from "./map.ts";

/** An island's own description; the positions that it leaves out are chosen here. */
export type Description = Omit<Island, "facilities" | "lamps"> & {
  facilities: Island["facilities"];
  /** How many lamps exist from the start, and how many can be bought. */
  lamps: Island["lamps"] | [standing: number, bought: number];
};

/**
 * Occupied ground in town coordinates, where y points up, so `low` is the edge nearer the viewer.
 */
interface Block {
  left: number;
  right: number;
  low: number;
  high: number;
}

/**
 * A positive gap demands free space between the blocks, a negative one tolerates that much
 * overlap.
 */
const clash = (a: Block, b: Block, gap: number) =>
  a.left < b.right + gap && b.left < a.right + gap && a.low < b.high + gap && b.low < a.high + gap;

/**
 * Drawings count y downwards, so top and bottom swap sides: at y 100, a drawing from -90 to 10
 * covers 90 to 190.
 */
const blockOf = ([x, y]: Spot, { left, right, top, bottom }: Drawing): Block => ({
  left: x + left,
  right: x + right,
  low: y - bottom,
  high: y - top,
});

/** Finds places beside the roads for the facilities and lamps that have none yet. */
export function filled(description: Description): Island {
  const { coast, lakes = [], shops, ground, roadWidth = 76, centre, number, scenery } = description;
  const facilities = { ...description.facilities };
  // Shares the `facilities` copy, so spots added below also appear in the island, while the
  // description stays as it was.
  const island: Island = { ...description, facilities, lamps: { standing: [], bought: [] } };
  const roll = dice(number * 31);
  const shore = curve(coast, true);
  const waters = lakes.map((lake) => curve(lake, true));
  const roads = roadLines(island);
  const blocks: Block[] = shops.map(({ at: [x, y], house }) => {
    const { width, top } = frameOf(house, 1);
    return { left: x - width / 2 - 40, right: x + width / 2 + 40, low: y - 90, high: y + top + 30 };
  });
  blocks.push({ left: centre[0] - 90, right: centre[0] + 90, low: centre[1] - 40, high: centre[1] + 170 });
  for (const { at, picture } of scenery) {
    const drawn = description.pictures[picture];
    if (drawn) blocks.push(blockOf(at, drawn));
  }
  // The last look stands for all, so that a facility still fits once it is fully upgraded.
  const looksOf = (id: number) => description.facilityPictures[id]?.at(-1);
  for (const [id, at] of Object.entries(facilities)) {
    const drawn = looksOf(Number(id));
    if (drawn) blocks.push(blockOf(at, drawn));
  }
  // Keeps `room` on top of a fixed margin: 44.4 from the shore with the default beach of 74, and
  // 30 from lakes. A negative room eases both.
  const dry = (spot: Spot, room: number) =>
    inside(shore, spot) &&
    distanceToLine(shore, spot) > (ground.beach ?? 74) * 0.6 + room &&
    waters.every((lake) => !inside(lake, spot) && distanceToLine(lake, spot) > 30 + room);
  const doors = doorWays(island);
  const fromRoad = (spot: Spot) => Math.min(...[...roads, ...doors].map((line) => distanceToLine(line, spot)));
  /** Whether the road can be seen around a tall thing. */
  const hidesRoad = ({ left, right, low, high }: Block) =>
    [0.15, 0.5, 0.85].some((part) => {
      // Samples nine points of the block. Its lowest part is left out, since a facility's foot may
      // stand close to the road.
      const x = left + (right - left) * part;
      return [0.4, 0.7, 1].some((height) => fromRoad([x, low + (high - low) * height]) < roadWidth / 2);
    });

  const widthOf = (id: number) => looksOf(id)?.right ?? 0;
  const ids = Object.keys(description.facilityPictures).map(Number);
  for (const id of ids.sort((a, b) => widthOf(b) - widthOf(a))) {
    const drawn = looksOf(id);
    if (facilities[id] || !drawn) continue;
    const half = (drawn.right - drawn.left) / 2;
    let best: { spot: Spot; worth: number } | undefined;
    // Tries all 6000 spots and keeps the best clear one, not the first.
    for (let attempt = 0; attempt < 6000; attempt++) {
      const spot: Spot = [Math.round((roll() - 0.5) * 1800), Math.round((roll() - 0.5) * 1900)];
      // Things near the middle are seen first.
      const worth = -Math.hypot(spot[0], spot[1]) - roll() * 500;
      // Drops weaker spots before the costly geometry below.
      if (best && worth <= best.worth) continue;
      const block = blockOf(spot, drawn);
      const clear =
        blocks.every((other) => !clash(block, other, -4)) &&
        dry([block.left, spot[1]], 0) &&
        dry([block.right, spot[1]], 0) &&
        dry([spot[0], block.low], 0) &&
        fromRoad(spot) > roadWidth / 2 + Math.min(half, 70) &&
        !hidesRoad(block);
      if (clear) best = { spot, worth };
    }
    if (!best) throw new Error(`Island ${number} has no room for facility ${id}`);
    facilities[id] = best.spot;
    blocks.push(blockOf(best.spot, drawn));
  }

  if (!Array.isArray(description.lamps)) return { ...island, lamps: description.lamps };
  const [standing, bought] = description.lamps;
  const posts: Spot[] = [];
  const ways = roads.flat();
  for (let attempt = 0; attempt < 6000 && posts.length < standing + bought; attempt++) {
    const [x, y] = ways[Math.floor(roll() * ways.length)] ?? [0, 0];
    const angle = roll() * Math.PI * 2;
    const reach = roadWidth / 2 + 18;
    const spot: Spot = [Math.round(x + Math.cos(angle) * reach), Math.round(y + Math.sin(angle) * reach)];
    // The spot lies 18 beyond the road's edge when the angle points straight across; slanted
    // angles bring it nearer and fail the lower limit.
    const gap = fromRoad(spot) - roadWidth / 2;
    const block = { left: spot[0] - 20, right: spot[0] + 20, low: spot[1] - 6, high: spot[1] + 120 };
    if (gap < 12 || gap > 26 || !dry(spot, -20) || blocks.some((other) => clash(block, other, 4))) continue;
    if (posts.some(([x, y]) => Math.hypot(x - spot[0], y - spot[1]) < 125)) continue;
    posts.push(spot);
  }
  if (posts.length < standing + bought) throw new Error(`Island ${number} has room for only ${posts.length} lamps`);
  return { ...island, lamps: { standing: posts.slice(0, standing), bought: posts.slice(standing) } };
}
