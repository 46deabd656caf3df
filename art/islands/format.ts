import type { TextKey } from "#core/tables/TextKey.ts";
/** The files of an island, as the game reads them. */

/** A node of the town. Places are relative to the parent, y upwards. */
export interface LayoutNode {
  name: string;
  zIndex: number;
  x: number;
  y: number;
  width: number;
  height: number;
  scaleX: number;
  scaleY: number;
  anchorX: number;
  anchorY: number;
  parent?: string;
  children: Layout;
  nodeType?: "sprite" | "label";
  /** Picture path with backslashes: "resources\image\island1\…". */
  uuid?: string;
  /** 0 simple, 1 nine-sliced. */
  type?: 0 | 1;
  /** 0 the node's own size, 1 the trimmed picture's, 2 the raw picture's. */
  sizeMode?: 0 | 1 | 2;
  trim?: boolean;
  LocalizedSprite?: true;
  /** Tap polygon around the anchor point. */
  points?: { x: number; y: number; z: 0 }[];
  layout?: 1;
  layout_type?: 1 | 2 | 3;
  layout_resizeMode?: 1;
  layout_paddingLeft?: number;
  layout_paddingRight?: number;
  layout_paddingTop?: number;
  layout_paddingBottom?: number;
  layout_spacingX?: number;
  layout_spacingY?: number;
  label?: string;
  LocalizedLabel?: TextKey;
  color?: { _val: number };
  horizontalAlign?: 0 | 1 | 2;
  verticalAlign?: 0 | 1 | 2;
  fontSize?: number;
  lineHeight?: number;
}

export type Layout = Record<string, LayoutNode>;

export type Points = Record<string, [x: number, y: number]>;

/** How visitors walk. Stops: 0 the entrance, 1 to 11 the shops, 101 the bench, 102 the toilet. */
export interface Routes {
  /** "path_1_to_4": one or two lists of waypoints, from the smaller stop to the larger. */
  walks: Record<string, number[][]>;
  /** The stretch of road beside shop k, as two waypoints, at index k - 1. */
  idle: [from: number, to: number][];
  /** "3_2": the role layer that a visitor changes to when it sets off from waypoint 3 to 2. */
  layers: Record<string, 1 | 2 | 3 | 4>;
  /** The role layer of a visitor that stands near a stop; 1 for stops that are not listed. */
  near: Record<string, 2 | 3 | 4>;
  /** The role layers of a visitor that steps up to a shop, and back onto the road, where these change it. */
  forecourts?: Record<string, { enter: 1 | 2; leave?: 2 }>;
}
