/*
 * Composes the background loops from tunes written as text. Each recipe lays a melody,
 * accompaniments and mostly a beat over one row of chords and returns a loop. The chord row has
 * one name for each bar of the tune, so the two must grow or shrink together. The weights beside
 * the instruments only set the balance within a piece, since the finished loop is brought to a
 * common loudness of -23 dB afterwards, 5 dB below the usual effect.
 */
import type { Recipes } from "../make/clip.ts";
import { bass, bell, knock, marimba, musicBox, pad, pluck, reed, shaker, thud, whistle } from "../synth/instruments.ts";
import { filter, noise } from "../synth/noise.ts";
import { accompany, beat, loop, melody, song, strum } from "../synth/score.ts";
import { mix, rate, scale, smooth } from "../synth/wave.ts";

/**
 * The long variants fix the second argument, so a note rings equally long on whichever step of the
 * bar it falls.
 */
const longPluck = (note: string | number) => pluck(note, 1.3);
const longMarimba = (note: string | number) => marimba(note, 0.8);
const longBell = (note: string | number) => bell(note, 1.2);
/**
 * A function, not a finished wave, because the beat takes a maker of sound just as the melody
 * takes an instrument.
 */
const drum = () => thud(95, 0.2);
const click = () => knock(900, 0.04);

