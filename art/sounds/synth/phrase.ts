import { bell, coin, type Instrument, marimba, musicBox, pluck, reed, thud, whistle } from "./instruments.ts";
import { strew } from "./noise.ts";
import { room } from "./room.ts";
import { mix, type Wave } from "./wave.ts";

/** Notes one after another, "C5 E5 G5", a fixed time apart. */
export const run = (play: Instrument, notes: string, apart = 0.08, seconds?: number): Wave =>
  mix(...notes.split(" ").map((note, place) => [place * apart, play(note, seconds)] as const));

/** Repeats a sound; `pace` maps the fraction of the hits that are done to the fraction of the time. */
export const hits = (
  count: number,
  seconds: number,
  make: (hit: number) => Wave,
  pace = (part: number) => part,
): Wave => mix(...Array.from({ length: count }, (_, hit) => [seconds * pace(hit / count), make(hit)] as const));

/** Notes at once, barely spread, as a hand plays them. */
export const together = (play: Instrument, notes: string, seconds?: number): Wave => run(play, notes, 0.008, seconds);

const sparkling = ["C6", "D6", "E6", "G6", "A6"] as const;

/** Coins that fall onto each other, in key. */
export const shower = (count: number, seconds: number): Wave =>
  strew(count, seconds, (random) => coin(sparkling[Math.floor(random() * 5)]!, 0.15 + random() * 0.2), 1.3);

/** One for each thing that the player gets, to know it by ear. */
export const motifs = {
  star: () => run(bell, "G5 C6", 0.07, 0.5),
  card: () => run(pluck, "D5 G5 A5", 0.08),
  pet: () => run(whistle, "E5 G5 E5", 0.11, 0.13),
  goal: () => run(marimba, "G5 G5 C6", 0.09),
  guild: () => mix([0, thud(150, 0.12), 0.8], [0.06, run(reed, "C5 G5", 0.12, 0.16), 0.7]),
};

/** For the rare great moments: four quick notes, and a cadence that `last` rings out. */
export const triumph = (first = "G4 C5 E5 G5", last: Instrument = bell): Wave =>
  room(
    mix(
      run(marimba, first, 0.09),
      [0.36, together(marimba, "C5 E5 G5 C6", 1.2)],
      [0.36, thud(130, 0.3), 0.5],
      [0.9, together(marimba, "F5 A5 C6", 0.9)],
      [1.26, together(marimba, "G5 B5 D6", 0.9)],
      [1.62, together(marimba, "C5 G5 C6 E6", 1.6)],
      [1.62, thud(98, 0.4), 0.7],
      [1.62, together(last, "C5 E5 G5 C6", 2.2), 0.6],
      [1.75, glitter(0.8), 0.35],
    ),
    0.3,
    0.9,
  );

/** Tiny bells that run upwards. */
export const glitter = (seconds = 0.5): Wave => run(musicBox, "C6 E6 G6 A6 C7 E7", seconds / 6, 0.4);
