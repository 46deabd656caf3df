import { i18n } from "#core/text/i18n.ts";
import { Resource } from "#core/view/Resource.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock } from "#engine";
import type { Layout, Points, Routes } from "../../../art/islands/format.ts";

export type { Layout, LayoutNode, Points, Routes } from "../../../art/islands/format.ts";

/** An island's layout files. */
export interface IslandFiles {
  layout: Layout;
  points: Points;
  routes: Routes;
}

const pause = 3000;

let last: { island: number; files: Promise<IslandFiles> } | null = null;

/** Loads an island's files. The last island's are cached, since the start preloads them. */
export function loadIslandFiles(island: number): Promise<IslandFiles> {
  if (last?.island !== island) last = { island, files: load(island) };
  return last.files;
}

/** Retries until it succeeds: the island cannot be drawn without them. */
async function load(island: number): Promise<IslandFiles> {
  const read = (name: string) => Resource.loadJson(`image/island${island}/preload/${name}${island}.json`);
  for (;;) {
    try {
      const [layout, points, routes] = await Promise.all([read("island"), read("islandPoints"), read("routes")]);
      return { layout, points, routes } as IslandFiles;
    } catch {
      TipDefeat.show(i18n.t("ui_main56"));
      await clock.wait(pause);
    }
  }
}
