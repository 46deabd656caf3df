/*
 * Turns the JSON text of a push into a value checked against a declared shape. `read` walks shape
 * and value together, changes the parsed value in place and throws at the first mismatch.
 */
import { isRecord } from "../utils/StaticFunc.ts";
import { parseJson } from "./json.ts";
import type { AnyShape, Kind } from "./wire.ts";

const isNumber = (value: unknown) => typeof value === "number";

const checks: Record<Kind, (value: unknown) => boolean> = {
  number: isNumber,
  // Digits in a string pass too, but an empty string does not, though `Number` would make it 0.
  integer: (value: unknown) => isNumber(value) || (typeof value === "string" && /^-?\d+(\.\d+)?$/.test(value)),
  text: (value: unknown) => typeof value === "string",
  record: isRecord,
  list: (value: unknown) => Array.isArray(value),
  numbers: (value: unknown) => Array.isArray(value) && value.every(isNumber),
};
/** Parses the content of a push; throws when it lacks the shape. */
export function readContent(type: string, text: string, shape: AnyShape): unknown {
  const read = (value: unknown, wanted: AnyShape = {}): unknown => {
    if (typeof wanted === "string") {
      if (wanted.endsWith("?") && (value === undefined || value === null)) return value;
      const kind = wanted.replace("?", "") as Kind;
      // Integers are cut towards zero: "3.7" becomes 3.
      if (checks[kind](value)) return kind === "integer" ? Math.trunc(Number(value)) : value;
    } else if (isRecord(value)) {
      for (const [field, kind] of Object.entries(wanted)) {
        const checked = read(value[field], kind);
        // An optional field that is absent stays absent instead of becoming a key with undefined.
        if (field in value) value[field] = checked;
      }
      return value;
    }
    throw new Error(`The message "${type}" does not carry what it should`);
  };
  return read(parseJson(text), shape);
}
