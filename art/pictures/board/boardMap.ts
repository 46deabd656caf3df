import { mapHeight, mapWidth } from "../../../src/board/map/places.ts";
import { boardMap } from "../../board/map.ts";
import { moved, type Pictures, picture } from "../../draw/index.ts";

const map = boardMap();
const half = mapHeight / 2;

/** The map in two pieces, because not every phone can hold it in one. */
export default {
  "image/dice/map/north": picture(mapWidth, half, map, { alone: true }),
  "image/dice/map/south": picture(mapWidth, half, moved(0, -half, map), { alone: true }),
} satisfies Pictures;
