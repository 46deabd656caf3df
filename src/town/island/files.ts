import { Resource } from "#core/assets/Resource.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { i18n } from "#core/text/i18n.ts";
import { clock } from "#engine";
import type { Layout, Points, Routes } from "../../../art/islands/format.ts";

export type { Layout, LayoutNode, Points, Routes } from "../../../art/islands/format.ts";

/** What an island is drawn from. */
export interface IslandFiles {
  layout: Layout;
  points: Points;
  routes: Routes;
}

const pause = 3000;

let last: { island: number; files: Promise<IslandFiles> } | null = null;

/** The files of an island. Those of the last one are kept: the start loads them before the island is drawn. */
export function loadIslandFiles(island: number): Promise<IslandFiles> {
  if (last?.island !== island) last = { island, files: load(island) };
  return last.files;
}

/** Without its files there is no island: they are asked for until they come. */
async function load(island: number): Promise<IslandFiles> {
  const read = (name: string) => Resource.loadJson(`image/island${island}/preload/${name}${island}.json`);
  for (;;) {
    try {
      const [layout, points, routes] = await Promise.all([read("island"), read("islandPoints"), read("routes")]);
      return { layout, points, routes } as IslandFiles;
    } catch {
      TipDefeat.show(i18n.t("ui_main56"));
      await new Promise<void>((resolve) => clock.after(pause, resolve));
    }
  }
}
