import { Visitors } from "../visitors/Visitors.ts";
import { DayAndNight } from "./DayAndNight.tsx";
import type { IslandPart } from "./IslandPart.ts";

/** All that lives on the island, in the order in which it is told of a new one. */
export const islandParts: (new () => IslandPart)[] = [DayAndNight, Visitors];
