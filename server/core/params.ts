import { Refusal } from "./refusal.ts";
import type { TextKey } from "./texts.ts";

/*
 * A request's parameters arrive as untrusted strings. Parse each once, at the top of the handler, and compare only the
 * parsed value: "0" and "00" are different strings but the same number. Every parser refuses what it cannot read.
 */

type Param = string | undefined;

const malformed = () => new Refusal("tips16");

/** A whole number in a range, both ends included. */
export function whole(param: Param, from = 0, to = Number.MAX_SAFE_INTEGER): number {
  const value = /^-?\d{1,16}$/.test(param ?? "") ? Number(param) : Number.NaN;
  if (value >= from && value <= to) return value;
  throw malformed();
}

/** One of a list of strings or whole numbers. */
export function oneOf<const T extends string | number>(param: Param, choices: readonly T[]): T {
  const value = typeof choices[0] === "number" ? whole(param, Number.MIN_SAFE_INTEGER) : param;
  const found = choices.find((choice) => choice === value);
  if (found === undefined) throw malformed();
  return found;
}

/** One of a table's own keys. */
export const keyOf = <T extends object>(param: Param, table: T) => oneOf(param, Object.keys(table)) as keyof T & string;

/** "1" or "true"; false when it is "0", "false", empty or missing. */
export const flag = (param: Param) => ["1", "true"].includes(oneOf(param || "0", ["0", "1", "false", "true"]));

/** Ids written as "1,2,3" or "[1,2,3]"; none when it is empty or missing. Refuses repeats, which would pay twice. */
export function ids(param: Param, most = 100): number[] {
  const inner = (param ?? "").replace(/^\[(.*)\]$/, "$1");
  const list = inner ? inner.split(",").map((id) => whole(id.trim())) : [];
  if (list.length > most || new Set(list).size < list.length) throw malformed();
  return list;
}

/** What a player has typed, trimmed, of `least` to `most` characters. `refusal` is thrown for any other length. */
export function text(param: Param, least: number, most: number, refusal: TextKey = "tips16"): string {
  const value = (param ?? "").trim();
  const { length } = [...value];
  if (length < least || length > most) throw new Refusal(refusal);
  return value;
}

/** JSON whose shape `isValid` accepts. */
export function json<T>(param: Param, isValid: (value: unknown) => value is T): T {
  let value: unknown;
  try {
    value = JSON.parse(param ?? "");
  } catch {
    throw malformed();
  }
  if (isValid(value)) return value;
  throw malformed();
}

/** The entry of a list that a request names by its id. */
export function byId<T extends { id: number }>(list: readonly T[], param: Param): T {
  const id = whole(param);
  const found = list.find((entry) => entry.id === id);
  if (found) return found;
  throw new Refusal("tips11");
}
