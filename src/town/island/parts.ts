import { BoostEnds } from "../boosts/BoostEnds.ts";
import { BuffEffects } from "../boosts/BuffEffects.ts";
import { BuildFlow } from "../builds/BuildFlow.ts";
import { BuildTaps } from "../builds/BuildTaps.ts";
import { BuildWork } from "../builds/work/BuildWork.tsx";
import { Quay } from "../cargoShip/Quay.ts";
import { ShopBars } from "../tills/ShopBars.ts";
import { BuildingStates } from "../trouble/BuildingStates.tsx";
import { Visitors } from "../visitors/Visitors.ts";
import { CloseUpPictures } from "./CloseUpPictures.ts";
import { DayAndNight } from "./DayAndNight.tsx";
import type { IslandPart } from "./IslandPart.ts";
import { RedbagHeads } from "./RedbagHeads.ts";
import { Sights } from "./Sights.ts";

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
