import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { setIslandData } from "./model/IslandProxy.ts";
import { pushes } from "./pushes.ts";

export const town: Feature = {
  name: "town",
  takes: { island: setIslandData },
  goto,
  pushes,
};
