import { coin, type Instrument, musicBox } from "./instruments.ts";
import { strew } from "./noise.ts";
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

/** Tiny bells that run upwards. */
export const glitter = (seconds = 0.5): Wave => run(musicBox, "C6 E6 G6 A6 C7 E7", seconds / 6, 0.4);
