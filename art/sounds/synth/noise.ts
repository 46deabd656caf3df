import {
  type Curve,
  dying,
  follow,
  mix,
  rate,
  samples,
  scale,
  silence,
  slide,
  smooth,
  swell,
  type Wave,
} from "./wave.ts";

/** A seeded random generator, the same in every build. */
export function chance(seed = 1): () => number {
  let state = seed * 0x9e3779b9;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export function noise(seconds: number, seed = 1): Wave {
  const random = chance(seed);
  return new Float32Array(samples(seconds)).map(() => random() * 2 - 1);
}

/** A low-pass, band-pass or high-pass filter whose frequency may move; a high focus makes it resonate. */
export function filter(wave: Wave, keep: "low" | "band" | "high", hz: Curve, focus = 0.7): Wave {
  const cutoff = follow(hz);
  const damping = 1 / focus;
  let [first, second, g] = [0, 0, 0];
  return wave.map((sample, index) => {
    if (index % 16 === 0) g = Math.tan((Math.PI * Math.min(cutoff(index / wave.length), rate * 0.45)) / rate);
    const high = (sample - (damping + g) * first - second) / (1 + damping * g + g * g);
    const band = g * high + first;
    const low = g * band + second;
    first = g * high + band;
    second = g * band + low;
    return keep === "low" ? low : keep === "band" ? band * damping : high;
  });
}

/** Air that something stirs on its way past. */
export const whoosh = (from: number, to: number, seconds: number, peak = 0.4, focus = 1.5): Wave =>
  smooth(scale(filter(noise(seconds), "band", slide(from, to), focus), swell(peak)));

/** Many small sounds strewn over a time: coins, drops, sparks. "Early" above 1 puts more of them at the start. */
export function strew(
  count: number,
  seconds: number,
  make: (random: () => number, index: number) => Wave,
  early = 1,
): Wave {
  const random = chance(count);
  const grains = Array.from({ length: count }, (_, index) => {
    const start = seconds * ((index + random()) / count) ** early;
    return [start, make(random, index), 0.5 + random() / 2] as const;
  });
  return mix(silence(seconds), ...grains);
}

/** Burning wood, or with a higher pitch, drops on a roof. */
export const crackle = (count: number, seconds: number, hz = 900): Wave =>
  strew(count, seconds, (random) =>
    scale(filter(noise(0.013, random() * 99), "band", hz + 2400 * random(), 2), dying()),
  );
