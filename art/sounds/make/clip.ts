import type { Loop } from "../synth/score.ts";
import { mix, rate, samples, smooth, type Wave } from "../synth/wave.ts";
import { encode } from "./encode.ts";
import { level } from "./loudness.ts";

/** A sound, or a sound and how many decibels it is louder or softer than others. */
export type Recipe = () => Wave | Loop | readonly [Wave | Loop, number];
export type Recipes = Record<string, Recipe>;

export interface Clip {
  mp3: Buffer;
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

export function makeClip(name: string, recipe: Recipe): Clip {
  const made = recipe();
  const [sound, louder] = "length" in made && !(made instanceof Float32Array) ? made : [made, 0];
  const whole =
    sound instanceof Float32Array ? trim(level(sound, usual + louder)) : extend(level(sound.wave, usualLoop + louder));
  if (!whole.some(Boolean) || whole.some(Number.isNaN)) throw new Error(`"${name}" makes no sound`);
  const loop = sound instanceof Float32Array ? [] : [spare, seconds(sound.wave) + spare];
  return { mp3: encode(whole, 6), times: [seconds(whole), ...loop] };
}

function extend(wave: Wave): Wave {
  const before = wave.slice(-samples(spare));
  const long = mix(before, [spare, wave], [spare + wave.length / rate, wave.slice(0, before.length)]);
  return smooth(long, 0.02, 0.06);
}
