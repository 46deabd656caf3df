import { filter, noise } from "./noise.ts";
import { pitchOf } from "./pitch.ts";
import { dying, mix, rate, samples, scale, smooth, type Wave } from "./wave.ts";

/** The formants of each vowel, in hertz. */
const vowels: Record<string, readonly [number, number, number]> = {
  a: [850, 1350, 2800],
  e: [530, 1850, 2600],
  i: [310, 2400, 3200],
  o: [500, 900, 2600],
  u: [330, 750, 2500],
};

export interface Sung {
  vowel: string;
  hz: number;
  seconds: number;
  /** 0 to 1, at the start of this piece. */
  loudness?: number;
}

/** Sings from one vowel to the next; a size below 1 is a smaller mouth. The last piece is where the voice ends. */
export function sing(pieces: Sung[], size = 0.85): Wave {
  const total = pieces.reduce((sum, { seconds }) => sum + seconds, 0);
  const wave = new Float32Array(samples(total));
  let [index, angle] = [0, 0];
  const amounts: number[] = [];
  pieces.forEach((piece, place) => {
    const next = pieces[place + 1] ?? { ...piece, loudness: 0 };
    const length = samples(piece.seconds);
    const blend = (from: number, to: number, x: number) => from + (to - from) * x;
    for (let step = 0; step < length && index < wave.length; step++, index++) {
      const x = step / length;
      const pitch = blend(piece.hz, next.hz, x) * (1 + 0.008 * Math.sin((index / rate) * 36));
      const overtones = Math.min(24, Math.floor(5200 / pitch));
      if (step % 64 === 0) {
        const rings = vowels[piece.vowel]!.map((ring, part) => blend(ring, vowels[next.vowel]![part]!, x) / size);
        for (let tone = 1; tone <= overtones; tone++) amounts[tone] = through(rings, tone * pitch) / tone ** 0.7;
      }
      let sum = 0;
      for (let tone = 1; tone <= overtones; tone++) sum += (amounts[tone] ?? 0) * Math.sin(tone * angle);
      wave[index] = sum * blend(piece.loudness ?? 1, next.loudness ?? 1, x);
      angle += (2 * Math.PI * pitch) / rate;
    }
  });
  return smooth(wave, 0.008, 0.03);
}

/** The formants' gain at a frequency. */
const through = (rings: number[], hz: number) =>
  rings.reduce((sum, ring, part) => sum + 1 / (1 + ((hz - ring) / (90 + 50 * part)) ** 2) / (part + 1), 0.05);

/** In key, since the music goes on. */
const lilt = ["E4", "G4", "D4", "A4", "C4", "E4"];

/**
 * Babbles a line like "ba-no mi-da?" with a friendly lilt: no language, but it sounds as if somebody spoke.
 * A question mark lifts the end, a comma rests.
 */
export function babble(line: string): Wave {
  const words = line.split(/[\s-]+/);
  let start = 0;
  const layers = words.flatMap((syllable, place) => {
    const vowel = /[aeiou]/.exec(syllable)?.[0] ?? "a";
    const last = place === words.length - 1;
    const seconds = 0.15 * (last || syllable.endsWith(",") ? 1.7 : 1);
    const pitch = pitchOf(lilt[place % lilt.length]!);
    const bend = syllable.endsWith("?") ? 1.335 : 0.891;
    const voice = sing([
      { vowel: /^[mnbw]/.test(syllable) ? "u" : "i", hz: pitch * 0.94, seconds: seconds * 0.2, loudness: 0.25 },
      { vowel, hz: pitch, seconds: seconds * 0.4 },
      { vowel, hz: pitch * ((1 + bend) / 2), seconds: seconds * 0.45, loudness: 0.8 },
      { vowel, hz: pitch * bend, seconds: seconds * 0.1, loudness: 0.1 },
    ]);
    const spoken = [start, voice] as const;
    const hiss = [start, scale(filter(noise(0.025), "band", 4200), dying()), 0.5] as const;
    start += seconds * (syllable.endsWith(",") ? 1.5 : 1.02);
    return /^[tkpsd]/.test(syllable) ? [spoken, hiss] : [spoken];
  });
  return mix(...layers);
}
