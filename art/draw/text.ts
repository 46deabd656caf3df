import { element, type Look } from "./shapes.ts";

export interface TextLook {
  size: number;
  fill: string;
  /** The colour of the letters' outline. */
  outline?: string;
  outlineWidth?: number;
  align?: "start" | "middle" | "end";
}

/** Letters in the title font; y is their base line, x their middle unless `align` says otherwise. */
export function text(words: string, x: number, y: number, look: TextLook): string {
  const { size, fill, outline, outlineWidth = size / 5, align = "middle" } = look;
  // Any letter spacing at all prevents the "fi" ligature.
  const font = {
    fontFamily: "Fredoka, Chiron GoRound TC",
    fontSize: size,
    fontWeight: 600,
    textAnchor: align,
    letterSpacing: 0.1,
  };
  const edge: Look = outline
    ? { stroke: outline, strokeWidth: outlineWidth, strokeLinejoin: "round", paintOrder: "stroke" }
    : {};
  return element("text", { x, y, fill, ...font, ...edge }, words.replaceAll("&", "&amp;").replaceAll("<", "&lt;"));
}
