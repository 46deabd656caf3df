import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { getBuildById, getPublicById, isPublic } from "../model/IslandProxy.ts";

declare module "#core/data/wire.ts" {
  /** Client-side flags on the record that is sent with `RefreshBuildingStatus`. */
  interface Repaired {
    /** The repair has just begun or ended, so the tools' animation plays first. */
    isFix?: boolean;
    /** The build flow continues afterwards. */
    isNeedAct?: boolean;
  }
  interface IslandBuild extends Repaired {}
  interface IslandPublic extends Repaired {}
}

export type Building = IslandBuild | IslandPublic;

export const isShop = (building: Building): building is IslandBuild => !isPublic(building.id);

export const findBuilding = (id: number): Building | null => getBuildById(id) ?? getPublicById(id);
