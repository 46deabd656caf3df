import type { Recipes } from "../make/clip.ts";
import { bass, bell, knock, marimba, pad, piano, pluck, shaker, whistle } from "../synth/instruments.ts";
import { accompany, beat, melody, song, strum } from "../synth/score.ts";

const verse = `
  G4 . C5 . E5 . . D5 | . C5 . B4 . . G4 . | A4 . C5 . F5 . . E5 | . D5 . . . . G4 A4 |
  G4 . C5 . E5 . . G5 | . E5 . . . E5 D5 C5 | D5 . . F5 . E5 D5 . | G4 . . B4 . D5 . .`;
const bridge = `
  A5 . . G5 F5 . . . | B5 . . A5 G5 . . . | G5 . . E5 . . B4 . | C5 . . E5 . . . . |
  F5 . . E5 D5 . . . | A5 . . G5 F5 . . . | G5 . D5 . B4 . D5 . | G5 . . . . - . -`;
const ending = `
  G4 . C5 . E5 . . D5 | . C5 . B4 . . G4 . | A4 . C5 . F5 . . E5 | . D5 . . . . G4 A4 |
  A4 . C5 . F5 . . A5 | . G5 . . F5 . D5 . | E5 . . C5 . . G4 . | C5 . . . . . . .`;
const dayChords = "C Em F G  C Am Dm G  F G Em Am  Dm F G G  C Em F G  F G C C";

const longMarimba = (note: string | number) => marimba(note, 0.8);
const longBell = (note: string | number) => bell(note, 2.2);

export const sounds: Recipes = {
  /** By day: a marimba verse, an ocarina's answer, and the marimba again. */
  beijing: () =>
    song(
      2,
      [
        melody(longMarimba, 1, `${verse} | ${bridge.replace(/[A-G]\d/g, "-")} | ${ending}`),
        melody(whistle, 0.42, `${verse.replace(/[A-G]\d/g, "-")} | ${bridge} | ${ending.replace(/[A-G]\d/g, "-")}`),
        strum(pluck, 0.28, dayChords, "D . D U . U D U"),
        accompany(bass, 0.5, dayChords, "1 . . 3 . . 1 .", "E2"),
        accompany(longMarimba, 0.22, dayChords, "- 2 . 3 - 2 . 4", "G3"),
        beat(shaker, 0.6, "x o x o x o x o"),
        beat(() => knock(820, 0.05), 0.5, "- - x - - - x - | - - x - - x - x"),
      ],
      0.14,
      0.12,
    ),

  /** By night: bells over slow chords. */
  bgm_night: () => {
    const chords = "Cmaj7 Am7 Fmaj7 G  Cmaj7 Em7 Fmaj7 Gsus  Am7 Em7 Fmaj7 C  Dm7 Em7 Fmaj7 G";
    const tune = `
      G5 . . . E5 . . . | C5 . . . . . D5 E5 | A5 . . . G5 . . . | D5 . . . . . . . |
      G5 . . . E5 . . . | B5 . . . G5 . . . | A5 . . G5 . . E5 . | D5 . . . . . . . |
      C6 . . . B5 . A5 . | G5 . . . . . . . | A5 . . . G5 . F5 . | E5 . . . . . . . |
      F5 . . . E5 . D5 . | G5 . . . E5 . . . | A4 . C5 . E5 . . . | D5 . . . . . . .`;
    return song(
      3.2,
      [
        melody(longBell, 0.65, tune),
        accompany(pad, 0.2, chords, "*", "G3"),
        accompany(bass, 0.25, chords, "1 . . .", "E2"),
        accompany((note) => piano(note, 1.6), 0.16, chords, "1 3 6 3 4 3 6 3", "C3"),
      ],
      0.3,
    );
  },
};
