import { Resource } from "#core/assets/Resource.ts";
import type { Layout, Points, Routes } from "../../../art/islands/format.ts";

export type { Layout, LayoutNode, Points, Routes } from "../../../art/islands/format.ts";

/** What an island is drawn from. */
export interface IslandFiles {
  layout: Layout;
  points: Points;
  routes: Routes;
}

export async function loadIslandFiles(island: number): Promise<IslandFiles> {
  const load = (name: string) => Resource.loadJson(`image/island${island}/preload/${name}${island}.json`);
  const [layout, points, routes] = await Promise.all([load("island"), load("islandPoints"), load("routes")]);
  return { layout, points, routes } as IslandFiles;
}
