import { DOMAdapter } from "pixi.js";
import type { Size } from "../math.ts";
import type { Letters, Run } from "./markup.ts";
import { breakParagraph, type Unit, type Word, widthOfAll } from "./paragraph.ts";

/** A run of one line in one style; positions are relative to the upper left corner of the text. */
export interface Piece extends Size {
  run: Run;
  text: string;
  x: number;
  /** The upper edge of the line, or of the picture. */
  y: number;
  baseline: number;
  /** The font size. */
  fontSize: number;
}

export interface TypesetText extends Size {
  pieces: Piece[];
  /** The width of the longest line; a text that wraps is as wide as its limit. */
  widest: number;
  /** Whether lines were broken because they were too long. */
  wrapped: boolean;
}

export interface TypesetOptions {
  /** Lines break here; 0 leaves them as they are. */
  maxWidth: number;
  align: "left" | "center" | "right";
  /** The line height, as a multiple of the line's largest font size. */
  lineHeight: number;
  /** A scale factor for all sizes. */
  scale: number;
  /** The font that gives an empty text its height. */
  letters: Letters;
  pictureSize: (src: string) => Size;
}

/** Player names may hold any character; system fonts cover those that ours lack. */
const families = { Title: "Title, Text, sans-serif", Text: "Text, sans-serif" };

export function fontOf({ font, bold, italic }: Letters, size: number) {
  const weight = font === "Title" ? 800 : bold ? 700 : 500;
  return `${italic ? "italic " : ""}${weight} ${size}px ${families[font]}`;
}

// Widths are proportional to the font size, so only one size is measured.
const measuredSize = 100;
let context: CanvasRenderingContext2D | null = null;
let contextFont = "";
const widths = new Map<string, Map<string, number>>();

/** A cache of texts in a single style: the rows of a list repeat them, and so does a view that opens again. */
const plainTexts = new Map<string, TypesetText>();
const mostPlainTexts = 1000;

/** Call this when a new font has loaded. */
export function forgetWidths() {
  widths.clear();
  plainTexts.clear();
}

/** Returns a function that measures text widths in this font. */
function ruler(letters: Letters, scale: number): (text: string) => number {
  const font = fontOf(letters, measuredSize);
  const known = widths.get(font) ?? new Map<string, number>();
  widths.set(font, known);
  return (text) => {
    let width = known.get(text);
    if (width === undefined) {
      context ??= DOMAdapter.get().createCanvas().getContext("2d") as CanvasRenderingContext2D;
      if (contextFont !== font) context.font = contextFont = font;
      width = context.measureText(text).width / measuredSize;
      if (known.size > 4000) known.clear();
      known.set(text, width);
    }
    return width * letters.size * scale;
  };
}

