const steps: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** The MIDI number of a note like "F#4"; 69 is A4. */
export function noteNumber(name: string): number {
  const [, letter = "", sharp, octave] = /^([A-G])(#?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no note`);
  return steps[letter]! + (sharp ? 1 : 0) + 12 * (Number(octave) + 1);
}

export const hertz = (note: number) => 440 * 2 ** ((note - 69) / 12);

export const pitchOf = (name: string) => hertz(noteNumber(name));

/** The notes of a chord like "C", "Am", "G7" or "Fmaj7", counted from its root. */
export function chord(name: string): { root: number; tones: number[] } {
  const [, letter = "", sharp, kind = ""] = /^([A-G])(#?)(.*)$/.exec(name) ?? [];
  const tones = {
    "": [0, 4, 7],
    m: [0, 3, 7],
    "7": [0, 4, 7, 10],
    m7: [0, 3, 7, 10],
    maj7: [0, 4, 7, 11],
    sus: [0, 5, 7],
  }[kind];
  if (!letter || !tones) throw new Error(`"${name}" is no chord`);
  return { root: steps[letter]! + (sharp ? 1 : 0), tones };
}
