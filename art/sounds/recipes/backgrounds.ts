import type { Recipes } from "../make/clip.ts";
import {
  bass,
  bell,
  bubble,
  knock,
  marimba,
  musicBox,
  pad,
  pluck,
  reed,
  shaker,
  thud,
  whistle,
} from "../synth/instruments.ts";
import { filter, noise, strew } from "../synth/noise.ts";
import { accompany, beat, loop, melody, song, strum } from "../synth/score.ts";
import { mix, scale, smooth } from "../synth/wave.ts";

const longPluck = (note: string | number) => pluck(note, 1.3);
const longBell = (note: string | number) => bell(note, 1.2);
const drum = () => thud(95, 0.2);
const click = () => knock(900, 0.04);

export const sounds: Recipes = {
  /** On tiptoe over somebody else's island. */
  attack_bg: () => {
    const chords = "Am Am Dm E7 Am F E7 Am";
    return song(2, [
      melody(
        reed,
        0.3,
        `
        A4 - C5 - E5 - C5 - | A4 - C5 - E5 - - - | D5 - F5 - A5 - F5 - | E5 - G#4 - B4 - - - |
        A4 - C5 - E5 - A5 - | F5 - E5 - C5 - A4 - | B4 - D5 - G#4 - B4 - | A4 - E4 - A4 - - -`,
      ),
      accompany(pluck, 0.5, chords, "1 - 3 - 1 - 3 -", "E3"),
      accompany(bass, 0.4, chords, "1 - - - 3 - - -", "E2"),
      beat(click, 0.5, "- - x - - - x o"),
    ]);
  },

  scratch_bg: () => {
    const chords = "C F C G C F G C";
    return song(1.8, [
      melody(
        musicBox,
        0.6,
        `
        G5 . E5 . G5 . C6 . | A5 . F5 . A5 . . . | G5 . E5 . C5 . E5 . | D5 . E5 . D5 . . . |
        G5 . E5 . G5 . C6 . | A5 . C6 . A5 . F5 . | G5 . B5 . D6 . B5 . | C6 . . . - . . .`,
      ),
      accompany(marimba, 0.35, chords, "1 3 2 3 1 3 2 3", "C4"),
      accompany(bass, 0.26, chords, "1 . 3 .", "E2"),
      beat(shaker, 0.6, "- x - x - x - x"),
    ]);
  },

  pet_music: () => {
    const chords = "F C Dm Am F C G C";
    return song(2, [
      melody(
        whistle,
        0.34,
        `
        C5 . F5 . A5 . G5 F5 | E5 . G5 . C5 . . . | D5 . F5 . A5 . F5 . | E5 . C5 . . . - . |
        C5 . F5 . A5 . C6 A5 | G5 . E5 . C5 . . . | D5 . E5 . F5 . D5 . | C5 . . . - . . .`,
      ),
      strum(pluck, 0.22, chords, "D . - U D . - U"),
      accompany(bass, 0.3, chords, "1 . 3 .", "E2"),
      beat(click, 0.5, "- x - x"),
    ]);
  },

  /** Waves that come and go four times, with bubbles. */
  octopus_sea: () => {
    const seconds = 20;
    const waves = (x: number) => 0.35 + 0.65 * Math.sin(Math.PI * ((x * 4) % 1)) ** 2;
    /** A second longer than the loop: its fading end lies over its fading start. */
    const swash = smooth(
      scale(
        filter(noise(seconds + 1), "band", (x) => 350 + 500 * waves(x), 0.5),
        waves,
      ),
      1,
      1,
    );
    const bubbles = strew(26, seconds - 1, (random) => bubble(300 + 400 * random(), 0.07 + 0.07 * random()));
    const chords = song(
      5,
      [
        accompany(pad, 0.5, "Am7 Fmaj7 Am7 Em7", "*", "A2"),
        accompany(longBell, 0.16, "Am Fmaj7 Am Em", "- 2 - - 3 - - -", "A4"),
      ],
      0.3,
    );
    return loop(mix(swash, [0, bubbles, 0.12], [0, chords.wave, 0.3]), seconds);
  },

  spring_bgm: () => {
    const chords = "C Am F G C Am G C";
    return song(2.2, [
      melody(
        longPluck,
        1,
        `
        E5 . G5 A5 G5 . E5 . | C5 . D5 E5 A4 . . . | C5 . D5 . A5 . G5 E5 | D5 . . . . . E5 G5 |
        C6 . A5 G5 E5 . G5 . | A5 . G5 E5 C5 . D5 . | E5 . D5 C5 A4 . G4 . | C5 . . . . . . .`,
      ),
      accompany(longPluck, 0.35, chords, "1 3 4 3 6 3 4 3", "C3"),
      accompany(longBell, 0.15, chords, "4 . . . - . . .", "C4"),
      beat(drum, 0.7, "x . - . o . o ."),
      beat(click, 0.5, "- . x . - . x x"),
    ]);
  },

  petSmash_bgm: () => {
    const chords = "Am F C G Am F G Am";
    return song(1.8, [
      melody(
        marimba,
        0.9,
        `
        A4 . A4 C5 E5 . C5 . | F5 . E5 C5 A4 . . . | G4 . C5 E5 G5 . E5 . | D5 . B4 . G4 . . . |
        A4 . A4 C5 E5 . A5 . | F5 . A5 G5 F5 . E5 . | D5 . E5 D5 B4 . G4 . | A4 . . . . . . .`,
      ),
      strum(pluck, 0.32, chords, "D - D U D - D U"),
      accompany(bass, 0.55, chords, "1 . 1 . 3 . 1 .", "E2"),
      beat(drum, 0.7, "x . - o x . - ."),
      beat(shaker, 0.6, "x o x o x o x o"),
    ]);
  },

  petPeak_bgm: () => {
    const chords = "C G Am F C F G C";
    return song(2, [
      melody(
        longBell,
        0.6,
        `
        C5 . . C5 E5 . G5 . | D5 . . D5 G5 . . . | E5 . . E5 A5 . C6 . | A5 . G5 . F5 . . . |
        G5 . . E5 C5 . E5 . | A5 . . F5 C5 . F5 . | G5 . F5 . D5 . B4 . | C5 . . . . . . .`,
      ),
      accompany(reed, 0.14, chords, "* - - * * - - -", "G3"),
      accompany(bass, 0.35, chords, "1 . . 1 3 . 1 .", "E2"),
      beat(drum, 0.7, "x . . o x . o o"),
      beat(shaker, 0.6, "o o x o o o x o"),
    ]);
  },
};
