/*
 * Gives pets their voices and sets their games to music. One helper sings a mew in four vowels
 * whose shares add up to its whole length, and a smaller size with a higher pitch makes a younger
 * animal. The recipes join it with knocks, thuds, short runs and shared motifs, timed so that a
 * chord or a bell lands where the action before it ends.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, musicBox, piano, thud } from "../synth/instruments.ts";
import { strew, whoosh } from "../synth/noise.ts";
import { glitter, motifs, run, together, triumph } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { sing } from "../synth/voice.ts";
import { mix } from "../synth/wave.ts";

/** A mew: the mouth opens and closes again. */
const mew = (hz: number, seconds: number, size: number) =>
  sing(
    [
      { vowel: "i", hz: hz * 0.85, seconds: seconds * 0.25, loudness: 0.3 },
      { vowel: "a", hz: hz * 1.15, seconds: seconds * 0.35 },
      { vowel: "o", hz, seconds: seconds * 0.3, loudness: 0.7 },
      { vowel: "u", hz: hz * 0.8, seconds: seconds * 0.1, loudness: 0.2 },
    ],
    size,
  );

export const sounds: Recipes = {
  // The first mew lasts 0.28 s, which leaves 0.05 s of breath before the second, higher one.
  pet_1_child: () => [mix(mew(620, 0.28, 0.6), [0.33, mew(700, 0.25, 0.6)]), -3],
  pet_1_adult: () => [mew(430, 0.6, 0.8), -3],
  pet_got: () => room(mix(motifs.pet(), [0.4, mew(620, 0.35, 0.6), 0.3], [0.4, together(bell, "C6 E6"), 0.5])),
  pet_lottery: () => [
    mix(
      strew(18, 1.1, (random) => bubble(350 + 500 * random(), 0.07)),
      [0.2, run(musicBox, "C5 D5 E5 G5 A5 C6", 0.16), 0.5],
    ),
    -2,
  ],
  // The bubble rises from 440 to 1100 Hz in 0.14 s, and the chord enters at 0.13 s, just as it
  // bursts.
  pet_lottery_end: () => [
    room(mix(bubble(440, 0.14, 2.5), [0.13, together(marimba, "C5 E5 G5")], [0.2, glitter(), 0.4])),
    -3,
  ],
  petSmash_gotStar: () => [room(mix(motifs.star(), [0.14, bell("E6"), 0.6])), -3],
  petSmash_match: () => [room(run(marimba, "C5 G5 C6 G5 C5 G5 C6 E6", 0.11)), -3],
  /** A rattle in the hand, and the hits of two dice that bounce twice. */
  petSmash_dice_roll: () => [
    mix(
      [0, knock(900, 0.03), 0.3],
      [0.02, strew(4, 0.2, (random) => knock(900 + 300 * random(), 0.025)), 0.2],
      [0.5, knock(660, 0.07)],
      [0.53, knock(784, 0.06), 0.8],
      [0.74, knock(700, 0.05), 0.5],
      [0.77, knock(830, 0.05), 0.4],
      [0.88, knock(740, 0.04), 0.25],
    ),
    -6,
  ],
  petSmash_dice_prop: () => [mix([0, whoosh(500, 2000, 0.2), 0.4], [0.1, run(marimba, "D5 A5", 0.08)]), -6],
  petSmash_nature_add: () => [mix([0, whoosh(700, 1900, 0.3), 0.3], [0.1, motifs.pet()]), -6],
  /** The fist flies for 0.4 s; `petSmash_hurt` is its hit. */
  petSmash_attack: () => [mix(whoosh(500, 1900, 0.42, 0.8), [0, thud(196, 0.08), 0.3]), -3],
  // The cry comes 0.03 s after the blow and is quieter, so the hit is heard first and the mew as
  // its answer.
  petSmash_hurt: () => [mix(thud(110, 0.14), [0.03, mew(520, 0.22, 0.65), 0.45]), -3],
  // Two thuds and two chords keep a beat of 0.2 s; the second chord lies higher and rings longer,
  // and so closes the call.
  petSmash_battle_start: () =>
    room(
      mix(
        thud(110, 0.25),
        [0.2, thud(110, 0.25)],
        [0.4, together(marimba, "C5 G5 C6")],
        [0.6, together(marimba, "G5 C6 E6", 0.9)],
      ),
    ),
  petSmash_success: () => [triumph("C5 C5 E5 G5"), 3],
  // The run strikes at 0, 0.22 and 0.44 s. The chord waits until 0.7 s, a little beyond the next
  // beat at 0.66 s, which makes the end drag.
  petSmash_lose: () => [
    room(
      mix(run(marimba, "E5 D5 C5", 0.22), [0.7, together(marimba, "A4 C5 E5", 1.2)], [0.7, thud(110, 0.2), 0.3]),
      0.25,
    ),
    -3,
  ],
  petSmash_level_up: () => [triumph("G5 A5 G5 C6", piano), 3],
  // Falls a whole octave in six steps.
  petSmash_level_down: () => [room(run(marimba, "C6 A5 G5 E5 D5 C5", 0.1), 0.2), -3],
  petPeak_suc: () =>
    room(mix(run(bell, "G5 C6 E6", 0.08), [0.25, together(marimba, "C5 E5 G5 C6", 0.9)], [0.3, glitter(), 0.3])),
};
