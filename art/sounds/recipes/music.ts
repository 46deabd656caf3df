/*
 * Composes two looping tunes, a lively one for the day and a slow one for the night, from
 * melodies, chords and beats written as text. The song lays its parts over each other bar by bar,
 * so parts that belong together must count the same number of bars. In the tunes a letter starts a
 * note, a dot lets it go on and a dash is silence. Editing one part's length means editing the
 * others, or the tune and its chords drift apart.
 */
import type { Recipes } from "../make/clip.ts";
import { bass, bell, knock, marimba, musicBox, pad, piano, pluck, shaker, whistle } from "../synth/instruments.ts";
import { accompany, beat, melody, song, strum } from "../synth/score.ts";

const verse = `
  G4 . C5 . E5 . . D5 | . E5 . B4 . . G4 . | A4 . C5 . F5 . . E5 | . D5 . . . . G4 A4 |
  G4 . C5 . E5 . . G5 | . E5 . . . E5 D5 C5 | D5 . . F5 . E5 D5 . | G4 . . B4 . D5 . .`;
const bridge = `
  A5 . . G5 F5 . . . | B5 . . A5 G5 . . . | G5 . . E5 . . B4 . | C5 . . E5 . . . . |
  F5 . . E5 D5 . . . | A5 . . G5 F5 . . . | G5 . D5 . B4 . D5 . | G5 . . . . - . -`;
const ending = `
  G4 . C5 . E5 . . D5 | . E5 . B4 . . G4 . | A4 . C5 . F5 . . E5 | . D5 . . . . G4 A4 |
  A4 . C5 . F5 . . A5 | . G5 . . F5 . D5 . | E5 . . C5 . . G4 . | C5 . . . . . . .`;
/** Leaves room for the ukulele. */
const answer = `
  - . . . - . G5 C6 | A5 . . . - . . . | - . . . - . G5 E5 | D5 . . . . . . .`;
/**
 * Eight bars that the music box plays after the four of `answer`, while the marimba melody rests
 * for those twelve.
 */
const calm = `
  C6 . . B5 A5 . E5 . | A5 . . . - . C6 A5 | G5 . . E5 G5 . C6 . | B5 . . . - . . . |
  C6 . . D6 E6 . C6 . | A5 . C6 . A5 . F5 . | A5 . . F5 D5 . F5 . | G5 . . . - . . .`;
/**
 * One dash fills a whole bar. The text ends with a bar line, so the next part can follow directly;
 * where nothing follows, the callers add a last dash, as in `rest(7)` and "-" for eight bars.
 */
const rest = (bars: number) => "- | ".repeat(bars);
/**
 * Eight chords, one for each bar of `ending`. They are shared because that melody comes twice, in
 * bars 17 to 24 and 37 to 44.
 */
const endingChords = "C Em F G  F G C C";
/**
 * 16 + 8 chords in the first row and 12 + 8 in the second make 44 bars. Each melody fills up to
 * the same 44, which at 2 s a bar is 88 s.
 */
const dayChords = `
  C Em F G  C Am Dm G  F G Em Am  Dm F G G  ${endingChords}
  C F C G  Am F C G  Am F Dm G  ${endingChords}`;

/**
 * Passes on the note alone, so the ring does not depend on how long the score holds it. G4 at 392
 * Hz rings for about 0.85 s.
 */
const longMarimba = (note: string | number) => marimba(note, 0.8);
const longBell = (note: string | number) => bell(note, 2.2);

export const sounds: Recipes = {
  /** By day: a marimba verse, an ocarina's answer, the marimba again; then the same with a music box, and calmer. */
  beijing: () =>
    song(
      2,
      [
        melody(longMarimba, 0.8, `${verse} | ${rest(8)} ${ending} | ${rest(12)} ${ending}`),
        melody(whistle, 0.4, `${rest(8)} ${bridge} | ${rest(27)} -`),
        melody((note) => musicBox(note, 1.4), 0.6, `${rest(24)} ${answer} | ${calm} | ${rest(7)} -`),
        strum(pluck, 0.5, dayChords, "D . D U . U D U"),
        accompany(bass, 0.5, dayChords, "1 . . 3 . . 1 .", "E2"),
        accompany(longMarimba, 0.35, dayChords, "- 2 . 3 - 2 . 4", "G3"),
        beat(shaker, 1.4, "o o x o o o x o"),
        beat(() => knock(820, 0.05), 1.1, "- - x - - - x - | - - x - - x - x"),
      ],
      0.14,
      0.12,
    ),

  /** By night: bells over slow chords. */
  bgm_night: () => {
    // 16 chords and then 8, one for each of the 24 bars of the tune: 81.6 s at 3.4 s a bar.
    const chords = `
      Cmaj7 Am7 Fmaj7 G  Cmaj7 Em7 Fmaj7 Gsus  Am7 Em7 Fmaj7 C  Dm7 Em7 Fmaj7 G
      Am7 Fmaj7 C G  Am7 Fmaj7 Dm7 Gsus`;
    const tune = `
      G5 . . . E5 . . . | C5 . . . . . D5 E5 | A5 . . . G5 . . . | D5 . . . . . . . |
      G5 . . . E5 . . . | B5 . . . G5 . . . | A5 . . G5 . . E5 . | D5 . . . . . . . |
      C6 . . . B5 . A5 . | G5 . . . . . . . | A5 . . . G5 . F5 . | E5 . . . . . . . |
      F5 . . . E5 . D5 . | G5 . . . E5 . . . | A4 . C5 . E5 . . . | D5 . . . . . . . |
      - . . . . . . . | - . . . . . . . | - . . . G5 . . . | D6 . . . . . . . |
      - . . . . . . . | - . . . . . . . | - . . . A5 . . . | G5 . . . . . . .`;
    return song(
      3.4,
      [
        melody(longBell, 0.4, tune),
        accompany(pad, 0.28, chords, "*", "G3"),
        accompany(bass, 0.3, chords, "1 . . .", "E2"),
        accompany((note) => piano(note, 1.6), 0.24, chords, "1 3 6 3 4 3 6 3", "C3"),
      ],
      0.3,
    );
  },
};
