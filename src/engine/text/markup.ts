/** The style of a run of text. */
export interface Letters {
  font: "Title" | "Text";
  size: number;
  color: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  outlineColor: number;
  /** The width of the outline. */
  outlineWidth: number;
}

/** A run of text in one style, or an inline picture. */
export interface Run {
  text: string;
  letters: Letters;
  picture?: { src: string; width?: number; height?: number };
  /** The name of the handler that a tap calls, with its argument. */
  click?: { name: string; param: string };
}

/** Trusted text whose tags are parsed, even as a value in a phrase. */
export class Markup {
  constructor(readonly text: string) {}
  toString() {
    return this.text;
  }
}

/** Marks a value as trusted markup; any other value is shown literally. */
export const markup = (text: string) => new Markup(text);

const entities: Record<string, string> = { "<": "&lt;", ">": "&gt;", "&": "&amp;" };

/** Escapes tags, so that whatever a player has written shows literally. */
export const escapeMarkup = (text: string | number) => String(text).replace(/[<>&]/g, (sign) => entities[sign]!);

const signs: Record<string, string> = { lt: "<", gt: ">", amp: "&", quot: '"', apos: "'", nbsp: "\u00a0" };

const readable = (text: string) => text.replace(/&(lt|gt|amp|quot|apos|nbsp);/g, (_, name: string) => signs[name]!);

const kinds: Record<string, string> = { c: "color", s: "size", o: "outline" };
const tags = new Set(["color", "size", "outline", "b", "i", "u", "on"]);

/** Tolerates typos in the texts: `<color = #fcffod>` has a letter for a digit, `#45AB3` lacks one. */
function parseColour(text: string | undefined, otherwise: number): number {
  const digits = (text ?? "").replace(/^#/, "").replace(/o/gi, "0");
  if (!/^[0-9a-f]{3,8}$/i.test(digits)) return otherwise;
  const full = digits.length === 3 ? digits.replace(/./g, "$&$&") : digits.slice(0, 6).padEnd(6, "0");
  return Number.parseInt(full, 16);
}

/** The attributes of a tag; the tag's own value, as in `<size=30>`, has the name "". */
function parseAttributes(text: string): Record<string, string | undefined> {
  const found = text.matchAll(/([a-z]*)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/gi);
  return Object.fromEntries(
    [...found].map(([, name = "", double, single, bare]) => [
      name.toLowerCase(),
      readable(double ?? single ?? bare?.replace(/\/$/, "") ?? ""),
    ]),
  );
}

interface Open {
  kind: string;
  letters: Letters;
  click?: Run["click"];
}

/**
 * Splits a text at its tags: `<color=#ff8a41>` `<size=30>` `<b>` `<i>` `<u>` `<outline color=#572020 width=2>`
 * `<on click='name' param='…'>` `<br/>` and `<img src='…' width=40 height=40/>`. An end tag, long or short (`</c>`),
 * closes the innermost tag of its kind and all still open inside it. An unmatched end tag is ignored, and anything that
 * is not a tag shows literally.
 */
export function parseMarkup(text: string, letters: Letters): Run[] {
  const runs: Run[] = [];
  const open: Open[] = [{ kind: "", letters }];
  const add = (part: string) => {
    const { letters, click } = open.at(-1)!;
    if (part) runs.push({ text: readable(part), letters, click });
  };
  let read = 0;
  for (const match of text.matchAll(/<(\/?)\s*([a-z]+)([^<>]*)>/gi)) {
    const [whole, slash, name = "", rest = ""] = match;
    const kind = kinds[name.toLowerCase()] ?? name.toLowerCase();
    if (!tags.has(kind) && kind !== "br" && kind !== "img") continue;
    add(text.slice(read, match.index));
    read = match.index + whole.length;
    if (kind === "br") add("\n");
    else if (kind === "img") addPicture(parseAttributes(rest));
    else if (slash) {
      const at = open.findLastIndex((other) => other.kind === kind);
      if (at > 0) open.length = at;
    } else open.push(begin(kind, parseAttributes(rest), open.at(-1)!));
  }
  add(text.slice(read));
  return runs;

  function addPicture({ src = "", width, height }: Record<string, string | undefined>) {
    const { letters, click } = open.at(-1)!;
    const picture = { src, width: Number(width) || undefined, height: Number(height) || undefined };
    runs.push({ text: "", letters, picture, click });
  }
}

function begin(kind: string, values: Record<string, string | undefined>, { letters, click }: Open): Open {
  const next = { ...letters };
  if (kind === "color") next.color = parseColour(values[""], letters.color);
  else if (kind === "size") next.size = Number.parseFloat(values[""] ?? "") || letters.size;
  else if (kind === "b") next.bold = true;
  else if (kind === "i") next.italic = true;
  else if (kind === "u") next.underline = true;
  else if (kind === "outline") {
    next.outlineColor = parseColour(values.color ?? values[""], letters.outlineColor);
    next.outlineWidth = Number.parseFloat(values.width ?? "") || letters.outlineWidth || 1;
  }
  const name = values.click;
  return { kind, letters: next, click: name ? { name, param: values.param ?? "" } : click };
}
