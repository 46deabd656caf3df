import { stage } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { groupSize } from "../wireKinds.ts";

/* Places on the map are counted from the middle of its lower edge. */

/** The height of a score of 0. */
export const waterLine = 380;

const columnsWidth = 730;

export const columnX = (column: number) => ((column + 0.5) / groupSize - 0.5) * columnsWidth;

/** Beyond the reach of any guild. */
const highest = 50_000;

/** How far a score lies above the water line. Damaged numbers must not make the map endless. */
export function heightOf(score: number) {
  const { distanceUnit } = balloon.Data;
  return Math.min(distanceUnit > 0 ? score / distanceUnit : score, highest) || 0;
}

export const mapLength = () =>
  Math.max(stage.height, heightOf(balloon.DataProxy.getNowMaxScore()) + stage.height / 2 + waterLine);
