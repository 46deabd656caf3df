import { BuildFlow } from "../builds/BuildFlow.ts";
import { Quay } from "../cargoShip/Quay.ts";
import { BoostEnds } from "../effects/BoostEnds.ts";
import { BuffEffects } from "../effects/BuffEffects.ts";
import { BuildTaps } from "../effects/BuildTaps.ts";
import { BuildWork } from "../effects/BuildWork.tsx";
import { RedbagHeads } from "../effects/RedbagHeads.ts";
import { ShopBars } from "../effects/ShopBars.ts";
import { Sights } from "../effects/Sights.ts";
import { BuildingStates } from "../trouble/BuildingStates.tsx";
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
  Quay,
  BoostEnds,
  Sights,
  RedbagHeads,
];
