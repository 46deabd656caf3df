import type { Loop } from "../synth/score.ts";
import { mix, rate, samples, smooth, type Wave } from "../synth/wave.ts";
import { encode } from "./encode.ts";
import { level } from "./loudness.ts";

/** A sound, or a sound and how many decibels it is louder or softer than others. */
export type Recipe = () => Wave | Loop | readonly [Wave | Loop, number];
export type Recipes = Record<string, Recipe>;

export interface Clip {
  mp3: Uint8Array;
  /** Its length in seconds, and for a loop where to start and to jump back. */
  times: number[];
}

const usual = -18;
const usualLoop = -23;
/** Decoders disagree about where an MP3 begins, so a loop is extended at both ends. */
const spare = 0.15;

const seconds = (wave: Wave) => Number((wave.length / rate).toFixed(3));

const isAudible = (sample: number) => Math.abs(sample) > 0.0025;

/** Cuts off what is inaudible at both ends, so that a sound starts with the tap that plays it. */
function trim(wave: Wave): Wave {
  const first = Math.max(0, wave.findIndex(isAudible) - samples(0.001));
  return smooth(wave.slice(first, wave.findLastIndex(isAudible) + samples(0.02)), 0.001, 0.02);
}

/** A recipe's sound at its loudness. */
export function perform(recipe: Recipe): { wave: Wave; loops: boolean } {
  const made = recipe();
  const [sound, louder] = "length" in made && !(made instanceof Float32Array) ? made : [made, 0];
  const loops = !(sound instanceof Float32Array);
  const wave = loops ? level(sound.wave, usualLoop + louder) : trim(level(sound, usual + louder));
  return { wave, loops };
}

export function makeClip(name: string, recipe: Recipe): Clip {
  const { wave, loops } = perform(recipe);
  if (!wave.some(Boolean) || wave.some(Number.isNaN)) throw new Error(`"${name}" makes no sound`);
  if (!loops) return { mp3: encode(wave, 6), times: [seconds(wave)] };
  const whole = extend(wave);
  // Music has little above 11 kHz, and without it the file is a quarter smaller.
  return { mp3: encode(whole, 8, 24000), times: [seconds(whole), spare, seconds(wave) + spare] };
}

function extend(wave: Wave): Wave {
  const before = wave.slice(-samples(spare));
  const long = mix(before, [spare, wave], [spare + wave.length / rate, wave.slice(0, before.length)]);
  return smooth(long, 0.02, 0.06);
}