// Chinese breaks between any two characters, other languages between words.
const wide = "\\u2e80-\\u9fff\\ua000-\\ua4cf\\uac00-\\ud7af\\uf900-\\ufaff\\ufe30-\\ufe4f\\uff00-\\uffef\\u3000";
const emoji = "\\p{Extended_Pictographic}[\\ufe0f\\u{1f3fb}-\\u{1f3ff}]*";
const unitPattern = new RegExp(
  `\\n|[ \\t\\r]+|${emoji}(?:\\u200d${emoji})*|[${wide}\\u{20000}-\\u{3ffff}]|[^ \\t\\r\\n${wide}\\u{20000}-\\u{3ffff}\\p{Extended_Pictographic}]+`,
  "gu",
);
const isWide = new RegExp(`^(?:\\p{Extended_Pictographic}|[${wide}\\u{20000}-\\u{3ffff}])`, "u");
/** Characters that never begin a line, and those that never end one. */
const closing = /^[，。、！？；：）》】」』〉”’…—～％·,.!?;:)\]}%]/;
const opening = /[（《【「『〈“‘([{￥$]$/;

const canBreak = (before: Unit, after: Unit) =>
  !closing.test(after.text) &&
  !opening.test(before.text) &&
  (isWide.test(before.text) || isWide.test(after.text) || Boolean(before.run.picture || after.run.picture));

interface Line {
  units: Unit[];
  width: number;
}

/** Distributes the words over lines; `wrapped` tells whether a line was too long. */
function breakLines(runs: Run[], { maxWidth, align, lineHeight, scale, pictureSize }: TypesetOptions) {
  const lines: Line[] = [];
  let wrapped = false;
  let words: Word[] = [];
  let spaces: Unit[] = [];
  let group: Unit[] = [];

  /** A word that is longer than a line may break anywhere. */
  function endWord() {
    if (group.length === 0) return;
    const isTooLong = maxWidth && widthOfAll(group) > maxWidth;
    const parts = isTooLong ? group.flatMap(letters).map((unit) => [unit]) : [group];
    words.push(...parts.map((units, index) => ({ spaces: index ? [] : spaces, units })));
    spaces = [];
    group = [];
  }

  function letters(unit: Unit): Unit[] {
    const widthOf = ruler(unit.run.letters, scale);
    return unit.run.picture ? [unit] : [...unit.text].map((text) => ({ ...unit, text, width: widthOf(text) }));
  }

  /** `start` gives an empty line its height. */
  function endParagraph(start: Unit[]) {
    endWord();
    const broken = breakParagraph(words, maxWidth, align === "left");
    broken.forEach((words, index) => {
      const units = words.flatMap(({ spaces, units }, at) => (index && !at ? units : [...spaces, ...units]));
      lines.push({ units: [...(index ? [] : start), ...units], width: widthOfAll(units) });
    });
    wrapped ||= broken.length > 1;
    words = [];
  }

  let start: Unit[] = [];
  for (const run of runs) {
    const widthOf = ruler(run.letters, scale);
    if (run.picture) {
      const box = pictureBox(run.picture, run.letters.size * lineHeight, pictureSize);
      const unit = { run, text: "", width: box.width * scale, height: box.height * scale };
      if (group.length && canBreak(group.at(-1)!, unit)) endWord();
      group.push(unit);
    }
    for (const [text] of run.text.matchAll(unitPattern)) {
      if (text === "\n") {
        endParagraph(start);
        spaces = [];
        start = [{ run, text: "", width: 0, height: 0 }];
        continue;
      }
      const unit = { run, text, width: widthOf(text), height: 0 };
      if (/^[ \t\r]/.test(text)) {
        endWord();
        spaces.push(unit);
      } else {
        if (group.length && canBreak(group.at(-1)!, unit)) endWord();
        group.push(unit);
      }
    }
  }
  endParagraph(start);
  lines.at(-1)!.units.push(...spaces);
  lines.at(-1)!.width += widthOfAll(spaces);
  return { lines, wrapped };
}

/** Breaks a text into lines and positions their runs. */
export function typeset(runs: Run[], options: TypesetOptions): TypesetText {
  const [run] = runs;
  if (!run || run.picture || runs.length > 1) return setRuns(runs, options);
  const { maxWidth, align, lineHeight, scale, letters } = options;
  const key = [
    fontOf(run.letters, run.letters.size),
    letters.size,
    maxWidth,
    align,
    lineHeight,
    scale,
    run.text,
  ].join();
  let known = plainTexts.get(key);
  if (!known) {
    if (plainTexts.size >= mostPlainTexts) plainTexts.clear();
    plainTexts.set(key, (known = setRuns(runs, options)));
  }
  return { ...known, pieces: known.pieces.map((piece) => ({ ...piece, run })) };
}

function setRuns(runs: Run[], options: TypesetOptions): TypesetText {
  const { maxWidth, align, lineHeight, scale, letters: usual } = options;
  const { lines, wrapped } = breakLines(runs, options);
  const width = Math.ceil(Math.max(...lines.map((line) => line.width)) - 0.01);
  const outer = wrapped ? maxWidth : width;
  const pieces: Piece[] = [];
  let y = 0;
  for (const { units, width: used } of lines) {
    const sizes = units.filter(({ run }) => !run.picture).map(({ run }) => run.letters.size);
    const largest = (sizes.length ? Math.max(...sizes) : usual.size) * scale;
    const height = Math.max(Math.round(largest * lineHeight), ...units.map((unit) => unit.height));
    // The centre of a Chinese character lies this fraction of its size above the baseline.
    const baseline = y + height / 2 + largest * 0.38;
    let x = align === "left" ? 0 : align === "right" ? outer - used : (outer - used) / 2;
    for (const unit of units) {
      const last = pieces.at(-1);
      if (last && last.run === unit.run && last.y === y && !unit.run.picture) {
        last.text += unit.text;
        last.width += unit.width;
      } else {
        const { run, text, width } = unit;
        const place = run.picture ? { y: y + (height - unit.height) / 2, height: unit.height } : { y, height };
        pieces.push({ run, text, x, width, ...place, baseline, fontSize: run.letters.size * scale });
      }
      x += unit.width;
    }
    y += height;
  }
  return { pieces, width: outer, widest: width, height: y, wrapped };
}

/** An inline picture is no higher than its line, unless it has an explicit size. */
function pictureBox(
  { src, width, height }: NonNullable<Run["picture"]>,
  lineHeight: number,
  sizeOf: (src: string) => Size,
) {
  const own = sizeOf(src);
  if (width && height) return { width, height };
  const scale = width ? width / own.width : height ? height / own.height : Math.min(1, lineHeight / own.height);
  return { width: own.width * scale, height: own.height * scale };
}
