import { fontOf, type Piece, type TypesetText } from "./typeset.ts";

/** A run of one line, with its style copied: a label changes its own, and others may still show this one. */
interface Stroke {
  text: string;
  x: number;
  baseline: number;
  /** As measured. A browser that rounds the letters' steps would write further, and beyond the picture's edge. */
  width: number;
  font: string;
  color: number;
  outlineColor: number;
  lineWidth: number;
  underline?: [x: number, y: number, width: number, height: number];
}

/** Pixels drawn for each design unit of a text. */
export let textResolution = 2;

/** Texts that are already painted keep their resolution. */
export function setTextResolution(value: number) {
  textResolution = value;
}

const css = (color: number) => `#${color.toString(16).padStart(6, "0")}`;

function strokeOf({ run: { letters }, text, x, baseline, fontSize, width }: Piece): Stroke {
  const { color, outlineColor, outlineWidth, size, underline } = letters;
  return {
    text,
    x,
    baseline,
    width,
    font: fontOf(letters, fontSize),
    color,
    outlineColor,
    lineWidth: (outlineWidth * 2 * fontSize) / size,
    underline: underline ? [x, baseline + fontSize * 0.12, width, Math.max(fontSize / 14, 1)] : undefined,
  };
}

/** Everything that decides the pixels of a text. */
export class Painting {
  /** Paintings with the same key look the same. */
  readonly key: string;
  /** Pixels for each design unit. */
  readonly scale: number;
  /** Space around the text for its outline, in design units. */
  readonly margin: number;
  /** The size in pixels. */
  readonly width: number;
  readonly height: number;
  private strokes: Stroke[];

  constructor({ width, height, pieces }: TypesetText) {
    const margin = 2 + Math.max(0, ...pieces.map(({ run }) => run.letters.outlineWidth));
    const scale = Math.min(textResolution, 4096 / (Math.max(width, height) + margin * 2));
    this.margin = margin;
    this.scale = scale;
    this.width = Math.ceil((width + margin * 2) * scale);
    this.height = Math.ceil((height + margin * 2) * scale);
    this.strokes = pieces.filter(({ text }) => text).map(strokeOf);
    this.key = JSON.stringify([scale, margin, this.width, this.height, this.strokes]);
  }

  paint(context: CanvasRenderingContext2D, left: number, top: number) {
    const { scale, margin, strokes } = this;
    context.setTransform(scale, 0, 0, scale, left + margin * scale, top + margin * scale);
    // No outline may cover the letters beside it.
    for (const { text, x, baseline, width, font, outlineColor, lineWidth } of strokes) {
      if (!lineWidth) continue;
      context.font = font;
      context.lineWidth = lineWidth;
      context.strokeStyle = css(outlineColor);
      context.strokeText(text, x, baseline, width);
    }
    for (const { text, x, baseline, width, font, color, underline } of strokes) {
      context.font = font;
      context.fillStyle = css(color);
      context.fillText(text, x, baseline, width);
      if (underline) context.fillRect(...underline);
    }
  }
}
