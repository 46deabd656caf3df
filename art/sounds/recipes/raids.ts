/*
 * Builds the sounds of attacks, thefts and a slingshot out of a few materials: wet splats, flames,
 * stretched rubber, tin and wood. Helpers shape the materials, and the recipes set them on a time
 * line in seconds, with falling tunes for what ends or fails and rising ones for what succeeds.
 */
import type { Recipes } from "../make/clip.ts";
import { bubble, clank, knock, marimba, pluck, reed, thud, whistle } from "../synth/instruments.ts";
import { crackle, filter, noise, strew, whoosh } from "../synth/noise.ts";
import { hits, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { tone } from "../synth/tone.ts";
import { dying, mix, scale, slide, smooth, swell, through } from "../synth/wave.ts";

/** Something wet and soft that lands. */
const splat = () =>
  mix(scale(filter(noise(0.16), "low", slide(2600, 500)), dying(6)), [0.01, bubble(523, 0.12, 0.6), 0.5]);
/**
 * The filter and the loudness both swell early and sink again, so the flame is brightest about
 * when it is loudest.
 */
const flame = (seconds: number) =>
  smooth(scale(filter(noise(seconds), "low", through(300, 900, 600, 350)), through(0, 1, 0.7, 0.4, 0)), 0.03, 0.1);
/**
 * The loudness grows with the pitch and drops away at the end, as if the tension built up until
 * the band is let go.
 */
const rubber = (from: number, to: number, seconds: number) =>
  tone("triangle", slide(from, to), seconds, through(0.2, 0.6, 0.8, 1, 0));

export const sounds: Recipes = {
  /** A tool that falls from the sky for 0.5 s, and bursts or bounces 0.4 s later. */
  attack_attack: () => [
    mix(
      whoosh(2200, 600, 0.52, 0.8),
      [0.5, thud(160, 0.25)],
      [0.5, knock(620, 0.1), 0.7],
      [0.88, thud(196, 0.2), 0.6],
      [0.88, splat(), 0.6],
    ),
    -3,
  ],
  attack_boat: () => [
    mix(
      hits(2, 1, () => scale(filter(noise(0.6), "band", through(500, 1100, 400), 0.7), swell(0.3))),
      [0.1, strew(8, 0.9, (random) => bubble(350 + 300 * random())), 0.3],
    ),
    -4,
  ],
  attack_fire1: () => [mix(flame(0.8), [0, thud(80, 0.2), 0.3]), -3],
  attack_fire2: () => [crackle(24, 1.1), -3],
  attack_trash1: () => [mix(clank(520), [0.11, clank(620), 0.7], [0.2, clank(560), 0.5]), -6],
  attack_trash2: () => [mix(splat(), [0.14, splat(), 0.7]), -6],
  // A rise of 0.8 is below 1, so these bubbles sink: one that starts at 900 Hz ends at 720 Hz.
  attack_trash3: () => [strew(7, 0.5, (random) => bubble(900 + 300 * random(), 0.08, 0.8)), -6],
  attack_notice: () => [mix(run(reed, "A5 E5", 0.14, 0.13), [0.32, run(reed, "A5 E5", 0.14, 0.15)]), -3],
  /** The victim's picture arrives after 0.6 s. */
  steal_show: () => [mix([0, whoosh(400, 1800, 0.6, 0.8), 0.6], [0.5, run(pluck, "A5 C6 E6", 0.07)]), -6],
  steal_end: () => [mix(whoosh(1800, 500, 0.4), [0.1, run(pluck, "E6 C6", 0.09), 0.7]), -6],
  // The remainder by 3 repeats the pitches 900, 1020 and 1140 Hz, three times over the nine
  // knocks.
  steal_box_wait: () => [hits(9, 0.6, (turn) => knock(900 + (turn % 3) * 120, 0.035)), -6],
  steal_box_open: () => [
    mix(
      clank(587),
      [0.06, thud(160, 0.15)],
      [0.1, tone("triangle", slide(392, 700), 0.3, swell()), 0.15],
      [0.2, run(marimba, "G5 C6", 0.08), 0.7],
    ),
    -3,
  ],
  steal_openbox_no_reward: () => run(whistle, "G4 E4 C4", 0.2, 0.22),
  slingshot_pull: () => [mix(rubber(392, 784, 0.45), [0.05, strew(6, 0.35, () => knock(700, 0.025)), 0.4]), -6],
  // The string starts at the 392 Hz from which it was pulled. The sine makes about nine and a half
  // swings in 0.25 s, at most a quarter of the pitch up or down, and the factor `1 - x` brings
  // them to rest.
  slingshot_shoot: () => [
    mix(
      tone("triangle", (x) => 392 * (1 + 0.25 * Math.sin(x * 60) * (1 - x)), 0.25),
      [0.02, whoosh(700, 2600, 0.3, 0.3), 0.8],
    ),
    -3,
  ],
  slingshot_hit: () => [
    mix(
      thud(160, 0.18),
      [0.01, knock(620, 0.12)],
      [0.06, strew(5, 0.25, (random) => knock(700 + 400 * random(), 0.05)), 0.5],
    ),
    -3,
  ],
  ParkingRobLose: () => [room(mix(run(marimba, "G5 E5 D5", 0.16), [0.5, together(marimba, "A4 C5", 0.9), 0.7])), -3],
};
