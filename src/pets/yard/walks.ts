import type { Vec2 } from "#engine";
import {
  ActThinkingTimeBase,
  getActThinkingTimeRandom,
  getRunDistanceRandom,
  RunDistanceBase,
} from "../model/PetsProxy.ts";

export const getRunDistance = (nature: number) =>
  Math.floor(RunDistanceBase + Math.random() * getRunDistanceRandom(nature));

/** The length of a pause, in whole seconds. */
export const getActThinkingTime = (nature: number) =>
  Math.floor(ActThinkingTimeBase + Math.random() * getActThinkingTimeRandom(nature));

/** A target in a random direction. The angle is in degrees: 0 is right, 90 is up. */
export function getRunPosition(start: Vec2, distance: number) {
  const angle = Math.floor(360 * Math.random());
  const radians = (angle * Math.PI) / 180;
  const target = {
    x: start.x + Math.floor(distance * Math.cos(radians)),
    y: start.y + Math.floor(distance * Math.sin(radians)),
  };
  return { angle, target };
}
