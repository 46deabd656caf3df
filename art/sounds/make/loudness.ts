import { rate, samples, silence, type Wave } from "../synth/wave.ts";

/** A biquad filter, with coefficients normalised by a0. */
function weigh(wave: Wave, [b0, b1, b2, a1, a2]: readonly [number, number, number, number, number]): Wave {
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return wave.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}

/** The head makes treble from about 1500 Hz up seem 4 dB louder (first stage of ITU-R BS.1770). */
function head(wave: Wave): Wave {
  const k = Math.tan((Math.PI * 1681.974) / rate);
  const [high, band, q] = [10 ** (3.99984 / 20), 10 ** ((3.99984 * 0.4996667) / 20), 0.7071752];
  const a0 = 1 + k / q + k * k;
  const b = [high + (band * k) / q + k * k, 2 * (k * k - high), high - (band * k) / q + k * k] as const;
  return weigh(wave, [b[0] / a0, b[1] / a0, b[2] / a0, (2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0]);
}

/** The ear hardly hears the lowest notes (second stage). */
function ear(wave: Wave): Wave {
  const k = Math.tan((Math.PI * 38.13547) / rate);
  const q = 0.500327;
  const a0 = 1 + k / q + k * k;
  return weigh(wave, [1, -2, 1, (2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0]);
}

/** The loudness of the loudest 0.4 s, in decibels; a shorter sound measures softer, as it does to the ear. */
export function loudness(wave: Wave): number {
  const window = samples(0.4);
  const weighed = ear(head(wave.length < window ? Float32Array.from([...wave, ...silence(0.4)]) : wave));
  let [sum, loudest] = [0, 0];
  weighed.forEach((sample, index) => {
    sum += sample ** 2 - (weighed[index - window] ?? 0) ** 2;
    loudest = Math.max(loudest, sum);
  });
  return 10 * Math.log10(loudest / window) - 0.691;
}

/** Normalises a sound to a loudness; peaks that would clip are softened. */
export function level(wave: Wave, decibels: number): Wave {
  const gain = 10 ** ((decibels - loudness(wave)) / 20);
  const knee = 0.6;
  return wave.map((sample) => {
    const size = Math.abs(sample * gain);
    if (size <= knee) return sample * gain;
    return Math.sign(sample) * (knee + (0.9 - knee) * Math.tanh((size - knee) / (0.9 - knee)));
  });
}