export const sounds: Recipes = {
  /** On tiptoe over somebody else's island. */
  attack_bg: () => {
    // The last two bars stay on E7, the dominant of A minor, which pulls the ear back to the
    // opening Am when the loop starts again.
    const chords = "Am Am Dm E7 Am F E7 Am  Am F Dm E7 Dm F E7 E7";
    // Bars 9 to 12 of the tune hold just two notes, A5 and B4, so there the plucks, bass and
    // clicks carry the piece.
    return song(2, [
      melody(
        reed,
        0.3,
        `
        A4 - C5 - E5 - C5 - | A4 - C5 - E5 - - - | D5 - F5 - A5 - F5 - | E5 - G#4 - B4 - - - |
        A4 - C5 - E5 - A5 - | F5 - E5 - C5 - A4 - | B4 - D5 - G#4 - B4 - | A4 - E4 - A4 - - - |
        - - - - - - - - | - - - - - - A5 - | - - - - - - - - | - - - - - - B4 - |
        D5 - F5 - A5 - F5 - | C5 - F5 - A5 - C6 - | B5 - G#5 - E5 - - - | E5 - D5 - B4 - G#4 -`,
      ),
      accompany(pluck, 0.5, chords, "1 - 3 - 1 - 3 -", "E3"),
      accompany(bass, 0.5, chords, "1 - - - 3 - - -", "E2"),
      beat(click, 0.9, "- - x - - - x o"),
    ]);
  },

  scratch_bg: () => {
    const chords = "C F C G C F G C  Am F C G Am F Dm G";
    // The patterns may differ in length: the marimba has eight entries for a bar where the bass
    // has four. Bars 9 and 11 of the tune are empty, and bars 10 and 12 answer with two notes
    // each.
    return song(1.9, [
      melody(
        musicBox,
        0.6,
        `
        G5 . E5 . G5 . C6 . | A5 . F5 . A5 . . . | G5 . E5 . C5 . E5 . | D5 . E5 . D5 . . . |
        G5 . E5 . G5 . C6 . | A5 . C6 . A5 . F5 . | G5 . B5 . D6 . B5 . | C6 . . . - . . . |
        - . . . - . . . | - . . . C6 . A5 . | - . . . - . . . | - . . . B5 . D6 . |
        C6 . A5 . E5 . A5 . | A5 . F5 . C5 . . . | D5 . F5 . A5 . F5 . | G5 . A5 . B5 . D6 .`,
      ),
      accompany(marimba, 0.42, chords, "1 3 2 3 1 3 2 3", "C4"),
      accompany(bass, 0.26, chords, "1 . 3 .", "E2"),
      beat(shaker, 1, "- x - x - x - x"),
    ]);
  },

  pet_music: () => {
    // Eight chords for eight bars; the closing C is the dominant of F and so leads back to the
    // start.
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

  /** A slow sea shanty over five waves. */
  octopus_sea: () => {
    const chords = "Am Am F F Dm Dm E7 E7 Am C F G Am F E7 Am";
    const shanty = song(
      2.4,
      [
        melody(
          longMarimba,
          0.8,
          `
          A4 . . C5 . . E5 . | D5 . C5 . A4 . . . | A4 . . C5 . . F5 . | E5 . C5 . A4 . . . |
          D5 . . F5 . . A5 . | G5 . F5 . D5 . . . | E5 . . G#5 . . B5 . | G#5 . . . E5 . . . |
          C6 . . A5 . . E5 . | G5 . E5 . C5 . . . | A5 . . G5 . . F5 . | D5 . G5 . B5 . . . |
          A5 . . E5 . . C5 . | F5 . C5 . A4 . . . | B4 . . D5 . . G#4 . | A4 . . . - . . .`,
        ),
        accompany(pad, 0.3, chords, "*", "A3"),
        accompany(bass, 0.5, chords, "1 . . 1 . . 3 .", "E2"),
        beat(() => thud(95, 0.25), 0.9, "x . . o . . o ."),
      ],
      0.3,
    );
    // Measured from the finished song, so the noise still fits when bars or tempo change.
    const seconds = shanty.wave.length / rate;
    // Swells five times while x goes from 0 to 1, between 0.35 and 1: x = 0 gives 0.35, x = 0.1
    // gives 1 and x = 0.2 is back at 0.35. The same curve opens the filter from 475 to 800, so a
    // wave gets brighter as it gets louder. The fifth swell ends at the value the first starts
    // with.
    const waves = (x: number) => 0.35 + 0.65 * Math.sin(Math.PI * ((x * 5) % 1)) ** 2;
    /** A second longer than the loop: its fading end lies over its fading start. */
    const swash = smooth(
      scale(
        filter(noise(seconds + 1), "low", (x) => 300 + 500 * waves(x)),
        waves,
      ),
      1,
      1,
    );
    // The noise makes the mix a second longer than the song, so the song's own length has to be
    // passed as the length of the loop.
    return loop(mix(shanty.wave, [0, swash, 0.38]), seconds);
  },

  spring_bgm: () => {
    const chords = "C Am F G C Am G C";
    // Tune and accompaniment share one instrument; the weights 1 and 0.35 and the low C3 keep them
    // apart.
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
    // Three parts of eight bars. In the last one a chord lasts two bars, and the tune repeats a
    // two-bar figure over Am, F and Dm before E7 leads back to Am. Changing one of these chords
    // means changing its pair.
    const chords = "Am F C G Am F G Am F G C Am Dm G E7 E7 Am Am F F Dm Dm E7 E7";
    return song(1.8, [
      melody(
        marimba,
        0.7,
        `
        A4 . A4 C5 E5 . C5 . | F5 . E5 C5 A4 . . . | G4 . C5 E5 G5 . E5 . | D5 . B4 . G4 . . . |
        A4 . A4 C5 E5 . A5 . | F5 . A5 G5 F5 . E5 . | D5 . E5 D5 B4 . G4 . | A4 . . . . . . . |
        A5 A5 - F5 - C5 - - | B5 B5 - G5 - D5 - - | C6 . G5 . E5 . G5 . | A5 . . . - . E5 E5 |
        F5 F5 - D5 - A4 - - | G5 G5 - D5 - B4 - - | E5 . G#5 . B5 . G#5 . | E5 . . . - . . . |
        A4 - - A4 - - C5 - | - - A4 - E4 - - - | A4 - - A4 - - C5 - | - - A4 - F4 - - - |
        A4 - - A4 - - D5 - | - - A4 - F4 - - - | B4 - - B4 - - E5 - | G#4 . B4 . D5 . E5 G#5`,
      ),
      strum(pluck, 0.5, chords, "D - D U D - D U"),
      accompany(bass, 0.6, chords, "1 . 1 . 3 . 1 .", "E2"),
      beat(drum, 1, "x . - o x . - ."),
      beat(shaker, 1.4, "x o x o x o x o"),
    ]);
  },

  petPeak_bgm: () => {
    const chords = "C G Am F C F G C Am F C G Am F Dm G";
    // The bass strikes on steps 1, 4, 5 and 7 and the drum falls on the same four, so a change to
    // one pattern usually needs the other.
    return song(2, [
      melody(
        longBell,
        0.5,
        `
        C5 . . C5 E5 . G5 . | D5 . . D5 G5 . . . | E5 . . E5 A5 . C6 . | A5 . G5 . F5 . . . |
        G5 . . E5 C5 . E5 . | A5 . . F5 C5 . F5 . | G5 . F5 . D5 . B4 . | C5 . . . . . . . |
        E5 . . . A5 . . . | C6 . A5 . F5 . . . | G5 . . . E5 . . . | D5 . E5 . D5 . B4 . |
        C5 . . . E5 . . . | A5 . G5 . F5 . . . | F5 . E5 . D5 . . . | G5 . . . B5 . D6 .`,
      ),
      accompany(reed, 0.2, chords, "* - - * * - - -", "G3"),
      accompany(bass, 0.4, chords, "1 . . 1 3 . 1 .", "E2"),
      beat(drum, 0.8, "x . . o x . o o"),
      beat(shaker, 1.5, "o o x o o o x o"),
    ]);
  },
};
