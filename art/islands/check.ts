/*
 * Compares a finished island with its plan and collects whatever does not fit as messages, so that
 * one run shows them all. The faults found while the layout was made come first; then points,
 * roads, doors, the names of building steps and the use of waypoints are checked. Only a missing
 * point ends the check at once, with an error.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { folders } from "../settings.ts";
import type { Points } from "./format.ts";
import { curve, distanceToLine, inside, type Spot } from "./ground.ts";
import { frameOf, reachOf } from "./houses.ts";
import type { Island } from "./island.ts";
import type { Made } from "./layout.ts";
import { roadLines } from "./map.ts";
import { stopsOf } from "./walks.ts";

const texts = Object.keys(JSON.parse(readFileSync(join(folders.texts, "islands.json"), "utf8")));

/** The faults of an island's plan, as readable messages. */
export function faultsOf(island: Island, { points, routes, faults }: Made): string[] {
  // A copy, so that the list in the layout is not changed.
  const found = [...faults];
  const coast = curve(island.coast, true);
  const lakes = (island.lakes ?? []).map((lake) => curve(lake, true));
  const at = (name: string): Spot => {
    const spot = points[name as keyof Points];
    if (!spot) throw new Error(`Island ${island.number} has no point "${name}"`);
    return spot;
  };
  for (const [name, spot] of Object.entries(points)) {
    if (!/^(p|shop|gate|sort|chair|trash)\d/.test(name)) continue;
    // A point must keep more than 16 from the coast line, but only has to be outside the lakes.
    const dry = inside(coast, spot) && distanceToLine(coast, spot) > 16 && !lakes.some((lake) => inside(lake, spot));
    if (!dry) found.push(`"${name}" lies in the water`);
  }

  const roads = roadLines(island);
  const half = (island.roadWidth ?? 76) / 2;
  for (const road of island.roads) {
    road.slice(1).forEach((to, index) => {
      // slice(1) shifts the index by one, so this is the waypoint before `to`.
      const from = road[index] ?? 0;
      const [a, b] = [at(`p${from}`), at(`p${to}`)];
      // Nine spots at a tenth to nine tenths of the way; the ends are waypoints, which are checked
      // above.
      const middle = Array.from({ length: 9 }, (_, step): Spot => {
        const part = (step + 1) / 10;
        return [a[0] + (b[0] - a[0]) * part, a[1] + (b[1] - a[1]) * part];
      });
      if (middle.some((spot) => lakes.some((lake) => inside(lake, spot)))) {
        found.push(`the road between waypoints ${from} and ${to} leads through water`);
      }
      // A spot is on a road when the nearest road line is within half the road's width, 38 by
      // default.
      if (middle.some((spot) => Math.min(...roads.map((line) => distanceToLine(line, spot))) > half)) {
        found.push(`the road leaves the visitors' way between waypoints ${from} and ${to}`);
      }
    });
  }

  for (const stop of stopsOf(island)) {
    if (!stop) continue;
    const front = at(`p${island.fronts[stop]}`);
    const door = at(`shop${stop}`);
    const far = Math.hypot(front[0] - door[0], front[1] - door[1]);
    if (far > 230) found.push(`the door of stop ${stop} is ${Math.round(far)} away from its road`);
    island.shops.forEach(({ at: [x, y], house }, index) => {
      // Stops count from 1, the array from 0.
      if (index + 1 === stop) return;
      if (Math.abs(door[0] - x) < reachOf(house) && door[1] > y - 6 && door[1] < y + frameOf(house, 3).top) {
        found.push(`shop ${index + 1} covers the door of stop ${stop}`);
      }
    });
  }
  // A shop with 2 pieces of rubbish and 3 ornaments needs 6 names. The underscore after the number
  // keeps shop 1 from counting the names of shop 10.
  island.shops.forEach(({ rubbish = [], ornaments }, index) => {
    const drawn = rubbish.length + 1 + ornaments.length;
    const named = texts.filter((key) => key.startsWith(`island${island.number}_build${index + 1}_`)).length;
    if (drawn !== named) found.push(`shop ${index + 1} has pictures for ${drawn} steps and names for ${named}`);
  });
  const used = new Set(Object.values(routes.walks).flat(2));
  island.waypoints.forEach((_, index) => {
    if (!used.has(index)) found.push(`no walk uses waypoint ${index}`);
  });
  return found;
}
