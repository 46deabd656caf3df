import { chance, filter, noise } from "./noise.ts";
import { pitchOf } from "./pitch.ts";
import { bent, struck, tone } from "./tone.ts";
import { dying, mix, rate, samples, scale, smooth, through, type Wave } from "./wave.ts";

/** Plays one note, given as a name or in hertz. The time is how long it is held, or rings at most. */
export type Instrument = (note: string | number, seconds?: number) => Wave;

const hz = (note: string | number) => (typeof note === "string" ? pitchOf(note) : note);

/** High notes of struck wood and metal die away sooner. */
const ring = (pitch: number, seconds: number) => seconds * Math.min(1.5, Math.sqrt(440 / pitch));

export const marimba: Instrument = (note, seconds = 0.7) => {
  const time = ring(hz(note), seconds);
  const bar = struck(hz(note), [
    [1, 0.8, time],
    [3.98, 0.16, time / 4],
    [9.6, 0.05, time / 12],
  ]);
  return mix(bar, [0, knock(900, 0.02), 0.12]);
};

/** A glockenspiel with soft mallets. */
export const bell: Instrument = (note, seconds = 1.2) => {
  const time = ring(hz(note) / 2, seconds);
  return struck(hz(note), [
    [1, 0.7, time],
    [2.01, 0.12, time / 2],
    [2.76, 0.14, time / 3],
    [5.4, 0.05, time / 8],
  ]);
};

/** A music box: a short tooth, plucked. */
export const musicBox: Instrument = (note, seconds = 0.9) => {
  const time = ring(hz(note), seconds);
  return struck(hz(note), [
    [1, 0.7, time],
    [2, 0.2, time / 2],
    [3, 0.1, time / 3],
    [6.3, 0.06, time / 10],
  ]);
};

/** An electric piano: round, with a little bark at the start. */
export const piano: Instrument = (note, seconds = 1) =>
  mix([0, bent(hz(note), 1, 1.1, seconds, 4), 0.7], [0, bent(hz(note), 7, 0.25, seconds, 6), 0.15]);

/** A nylon string (Karplus-Strong): a burst of noise in a low-passed delay loop. */
export const pluck: Instrument = (note, seconds = 0.9) => {
  const period = rate / hz(note) - 0.5;
  const delay = Math.floor(period);
  const tune = (1 - (period - delay)) / (1 + (period - delay));
  const string = filter(noise(delay / rate + 0.001, delay), "low", 3400);
  const wave = new Float32Array(samples(seconds));
  const pickedAt = Math.round(delay * 0.21);
  let [before, last, tuned] = [0, 0, 0];
  for (let index = 0; index < wave.length; index++) {
    const plucked = index < delay ? string[index]! - (string[index - pickedAt] ?? 0) : 0;
    const back = index < delay ? 0 : wave[index - delay]!;
    const dull = (back + before) * 0.5 * 0.994;
    before = back;
    tuned = tune * (dull - tuned) + last;
    last = dull;
    wave[index] = plucked + tuned;
  }
  return smooth(scale(wave, dying(2)), 0.001, 0.02);
};

export const bass: Instrument = (note, seconds = 0.5) =>
  mix([0, tone("triangle", hz(note), seconds, dying(3)), 0.8], [0, tone("sine", hz(note) * 2, seconds / 3), 0.25]);

/** A slow soft chord tone for the background. */
export const pad: Instrument = (note, seconds = 2) => {
  const time = seconds * 1.25;
  const loudness = through(0, 0.7, 1, 0.9, 0.7, 0);
  const voices = [0.997, 1, 1.0035].map((detuned) => tone("triangle", hz(note) * detuned, time, loudness));
  return mix(...voices.map((voice) => [0, voice, 0.3] as const));
};

/** An ocarina, with vibrato on held notes. */
export const whistle: Instrument = (note, seconds = 0.4) => {
  const pitch = (x: number) =>
    hz(note) * (1 + 0.007 * Math.min(1, x * 2) * Math.sin(x * seconds * 34) - 0.03 * Math.exp(-x * seconds * 60));
  const loudness = through(0, 0.9, 1, 0.95, 0.85, 0.75, 0);
  const breath = scale(filter(noise(seconds), "band", hz(note) * 2, 4), loudness);
  return mix(
    [0, tone("sine", pitch, seconds, loudness), 0.6],
    [0, tone("triangle", pitch, seconds, loudness), 0.2],
    [0, breath, 0.1],
  );
};

/** A clarinet played short. */
export const reed: Instrument = (note, seconds = 0.25) =>
  filter(tone("square", hz(note), seconds, through(0, 1, 0.8, 0.6, 0.3, 0)), "low", hz(note) * 4);

/** Wood on wood. */
export function knock(pitch = 700, seconds = 0.06): Wave {
  const wood = struck(
    pitch,
    [
      [1, 0.6, seconds],
      [1.62, 0.35, seconds * 0.7],
      [2.7, 0.15, seconds * 0.4],
    ],
    0.0008,
  );
  return mix(wood, [0, scale(filter(noise(0.012), "band", pitch * 2.5, 1), dying()), 0.3]);
}

/**
 * A soft drum or a heavy thing set down: the pitch falls right after the hit. Small loudspeakers leave out the lowest
 * notes, so an overtone and the skin's slap carry it there.
 */
export const thud = (pitch = 90, seconds = 0.2): Wave => {
  const falling = (x: number) => pitch * (1 + 1.6 * Math.exp(-x * seconds * 50));
  return mix(
    [0, tone("sine", falling, seconds), 0.6],
    [0, tone("triangle", (x) => 2.5 * falling(x), seconds * 0.7, dying(6)), 0.35],
    [0, scale(filter(noise(0.05), "band", 700), dying()), 0.5],
  );
};

/** A bubble that rises and bursts. */
export const bubble = (pitch: number, seconds = 0.09, rise = 1.9): Wave =>
  tone(
    "sine",
    (x) => pitch * rise ** (x * x),
    seconds,
    (x) => Math.min(1, x * 8) * (1 - x) ** 1.4,
  );

/** A spanner on a pipe, or something made of tin that falls. */
export const clank = (pitch = 880): Wave =>
  struck(pitch, [
    [1, 0.4, 0.14],
    [1.41, 0.4, 0.15],
    [2.09, 0.25, 0.1],
    [2.6, 0.15, 0.08],
  ]);

/** A coin's clear ring. */
export const coin: Instrument = (note, seconds = 0.35) =>
  struck(hz(note), [
    [1, 0.6, seconds],
    [1.5, 0.25, seconds * 0.8],
    [2.4, 0.14, seconds / 3],
  ]);

/** A motor, at several speeds one after another. */
export const motor = (seconds: number, ...speeds: number[]): Wave => {
  const rough = tone("square", through(...speeds), seconds, through(0, 0.9, 1, 0.8, 0));
  // A phone's speaker plays little below 400 Hz, so the overtones carry the sound.
  return filter(filter(rough, "low", 1400), "high", 450);
};

/** Seeds in a shell. */
export function shaker(force = 1): Wave {
  const random = chance(3);
  const seeds = scale(noise(0.07, 5), (x) => Math.min(1, x * 5) * (1 - x) ** 3 * (0.7 + 0.3 * random()));
  return scale(filter(seeds, "band", 6200, 0.9), force);
}
