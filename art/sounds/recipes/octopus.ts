/*
 * Builds the sounds of an octopus and its cannon from a sung voice, bubbles, splashes, thuds and
 * knocks. The voice, the bubbles and the splash have helpers of their own, which the recipes place
 * on a time line in seconds, often so that one piece starts before the last has died away. The
 * number beside a finished wave sets its level, and a lower one is softer.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, thud } from "../synth/instruments.ts";
import { filter, noise, strew, whoosh } from "../synth/noise.ts";
import { run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { type Sung, sing } from "../synth/voice.ts";
import { dying, mix, scale, slide, through } from "../synth/wave.ts";

/** A big, good-natured voice under water. */
const blub = (...sung: [vowel: string, hz: number, seconds: number][]) => {
  // The first vowel is sung at 0.3 of the loudness of the others, so the voice swells into the
  // word. Place 0 counts as false here, which is what picks it out.
  const pieces = sung.map(([vowel, hz, seconds], place): Sung => ({ vowel, hz, seconds, loudness: place ? 1 : 0.3 }));
  // A phone's speaker would leave out most of so deep a voice.
  return mix(filter(sing(pieces, 1.35), "high", 350), [0.05, bubbles(10, 0.7), 0.4]);
};
/**
 * Pitches run from 260 to 760 Hz and lengths from 0.06 to 0.14 s. Each bubble then rises to 1.9
 * times its pitch, so one that starts at 510 Hz bursts near 970 Hz.
 */
const bubbles = (count: number, seconds: number) =>
  strew(count, seconds, (random) => bubble(260 + 500 * random(), 0.06 + 0.08 * random()));
const splash = (seconds: number) => scale(filter(noise(seconds), "band", slide(2000, 600), 0.6), dying(4));

export const sounds: Recipes = {
  octopus_anim_free: () => [blub(["u", 120, 0.2], ["o", 150, 0.4], ["u", 110, 0.3]), -6],
  octopus_anim_show: () => [
    mix([0, splash(0.8), 0.6], [0.15, blub(["u", 100, 0.25], ["a", 190, 0.4], ["o", 140, 0.35])]),
    -3,
  ],
  octopus_anim_hurt: () => [blub(["a", 260, 0.12], ["o", 210, 0.2], ["u", 150, 0.15]), -6],
  /** It sinks after 0.6 s. */
  octopus_anim_death: () =>
    mix(
      blub(["a", 300, 0.25], ["o", 220, 0.35], ["u", 160, 0.4], ["u", 110, 0.3]),
      [0.6, splash(0.8), 0.7],
      [0.9, bubbles(18, 1), 0.7],
    ),
  /** It bounces three times. */
  octopus_prop_drop: () => [
    mix(
      whoosh(1500, 600, 0.2),
      [0.18, knock(700, 0.08)],
      [0.18, bubble(523, 0.1)],
      [0.36, knock(784, 0.05), 0.4],
      [0.45, knock(830, 0.04), 0.2],
    ),
    -6,
  ],
  octopus_prop_upgrade: () => [run(marimba, "E5 G5 A5 C6", 0.06), -6],
  // Three blows at an even 0.16 s; the last is a thud and not a knock, so the loading sounds
  // finished.
  octopus_cannon_reload: () => [mix(knock(620, 0.1), [0.16, knock(784, 0.1)], [0.32, thud(196, 0.12)]), -6],
  // The thud starts at 2.6 times its pitch, 312 Hz, and falls towards 120 Hz. The noise closes
  // over the same 0.35 s, and the whoosh carries the ear on after the shot.
  octopus_cannon_fire: () => [
    mix(
      thud(120, 0.35),
      [0, scale(filter(noise(0.35), "low", slide(4000, 600)), dying(6)), 0.9],
      [0.05, whoosh(700, 1900, 0.35), 0.5],
    ),
    -3,
  ],
  octopus_bullet_show: () => [mix(whoosh(600, 2200, 0.5, 0.3), [0.02, bubble(440, 0.15, 2.2), 0.6]), -6],
  octopus_bullet_bomb: () => [mix(thud(100, 0.35), [0.01, splash(0.5), 0.9], [0.1, bubbles(9, 0.5), 0.5]), -3],
  octopus_bullet_fire: () => [
    mix(scale(filter(noise(0.7), "low", through(600, 1800, 1000, 600)), through(0, 1, 0.7, 0.3, 0)), [
      0,
      thud(110, 0.25),
      0.6,
    ]),
    -3,
  ],
  // Knocks at 0, 0.2 and 0.4 s count down, and the bells answer on the next beat at 0.6 s. Moving
  // one of them breaks the even count.
  octopus_bullet_time: () => [
    room(
      mix(knock(1047, 0.05), [0.2, knock(880, 0.05)], [0.4, knock(1047, 0.05)], [0.6, together(bell, "C5 G5"), 0.7]),
    ),
    -3,
  ],
};
