export const rate = 32000;

/** Mono samples at the common rate. */
export type Wave = Float32Array;

/** A value that holds, or moves with the progress of its sound from 0 to 1. */
export type Curve = number | ((progress: number) => number);

export const follow = (curve: Curve) => (typeof curve === "number" ? () => curve : curve);

/** An exponential glide between two frequencies; a bend above 1 starts slowly. */
export const slide =
  (from: number, to: number, bend = 1): Curve =>
  (x) =>
    from * (to / from) ** (x ** bend);

/** Interpolates through evenly spaced values. */
export const through =
  (...values: number[]): Curve =>
  (x) => {
    const place = Math.min(x, 0.9999) * (values.length - 1);
    const left = values[Math.floor(place)]!;
    return left + (values[Math.floor(place) + 1]! - left) * (place % 1);
  };

/** A decaying envelope, as of something struck. */
export const dying =
  (speed = 5): Curve =>
  (x) =>
    (Math.exp(-speed * x) - Math.exp(-speed)) / (1 - Math.exp(-speed));

/** Loudness that rises to a peak and falls again. */
export const swell =
  (peak = 0.4): Curve =>
  (x) =>
    Math.sin((Math.PI / 2) * (x < peak ? x / peak : (1 - x) / (1 - peak))) ** 2;

export const samples = (seconds: number) => Math.round(seconds * rate);

export const silence = (seconds: number): Wave => new Float32Array(samples(seconds));

export const scale = (wave: Wave, loudness: Curve): Wave => {
  const at = follow(loudness);
  return wave.map((sample, index) => sample * at(index / wave.length));
};

/** Fades both ends, so that neither clicks. */
export const smooth = (wave: Wave, start = 0.002, end = 0.005): Wave => {
  const [first, last] = [samples(start), samples(end)];
  return wave.map((sample, index) => sample * Math.min(1, index / first, (wave.length - 1 - index) / last));
};

export type Layer = Wave | readonly [start: number, wave: Wave, loudness?: number];

export function mix(...layers: Layer[]): Wave {
  const placed = layers.map((layer) => {
    const [start, wave, loudness = 1] = layer instanceof Float32Array ? [0, layer] : layer;
    return { from: samples(start), wave, loudness };
  });
  const sum = new Float32Array(Math.max(...placed.map(({ from, wave }) => from + wave.length)));
  for (const { from, wave, loudness } of placed) {
    for (let index = 0; index < wave.length; index++) sum[from + index]! += wave[index]! * loudness;
  }
  return sum;
}
