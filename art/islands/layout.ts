/*
 * Turns an island's plan into its layout, points, walks and pictures. The placing functions fill
 * one shared Plan, and the positions on the walks then decide where the visitors' layers go among
 * the buildings. Drawing order comes last, because it looks nodes up by name and they must exist
 * by then.
 */
import type { Layout, LayoutNode, Points, Routes } from "./format.ts";
import type { Island } from "./island.ts";
import { orderOf, walkersOf } from "./layers.ts";
import { placeFacilities, placeLamps, placeVisitorCentre } from "./placing/facilities.ts";
import { node } from "./placing/nodes.ts";
import { Plan } from "./placing/Plan.ts";
import { placeShops } from "./placing/shops.ts";
import { placeMap, placeScenery, placeTraffic } from "./placing/surroundings.ts";
import { makeRoutes } from "./walks.ts";

export interface Made {
  layout: Layout;
  points: Points;
  routes: Routes;
  pictures: Plan["pictures"];
  faults: string[];
}

export function makeIsland(island: Island): Made {
  const plan = new Plan(island);
  placeMap(plan);
  placeShops(plan);
  placeFacilities(plan);
  placeLamps(plan);
  placeVisitorCentre(plan);
  placeScenery(plan);
  placeTraffic(plan);
  plan.add(node("effectNode", [0, 0]));
  for (const layer of [1, 2, 3, 4]) plan.add(node(`roleLayer${layer}`, [0, 0]));

  const { nodes, points, pictures, standing, low } = plan;
  const routes = makeRoutes(island);
  const order = orderOf(standing, walkersOf(island, routes, points));
  for (const [name, z] of low) (nodes.get(name) as LayoutNode).zIndex = z;
  // Back to front, the names get 100, 101 and so on. The nodes below start at 900, so they stay in
  // front of up to 800 names.
  order.names.forEach((name, index) => {
    (nodes.get(name) as LayoutNode).zIndex = 100 + index;
  });
  for (const [index, name] of ["freighterNode", "visitor", "lightMask2", "effectNode"].entries()) {
    (nodes.get(name) as LayoutNode).zIndex = 900 + index * 10;
  }
  return { layout: Object.fromEntries(nodes), points, routes, pictures, faults: order.faults };
}
