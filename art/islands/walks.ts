/*
 * Turns an island's roads into walks between its stops, with one or two routes for a pair.
 * `makeRoutes` asks `way` for the shortest route, then, where detours are wanted, asks again with
 * the stretches just used made dear, and passes the island's other route data on unchanged.
 */
import type { Routes } from "./format.ts";
import type { Spot } from "./ground.ts";
import type { Island } from "./island.ts";

const far = (a: Spot, b: Spot) => Math.hypot(a[0] - b[0], a[1] - b[1]);

export const stopsOf = ({ fronts }: Island) =>
  Object.keys(fronts)
    .map(Number)
    .sort((a, b) => a - b);

/** The shortest route over the roads; `dear` stretches cost three times as much. */
function way({ waypoints, roads }: Island, from: number, to: number, dear = new Set<string>()): number[] {
  // Dijkstra's search: the nearest open waypoint is settled next, and `before` remembers where
  // each best length came from.
  const lengths = new Map([[from, 0]]);
  const before = new Map<number, number>();
  const open = new Set([from]);
  while (open.size) {
    const next = Array.from(open).reduce((a, b) => ((lengths.get(a) ?? 0) <= (lengths.get(b) ?? 0) ? a : b));
    open.delete(next);
    for (const road of roads) {
      road.forEach((at, index) => {
        if (at !== next) return;
        for (const other of [road[index - 1], road[index + 1]]) {
          if (other === undefined) continue;
          // Stretches are named with the lower waypoint first, so a road is equally dear in both
          // directions.
          const factor = dear.has(`${Math.min(next, other)}_${Math.max(next, other)}`) ? 3 : 1;
          const length = (lengths.get(next) ?? 0) + far(waypoints[next] as Spot, waypoints[other] as Spot) * factor;
          if (length >= (lengths.get(other) ?? Number.POSITIVE_INFINITY)) continue;
          lengths.set(other, length);
          before.set(other, next);
          open.add(other);
        }
      });
    }
  }
  const route = [to];
  for (let at = to; at !== from; route.unshift(at)) {
    const previous = before.get(at);
    if (previous === undefined) throw new Error(`No road leads from waypoint ${from} to ${to}`);
    at = previous;
  }
  return route;
}

const lengthOf = ({ waypoints }: Island, route: number[]) =>
  route.slice(1).reduce((sum, at, index) => sum + far(waypoints[at] as Spot, waypoints[route[index] ?? 0] as Spot), 0);

export function makeRoutes(island: Island): Routes {
  const { fronts, detours, idle, layers, near, forecourts } = island;
  const stops = stopsOf(island);
  const walks: Routes["walks"] = {};
  for (const [index, a] of stops.entries()) {
    for (const b of stops.slice(index)) {
      if (a === 102 && b === 102 && island.number !== 5) continue;
      const [from = 0, to = 0] = [fronts[a], fronts[b]];
      // Two stops at one waypoint still get a route of two points, the same one twice.
      if (from === to) {
        walks[`path_${a}_to_${b}`] = [[from, to]];
        continue;
      }
      const first = way(island, from, to);
      const used = first.slice(1).map((at, index) => {
        const last = first[index] ?? 0;
        return `${Math.min(at, last)}_${Math.max(at, last)}`;
      });
      const second = detours ? way(island, from, to, new Set(used)) : first;
      // Compares real lengths, without the factor of 3: if the first route is 100 long, a
      // different one is kept only below 140. Without detours both are the same and one remains.
      const both = second.join() !== first.join() && lengthOf(island, second) < lengthOf(island, first) * 1.4;
      walks[`path_${a}_to_${b}`] = both ? [first, second] : [first];
    }
  }
  return { walks, idle, layers, near, forecourts };
}
