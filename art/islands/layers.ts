import type { Points, Routes } from "./format.ts";
import type { Spot } from "./ground.ts";
import type { Island } from "./island.ts";

/** Something that stands on the island: where its foot is and how much it hides. */
export interface Standing {
  name: string;
  at: Spot;
  /** Half the width and the height of the solid part. */
  half: number;
  height: number;
}

export interface Walker {
  at: Spot;
  layer: number;
  /** A description of its position, for fault messages. */
  place: string;
}

/** Width and height of a visitor. */
const person = [40, 66] as const;

/** Every position that visitors reach, with their layer there. */
export function walkersOf(island: Island, { walks, layers, near }: Routes, points: Points): Walker[] {
  const walkers = new Map<string, Walker>();
  const seen = new Set<string>();
  const open: [stop: number, layer: number][] = [[0, 1]];
  const stops = Object.keys(island.fronts).map(Number);
  for (const stop of stops) if (stop > 0 && stop < 100) open.push([stop, near[stop] ?? 1]);
  const stand = (at: Spot, layer: number, place: string) =>
    walkers.set(`${Math.round(at[0])}_${Math.round(at[1])}_${layer}`, { at, layer, place });
  const walk = (from: Spot, to: Spot, layer: number, place: string) => {
    const steps = Math.ceil(Math.hypot(to[0] - from[0], to[1] - from[1]) / 24);
    for (let step = 0; step <= steps; step++) {
      const part = step / steps;
      stand([from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part], layer, place);
    }
  };
  for (let next = open.pop(); next; next = open.pop()) {
    const [from, start] = next;
    if (seen.has(next.join())) continue;
    seen.add(next.join());
    for (const to of stops) {
      const stored = walks[`path_${Math.min(from, to)}_to_${Math.max(from, to)}`] ?? [];
      for (const way of stored) {
        const route = from > to ? [...way].reverse() : way;
        let layer = start;
        route.forEach((at, index) => {
          const last = route[index - 1];
          if (last === undefined) return;
          layer = layers[`${last}_${at}`] ?? layer;
          const [a, b] = [points[`p${last}`], points[`p${at}`]];
          if (a && b) walk(a, b, layer, `between waypoints ${last} and ${at}`);
        });
        if (!to) continue;
        if (island.number === 1 && to === 5) layer = 2;
        const door = island.number === 1 && to === 2 ? 1 : layer;
        const [front, shop, gate] = [points[`p${route.at(-1)}`], points[`shop${to}`], points[`gate${to}`]];
        if (front && shop && gate) {
          walk(front, shop, door, `on the way to stop ${to}`);
          walk(shop, gate, door, `at the door of stop ${to}`);
        }
        open.push([to, island.number === 1 && to === 2 ? 2 : layer]);
      }
    }
  }
  return Array.from(walkers.values());
}

/** How much of the visitor the thing covers, 0 to 1. */
function cover({ at: [x, y] }: Walker, { at, half, height }: Standing): number {
  const wide = Math.min(x + person[0] / 2, at[0] + half) - Math.max(x - person[0] / 2, at[0] - half);
  const high = Math.min(y + person[1], at[1] + height) - Math.max(y, at[1]);
  return wide > 0 && high > 0 ? (wide * high) / (person[0] * person[1]) : 0;
}

export interface Order {
  /** Names from the back to the front, with "roleLayer4" to "roleLayer1" among them. */
  names: string[];
  faults: string[];
}

/** Orders the visitors' layers among the buildings, so that as few visitors as possible show through a wall. */
export function orderOf(things: Standing[], walkers: Walker[]): Order {
  const sorted = [...things].sort((a, b) => b.at[1] - a.at[1]);
  const cuts = [4, 3, 2, 1].map((layer) => {
    const own = walkers.filter((walker) => walker.layer === layer);
    // costs[n]: the cost of drawing the layer in front of the first n things.
    let cost = own.reduce(
      (sum, walker) => sum + sorted.reduce((all, one) => all + (one.at[1] < walker.at[1] ? 0 : cover(walker, one)), 0),
      0,
    );
    const costs = [cost];
    for (const one of sorted) {
      for (const walker of own) cost += (one.at[1] < walker.at[1] ? 1 : -1) * cover(walker, one);
      costs.push(cost);
    }
    return costs;
  });
  // The layers keep their order, so each must be in front of the previous one.
  const best = cuts.map((costs) => costs.map(() => ({ cost: 0, from: 0 })));
  cuts.forEach((costs, index) => {
    let least = { cost: Number.POSITIVE_INFINITY, from: 0 };
    costs.forEach((cost, cut) => {
      const behind = index ? (best[index - 1]?.[cut]?.cost ?? 0) : 0;
      if (behind < least.cost - 1e-9) least = { cost: behind, from: cut };
      const row = best[index];
      if (row) row[cut] = { cost: cost + least.cost, from: least.from };
    });
  });
  const chosen: number[] = [];
  const last = best.at(-1) ?? [];
  let cut = last.reduce((least, { cost }, at) => (cost < (last[least]?.cost ?? 0) - 1e-9 ? at : least), 0);
  for (let index = 3; index >= 0; index--) {
    chosen[index] = cut;
    cut = best[index]?.[cut]?.from ?? 0;
  }
  const names: string[] = [];
  for (let at = 0; at <= sorted.length; at++) {
    chosen.forEach((place, index) => {
      if (place === at) names.push(`roleLayer${4 - index}`);
    });
    const one = sorted[at];
    if (one) names.push(one.name);
  }
  const faults = new Set<string>();
  for (const walker of walkers) {
    const place = chosen[4 - walker.layer] ?? 0;
    sorted.forEach((one, index) => {
      const behind = index < place;
      const right = one.at[1] >= walker.at[1];
      if (behind !== right && cover(walker, one) > 0.5) {
        faults.add(`${one.name} ${behind ? "lies under" : "hides"} visitors ${walker.place} (layer ${walker.layer})`);
      }
    });
  }
  return { names, faults: Array.from(faults) };
}
