import { BuildFlow } from "../builds/BuildFlow.ts";
import { BoostEnds } from "../effects/BoostEnds.ts";
import { BuffEffects } from "../effects/BuffEffects.ts";
import { BuildingStates } from "../effects/BuildingStates.tsx";
import { BuildTaps } from "../effects/BuildTaps.ts";
import { BuildWork } from "../effects/BuildWork.tsx";
import { Harbour } from "../effects/Harbour.ts";
import { RedbagHeads } from "../effects/RedbagHeads.ts";
import { ShopBars } from "../effects/ShopBars.ts";
import { Sights } from "../effects/Sights.ts";
import { Visitors } from "../visitors/Visitors.ts";
import { CloseUpPictures } from "./CloseUpPictures.ts";
import { DayAndNight } from "./DayAndNight.tsx";
import type { IslandPart } from "./IslandPart.ts";

/** The island's parts, in the order in which they are notified of a new island. */
export const islandParts: (new () => IslandPart)[] = [
  DayAndNight,
  CloseUpPictures,
  Visitors,
  BuildingStates,
  BuildWork,
  BuildFlow,
  BuildTaps,
  ShopBars,
  BuffEffects,
  Harbour,
  BoostEnds,
  Sights,
  RedbagHeads,
];
