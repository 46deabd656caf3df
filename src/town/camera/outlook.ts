import { clamp, stage, type Vec2 } from "#engine";
import { coveredEdges } from "./coveredEdges.ts";

type Axis = "x" | "y";

/** How far a shop's house, with its income above it, reaches from its place on the map. */
const house = { x: { before: 125, after: 125 }, y: { before: 115, after: 190 } };

/** So much of a site's sides may lie under the buttons, where an open shop's income would else lie there. */
const garden = { x: 30, y: 0 };

function span(axis: Axis, places: Vec2[]) {
  const along = places.map((place) => place[axis]);
  return { from: Math.min(...along) - house[axis].before, to: Math.max(...along) + house[axis].after };
}

/** The nearest point to `place` from which a span is in sight; when it is too long, its middle. */
const nearest = (place: number, { from, to }: { from: number; to: number }, reach: number) =>
  to - from > 2 * reach ? (from + to) / 2 : clamp(place, to - reach, from + reach);

/**
 * The scale, and the point of the map to look at, that show a site and as many open shops as fit between the buttons.
 * All places are on the map.
 */
export function outlookOn(site: Vec2, shops: Vec2[], least: number, most: number) {
  const { left, right, top, bottom } = coveredEdges();
  const free = { x: stage.width - left - right, y: stage.height - top - bottom };
  const scaleFor = (...places: Vec2[]) => {
    const [across, up] = [span("x", places), span("y", places)];
    return Math.min(free.x / (across.to - across.from), free.y / (up.to - up.from));
  };

  const town = [site, ...[...shops].sort((a, b) => scaleFor(site, b) - scaleFor(site, a))];
  const scale = clamp(scaleFor(...town), least, most);
  // The nearest shop is looked at even where only a part of it fits.
  const seen = town.slice(0, 2);
  for (const shop of town.slice(2)) if (scaleFor(...seen, shop) >= scale) seen.push(shop);

  const middleOf = (axis: Axis, shift: number) => {
    const reach = free[axis] / scale / 2;
    const mean = town.reduce((sum, place) => sum + place[axis], 0) / town.length;
    // The site shows, whatever becomes of the shops.
    return (
      nearest(nearest(mean, span(axis, seen), reach), span(axis, [site]), reach + garden[axis]) + shift / scale / 2
    );
  };
  return { scale, middle: { x: middleOf("x", right - left), y: middleOf("y", top - bottom) } };
}
