/*
 * Checks the synthesiser by measuring what it produces: the pitch of instruments, the length and
 * seam of loops, the loudness of a known tone and the sample counts in an encoded MP3. Pitch is
 * found by sliding a wave along itself until it matches best, so a test can name the error in
 * cents.
 */
import { describe, expect, it } from "vitest";
import { encode } from "./make/encode.ts";
import { loudness } from "./make/loudness.ts";
import * as instruments from "./synth/instruments.ts";
import { pitchOf } from "./synth/pitch.ts";
import { loop, melody, song } from "./synth/score.ts";
import { tone } from "./synth/tone.ts";
import { mix, rate, samples, scale, type Wave } from "./synth/wave.ts";

/** The autocorrelation at a lag of `lag` samples. */
const likeness = (wave: Wave, lag: number) => {
  let sum = 0;
  // Skips the first 3000 samples, where the attack would blur the pitch. The wave must reach
  // 12,000 samples plus the lag, since reading past the end gives NaN.
  for (let index = 3000; index < 12_000; index++) sum += wave[index]! * wave[index + lag]!;
  return sum;
};

function periodOf(wave: Wave, about: number): number {
  // Searches about a tenth to either side, with a spare step at the ends: for a period near 100
  // the lags run from 89 to 111.
  const lags = Array.from({ length: Math.ceil(about * 0.2) + 3 }, (_, step) => Math.floor(about * 0.9) - 1 + step);
  const best = lags.reduce((left, right) => (likeness(wave, right) > likeness(wave, left) ? right : left));
  const [before, at, after] = [-1, 0, 1].map((step) => likeness(wave, best + step)) as [number, number, number];
  // Puts a parabola through the best lag and its neighbours to find the peak between whole
  // samples. Likenesses of 8, 10 and 9 move it by 0.17 towards the larger neighbour.
  return best + (before - after) / (2 * (before - 2 * at + after));
}

describe("instruments", () => {
  const { marimba, bell, musicBox, piano, pluck, bass, pad, whistle, reed } = instruments;
  it.each(Object.entries({ marimba, bell, musicBox, piano, pluck, bass, pad, whistle, reed }))(
    "%s is in tune",
    (_, play) => {
      for (const note of ["C3", "A4", "E5"]) {
        const cents = 1200 * Math.log2(rate / periodOf(play(note, 0.8), rate / pitchOf(note)) / pitchOf(note));
        // Four cents are about 0.23 percent, or 1 Hz at A4.
        expect(Math.abs(cents), note).toBeLessThan(4);
      }
    },
  );
});

describe("loops", () => {
  it("wrap the tail that rings past their end around to their start", () => {
    const wave = Float32Array.from([1, 2, 3, 4, 5]);
    // The loop is three samples long, so the 4 and 5 beyond it are added to the 1 and 2 at its
    // start.
    expect([...loop(mix(wave), 3 / rate).wave]).toEqual([5, 7, 3]);
  });

  it("last exactly their bars, however long the last note rings", () => {
    const { wave } = song(0.5, [melody(instruments.bell, 1, "C5 E5 | G5 C6")]);
    expect(wave.length).toBe(samples(1));
  });
});

it("measures the standard's test tone at its specified loudness", () => {
  const sine = tone("sine", 997, 1, 1);
  expect(loudness(sine)).toBeCloseTo(-3.01, 1);
  // A tenth of the amplitude is 20 dB less.
  expect(loudness(scale(sine, 0.1))).toBeCloseTo(-23.01, 1);
});

it.each([
  [1, 32000, 1152],
  [1152, 32000, 1152],
  [50_001, 32000, 1152],
  [50_001, 24000, 576],
] as const)("marks where %i samples begin and end once encoded at %i Hz", (length, format, perFrame) => {
  const mp3 = encode(tone("sine", 440, length / rate), 6, format);
  const info = mp3.indexOf("Info");
  // The three bytes hold two numbers of 12 bits: the samples added before the sound and those
  // added after it.
  const [frames, padding] = [mp3.readUInt32BE(info + 8), mp3.readUIntBE(info + 37, 3)];
  expect(mp3.readUInt32BE(info + 12)).toBe(mp3.length);
  expect(frames * perFrame - (padding >> 12) - (padding & 4095)).toBe(Math.round((length * format) / rate));
});
