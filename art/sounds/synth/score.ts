import type { Instrument } from "./instruments.ts";
import { chance } from "./noise.ts";
import { chord, hertz, noteNumber, pitchOf } from "./pitch.ts";
import { room } from "./room.ts";
import { type Layer, mix, samples, type Wave } from "./wave.ts";

interface Note {
  /** In bars from the start. */
  at: number;
  bars: number;
  hz: number;
  loudness: number;
  /** Seconds after the beat, for the strings of a strummed chord. */
  late?: number;
}

export interface Part {
  play: Instrument;
  loudness: number;
  bars: number;
  notes: Note[];
}

const barsOf = (text: string) => text.split("|").map((bar) => bar.trim().split(/\s+/));

/** How many steps the token at this place lasts: "." goes on with the note before it. */
const held = (bar: string[], place: number) => {
  const next = bar.findIndex((token, index) => index > place && token !== ".");
  return (next < 0 ? bar.length : next) - place;
};

function partOf(
  play: Instrument,
  loudness: number,
  bars: string[][],
  read: (token: string, bar: number) => Partial<Note>[],
) {
  const notes = bars.flatMap((bar, number) =>
    bar.flatMap((token, place) => {
      if (token === "." || token === "-") return [];
      const common = { at: number + place / bar.length, bars: held(bar, place) / bar.length, hz: 440, loudness: 1 };
      return read(token, number).map((note): Note => ({ ...common, ...note }));
    }),
  );
  return { play, loudness, bars: bars.length, notes };
}

/** Bars of equal steps, as in "E5 . G5 . | A5 . - ." where "." holds the note and "-" is a rest. */
export const melody = (play: Instrument, loudness: number, text: string): Part =>
  partOf(play, loudness, barsOf(text), (token) => [{ hz: pitchOf(token) }]);

/** Bars of hits, "x" loud and "o" soft. */
export const beat = (play: () => Wave, loudness: number, text: string): Part =>
  partOf(
    () => play(),
    loudness,
    barsOf(text),
    (token) => [{ loudness: token === "x" ? 1 : 0.45 }],
  );

/**
 * One bar's pattern, played over one chord a bar: 1, 2, 3 are the chord's tones from its root up, 4 is its seventh or
 * octave, 5 to 8 the same an octave higher, and "*" the whole chord. The root is the first one from the lowest note up.
 */
export function accompany(play: Instrument, loudness: number, chords: string, pattern: string, lowest: string): Part {
  const names = chords.trim().split(/[\s|]+/);
  const steps = pattern.trim().split(/\s+/);
  const read = (token: string, bar: number) => {
    const { root, tones } = chord(names[bar]!);
    const low = noteNumber(lowest);
    const first = low + ((((root - low) % 12) + 12) % 12);
    const scale = tones.length > 3 ? tones : [...tones, 12];
    if (token === "*") return tones.map((tone) => ({ hz: hertz(first + tone), loudness: 1 / Math.sqrt(tones.length) }));
    const step = Number(token) - 1;
    return [{ hz: hertz(first + scale[step % 4]! + 12 * Math.floor(step / 4)) }];
  };
  return partOf(
    play,
    loudness,
    names.map(() => steps),
    read,
  );
}

/** Strums a ukulele down (D) and up (U): each string takes the first fret that belongs to the chord. */
export function strum(play: Instrument, loudness: number, chords: string, pattern: string): Part {
  const names = chords.trim().split(/[\s|]+/);
  const strings = ["G4", "C4", "E4", "A4"].map(noteNumber);
  const read = (token: string, bar: number) => {
    const { root, tones } = chord(names[bar]!);
    const fits = (note: number) => tones.some((tone) => (note - root - tone) % 12 === 0);
    const notes = strings.map((open) => [0, 1, 2, 3, 4, 5].map((fret) => open + fret).find(fits) ?? open);
    if (token === "U") notes.reverse();
    return notes.map((note, string) => ({ hz: hertz(note), late: string * 0.011, loudness: token === "U" ? 0.6 : 1 }));
  };
  return partOf(
    play,
    loudness,
    names.map(() => pattern.trim().split(/\s+/)),
    read,
  );
}

export interface Loop {
  wave: Wave;
  loops: true;
}

/** A player strikes the first note of a bar hardest, and those between the beats most softly. */
const accent = (at: number) => (at % 1 === 0 ? 1 : (at * 4) % 1 === 0 ? 0.88 : 0.74);

/** Plays the parts together; short ones repeat. What still rings at the end is heard at the start, so that it loops. */
export function song(secondsPerBar: number, parts: Part[], wet = 0.15, swing = 0): Loop {
  const bars = Math.max(...parts.map((part) => part.bars));
  const random = chance(bars);
  const layers = parts.flatMap(({ play, loudness, bars: own, notes }): Layer[] => {
    const known = new Map<string, Wave>();
    return Array.from({ length: Math.ceil(bars / own) }, (_, round) =>
      notes.map((note): Layer => {
        const seconds = note.bars * secondsPerBar;
        const key = `${note.hz} ${seconds}`;
        const wave = known.get(key) ?? play(note.hz, seconds);
        known.set(key, wave);
        const off = (note.at * 8) % 2 === 1 ? (swing * secondsPerBar) / 8 : 0;
        const start = (round * own + note.at) * secondsPerBar + off + (note.late ?? 0) + random() * 0.006;
        return [start, wave, loudness * note.loudness * accent(note.at) * (0.88 + 0.12 * random())];
      }),
    ).flat();
  });
  return loop(room(mix(...layers), wet, 0.9), bars * secondsPerBar);
}

/** Folds what goes beyond the end back onto the start. */
export function loop(wave: Wave, seconds: number): Loop {
  const folded = new Float32Array(samples(seconds));
  wave.forEach((sample, index) => {
    folded[index % folded.length]! += sample;
  });
  return { wave: folded, loops: true };
}
