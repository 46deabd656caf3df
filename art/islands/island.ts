import type { Weeds } from "./debris.ts";
import type { Drawing } from "./drawing.ts";
import type { Routes } from "./format.ts";
import type { Ground, Spot } from "./ground.ts";
import type { Shop } from "./shops.ts";

export interface Scenery {
  name: string;
  at: Spot;
  /** Key of `pictures`. */
  picture: string;
  scale?: number;
}

/** The description of an island, from which the generator makes its files and pictures. */
export interface Island {
  number: number;
  ground: Ground;
  coast: Spot[];
  lakes?: Spot[][];
  /** More drawing on the ground, in map pixels. */
  extra?: string;
  /** Waypoints 0, 1, 2 … */
  waypoints: Spot[];
  /** Roads as rows of waypoints. */
  roads: number[][];
  roadWidth?: number;
  /** The waypoint in front of each stop. */
  fronts: Record<number, number>;
  /** Whether walks may have an alternative route. */
  detours: boolean;
  idle: Routes["idle"];
  layers: Routes["layers"];
  near: Routes["near"];
  forecourts?: Routes["forecourts"];
  /** From the boat to the entrance. */
  landing: [Spot, Spot, Spot, Spot];
  boat: Spot;
  /** Where the cargo ship lies. */
  harbour: Spot;
  shops: Shop[];
  /** Foot of each facility, by id. */
  facilities: Record<number, Spot>;
  facilityPictures: Record<number, Drawing[]>;
  lamps: { standing: Spot[]; bought: Spot[] };
  lamp: Drawing;
  centre: Spot;
  scenery: Scenery[];
  pictures: Record<string, Drawing>;
  /** Where the entrance of the parking game stands. */
  parking?: Spot;
  train?: { at: Spot; drawing: Drawing };
  weeds: Weeds;
  /** Whether it gets sharper pictures for close-ups. They make a first build of the art much longer. */
  hasCloseUps?: boolean;
}
