import { mix, rate, samples, silence, type Wave } from "./wave.ts";

/** A comb filter: each echo is softer and duller. */
function comb(wave: Wave, seconds: number, back: number): Wave {
  const delay = samples(seconds);
  const out = new Float32Array(wave.length);
  let dull = 0;
  for (let index = delay; index < wave.length; index++) {
    dull += 0.6 * (out[index - delay]! - dull);
    out[index] = wave[index - delay]! + back * dull;
  }
  return out;
}

/** An all-pass filter, which thickens the echoes without colouring them. */
function scatter(wave: Wave, seconds: number): Wave {
  const delay = samples(seconds);
  const out = new Float32Array(wave.length);
  for (let index = 0; index < wave.length; index++) {
    const earlier = index < delay ? 0 : wave[index - delay]! + 0.6 * out[index - delay]!;
    out[index] = earlier - 0.6 * wave[index]!;
  }
  return out;
}

/** The reverb of a small bright room; the tail lengthens the sound. */
export function room(wave: Wave, wet = 0.2, tail = 0.4): Wave {
  const long = mix(silence(wave.length / rate + tail), wave);
  const back = Math.min(0.93, 0.001 ** (0.035 / Math.max(tail, 0.1)));
  const echoes = mix(...[0.0297, 0.0371, 0.0411, 0.0437].map((time) => comb(long, time, back)));
  return mix(long, [0, scatter(scatter(echoes, 0.005), 0.0017), wet / 2]);
}

export const echo = (wave: Wave, seconds: number, times = 2, softer = 0.35): Wave =>
  mix(...Array.from({ length: times + 1 }, (_, time) => [time * seconds, wave, softer ** time] as const));
