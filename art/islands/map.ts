/*
 * Derives the lines of roads and door paths from an island's waypoints and draws the whole ground
 * from them as one picture. The island's number seeds the drawing, and the places of shops,
 * facilities, scenery and lamps are passed along as taken, each with a size.
 */
import { type Picture, picture } from "../draw/index.ts";
import { curve, drawGround, mapHeight, mapWidth, type Spot } from "./ground.ts";
import { frameOf } from "./houses.ts";
import type { Island } from "./island.ts";

export const roadLines = ({ roads, waypoints }: Island): Spot[][] =>
  roads.map((road) => curve(road.map((at) => waypoints[at] as Spot)));

/** The paths from the roads to the doors. */
export const doorWays = ({ fronts, waypoints, shops, facilities }: Island): Spot[][] =>
  Object.entries(fronts).flatMap(([stop, front]) => {
    // Stops count from 1 and shops from 0, so stop 3 is shops[2]. A stop beyond the shops is
    // looked up among the facilities under its own number.
    const foot = shops[Number(stop) - 1]?.at ?? facilities[Number(stop)];
    const start = waypoints[front];
    return foot && start ? [[start, [foot[0], foot[1] - 30] as Spot]] : [];
  });

/** The island's ground as one picture. */
export function mapOf(island: Island): Picture {
  const {
    ground,
    coast,
    lakes,
    shops,
    facilities,

    waypoints,
    landing,
    number,
    roads,
    scenery,
    lamps,
    roadWidth = 76,
  } = island;
  const [, , , shore] = landing;
  // Lists both ends of each road piece: road [4, 7, 9] gives 7, 4, 9, 7. A bend such as 7 appears
  // twice, so more than two means a crossing.
  const ways = roads.flatMap((road) => road.slice(1).flatMap((to, index) => [to, road[index] ?? 0]));
  const crossings = waypoints.filter((_, at) => ways.filter((one) => one === at).length > 2);
  const body = drawGround({
    ground,
    coast,
    ...(lakes ? { lakes } : {}),
    roads: [...roadLines(island), [shore, waypoints[0] as Spot]],
    crossings,
    paths: doorWays(island),
    roadWidth,
    yards: shops.map(({ at: [x, y], house }) => [x, y, frameOf(house, 1).width / 2]),
    taken: [
      ...shops.map(({ at: [x, y], house }): [number, number, number] => [x, y, frameOf(house, 1).width * 0.9]),
      ...Object.values(facilities).map(([x, y]): [number, number, number] => [x, y, 90]),
      ...[...scenery.map(({ at }) => at), ...lamps.standing, ...lamps.bought].map(
        ([x, y]): [number, number, number] => [x, y, 46],
      ),
      [island.centre[0], island.centre[1], 110],
    ],
    seed: number,
    ...(island.extra ? { extra: island.extra } : {}),
  });
  return picture(mapWidth, mapHeight, body, { alone: true });
}
