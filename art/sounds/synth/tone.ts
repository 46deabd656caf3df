/*
 * Synthesises waves in three ways: an oscillator whose pitch may glide, frequency modulation, and
 * a sum of decaying modes. Each turns hertz into radians a sample, fills a new array and passes it
 * through `smooth`. The first two apply one envelope over the whole length, while modes carry
 * their own decay.
 */
import { type Curve, dying, follow, rate, samples, scale, smooth, type Wave } from "./wave.ts";

const shapes = {
  sine: Math.sin,
  triangle: (angle: number) => Math.sin(angle) - Math.sin(3 * angle) / 9 + Math.sin(5 * angle) / 25,
  /** A square with round shoulders: woody, like a clarinet. */
  square: (angle: number) => Math.tanh(2.2 * Math.sin(angle)),
};

export function tone(shape: keyof typeof shapes, hz: Curve, seconds: number, loudness: Curve = dying()): Wave {
  const wave = new Float32Array(samples(seconds));
  const [oscillate, pitch] = [shapes[shape], follow(hz)];
  let angle = 0;
  for (let index = 0; index < wave.length; index++) {
    wave[index] = oscillate(angle);
    // Adds up the phase, since multiplying a moving pitch by the time would bend it wrongly.
    angle += (2 * Math.PI * pitch(index / wave.length)) / rate;
  }
  return smooth(scale(wave, loudness));
}

/** FM synthesis, for bells and electric pianos. The modulation decays, so the sound grows rounder. */
export function bent(hz: number, ratio: number, depth: number, seconds: number, speed = 5): Wave {
  const wave = new Float32Array(samples(seconds));
  const step = (2 * Math.PI * hz) / rate;
  for (let index = 0; index < wave.length; index++) {
    // Fades at twice the envelope's rate: with speed 5, exp(-5) of the depth is left halfway.
    const bend = depth * Math.exp((-2 * speed * index) / wave.length);
    wave[index] = Math.sin(step * index + bend * Math.sin(step * ratio * index));
  }
  return smooth(scale(wave, dying(speed)));
}

export type Mode = readonly [ratio: number, loudness: number, seconds: number];

/** Modal synthesis of a struck object: each mode rings and decays by itself. */
export function struck(hz: number, modes: readonly Mode[], attack = 0.0015): Wave {
  const wave = new Float32Array(samples(Math.max(...modes.map(([, , seconds]) => seconds))));
  for (const [ratio, loudness, seconds] of modes) {
    const angle = (2 * Math.PI * hz * ratio) / rate;
    // Skips modes above about 14,260 Hz, as those past half the rate would alias.
    if (angle > 2.8) continue;
    // Leaves exp(-6), about 0.25 %, at the mode's end.
    const decay = Math.exp(-6 / samples(seconds));
    const [a, b] = [2 * decay * Math.cos(angle), decay * decay];
    // Samples 0 and 1 of the decaying sine; the recurrence below derives the others from the two
    // before.
    let [last, now] = [0, loudness * Math.sin(angle) * decay];
    for (let index = 1; index < samples(seconds); index++) {
      wave[index]! += now;
      [last, now] = [now, a * now - b * last];
    }
  }
  return smooth(wave, attack, 0.01);
}
