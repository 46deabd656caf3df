/*
 * Makes the sounds of cars that stop, park, race off and level up, and of a ticking wheel, by
 * laying motors, noise and short tunes over each other at times given in seconds.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, motor, thud, whistle } from "../synth/instruments.ts";
import { filter, noise, whoosh } from "../synth/noise.ts";
import { hits, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix, scale, swell } from "../synth/wave.ts";

export const sounds: Recipes = {
  ParkingStop: () => [
    mix(motor(0.6, 200, 140, 90), [0.3, scale(filter(noise(0.22), "band", 1500, 3), swell()), 0.5]),
    -3,
  ],
  ParkingPark: () => [
    mix(thud(160, 0.12), [0.08, run(whistle, "G5 C6", 0.1, 0.09), 0.5], [0.1, run(marimba, "G5 C6", 0.1)]),
    -3,
  ],
  ParkingRob: () => [
    mix(
      [0, motor(0.5, 120, 190, 240), 0.7],
      [0.1, whoosh(500, 1800, 0.4), 0.6],
      [0.05, together(whistle, "E5 G5", 0.16), 0.4],
    ),
    -3,
  ],
  /** Two seconds of a wheel that speeds up and slows down again. */
  ParkingRotate: () => {
    // Turns a hit's share of the count into its share of the time. A quarter of the hits takes a
    // third of the time and half takes half, so the ticks are widest apart at both ends and
    // closest in the middle. The share must stay within 0 and 1, or the arc cosine gives NaN.
    const turning = (part: number) => Math.acos(1 - 2 * part) / Math.PI;
    return [
      mix(
        hits(32, 2, () => knock(880, 0.035), turning),
        [2, bell("G5", 0.5), 0.6],
      ),
      -6,
    ];
  },
  ParkingLvUp: () =>
    room(
      mix(
        [0, motor(0.45, 110, 220), 0.4],
        [0.25, run(marimba, "C5 E5 G5 C6", 0.08)],
        [0.5, bell("E6"), 0.4],
        [0, bubble(262, 0.1), 0.4],
      ),
    ),
};
