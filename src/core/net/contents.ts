import { parseJson } from "./json.ts";

const isNumber = (value: unknown) => typeof value === "number";
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

const checks = {
  number: isNumber,
  /** A number or a numeric text; the handler gets its whole part. */
  integer: (value: unknown) => isNumber(value) || (typeof value === "string" && /^-?\d+(\.\d+)?$/.test(value)),
  text: (value: unknown) => typeof value === "string",
  record: isRecord,
  list: (value: unknown) => Array.isArray(value),
  numbers: (value: unknown) => Array.isArray(value) && value.every(isNumber),
};
type Kind = keyof typeof checks;
/** With "?" a field may be missing. */
type FieldKind = Kind | `${Kind}?`;
export type AnyShape = FieldKind | { [field: string]: FieldKind | undefined };

/** What a push's JSON content is checked for, so that its handler can rely on it. */
export type Shape<T> = T extends number
  ? "number" | "integer"
  : T extends unknown[]
    ? "numbers"
    : { [Field in keyof T & string]?: FieldKind };

/** Parses the content of a push; throws when it lacks the shape. */
export function readContent(type: string, text: string, shape: AnyShape): unknown {
  const read = (value: unknown, wanted: AnyShape = {}): unknown => {
    if (typeof wanted === "string") {
      if (wanted.endsWith("?") && (value === undefined || value === null)) return value;
      const kind = wanted.replace("?", "") as Kind;
      if (checks[kind](value)) return kind === "integer" ? Math.trunc(Number(value)) : value;
    } else if (isRecord(value)) {
      for (const [field, kind] of Object.entries(wanted)) {
        const checked = read(value[field], kind);
        if (field in value) value[field] = checked;
      }
      return value;
    }
    throw new Error(`The message "${type}" does not carry what it should`);
  };
  return read(parseJson(text), shape);
}
