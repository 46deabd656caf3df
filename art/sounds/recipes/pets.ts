import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, musicBox, thud } from "../synth/instruments.ts";
import { strew, whoosh } from "../synth/noise.ts";
import { glitter, run, together } from "../synth/phrase.ts";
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
const dice = (rolls: number) => strew(rolls, 0.5, (random) => knock(650 + 350 * random(), 0.05), 0.8);

export const sounds: Recipes = {
  pet_1_child: () => [mix(mew(620, 0.28, 0.6), [0.33, mew(700, 0.25, 0.6)]), -3],
  pet_1_adult: () => [mew(430, 0.6, 0.8), -3],
  pet_got: () =>
    room(mix(run(marimba, "G4 C5 E5 G5", 0.09), [0.4, mew(620, 0.35, 0.6), 0.3], [0.4, together(bell, "C6 E6"), 0.5])),
  pet_lottery: () => [
    mix(
      strew(18, 1.1, (random) => bubble(350 + 500 * random(), 0.07)),
      [0.2, run(musicBox, "C5 D5 E5 G5 A5 C6", 0.16), 0.5],
    ),
    -2,
  ],
  pet_lottery_end: () =>
    room(mix(bubble(260, 0.14, 2.5), [0.13, together(marimba, "C5 E5 G5")], [0.2, glitter(), 0.4])),
  petSmash_gotStar: () => room(run(bell, "E5 G5 C6", 0.07)),
  petSmash_match: () => room(run(marimba, "C4 G4 C5 G4 C4 G4 C5 E5", 0.11)),
  petSmash_dice_roll: () => [dice(9), -2],
  petSmash_dice_prop: () => mix([0, whoosh(500, 2000, 0.2), 0.4], [0.1, run(marimba, "D5 A5", 0.08)]),
  petSmash_nature_add: () => room(mix([0, whoosh(700, 1900, 0.3), 0.3], [0.1, run(musicBox, "C5 E5 G5 A5 C6", 0.06)])),
  petSmash_attack: () => mix(whoosh(500, 1900, 0.2, 0.7), [0.16, thud(130, 0.15)], [0.17, knock(500, 0.08), 0.6]),
  petSmash_hurt: () => mix(thud(110, 0.14), [0.03, mew(520, 0.22, 0.65), 0.45]),
  petSmash_battle_start: () =>
    room(
      mix(
        thud(90, 0.25),
        [0.2, thud(90, 0.25)],
        [0.4, together(marimba, "C4 G4 C5")],
        [0.6, together(marimba, "G4 C5 E5", 0.9)],
      ),
    ),
  petSmash_success: () =>
    room(
      mix(
        run(marimba, "C5 C5 C5 E5 G5", 0.11),
        [0.6, together(marimba, "E5 G5 C6", 1)],
        [0.6, together(bell, "C5 G5"), 0.5],
      ),
      0.25,
    ),
  petSmash_lose: () => room(mix(run(marimba, "G4 E4 D4", 0.2), [0.62, together(marimba, "A3 C4 E4", 0.9)]), 0.2),
  petSmash_level_up: () => room(run(marimba, "C5 D5 E5 G5 A5 C6", 0.08), 0.2),
  petSmash_level_down: () => room(run(marimba, "C5 A4 G4 E4 D4 C4", 0.1), 0.2),
  petPeak_suc: () =>
    room(mix(run(bell, "G5 C6 E6", 0.08), [0.25, together(marimba, "C5 E5 G5 C6", 0.9)], [0.3, glitter(), 0.3])),
};
