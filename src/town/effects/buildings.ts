import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { getBuildById, getPublicById, isPublic } from "../model/IslandProxy.ts";

declare module "#core/data/wire.ts" {
  /** Marks of the client on the record that goes with `RefreshBuildingStatus`. */
  interface Repaired {
    /** The repair has just begun or ended: the tools are seen at work first. */
    isFix?: boolean;
    /** After that the player goes on building. */
    isNeedAct?: boolean;
  }
  interface IslandBuild extends Repaired {}
  interface IslandPublic extends Repaired {}
}

export type Building = IslandBuild | IslandPublic;

export const isShop = (building: Building): building is IslandBuild => !isPublic(building.id);

export const findBuilding = (id: number): Building | null => getBuildById(id) ?? getPublicById(id);
