import { parseJson } from "#core/net/json.ts";
import type { Random } from "../../server/core/random.ts";

export interface Damage {
  kind: "removed" | "null" | "wrong type" | "emptied";
  /** The keys that lead to the field. */
  field: string[];
}

const hasFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && Object.keys(value).length > 0;

/** Damages one field of a JSON value in place, at any depth; shallow fields are hit most often. */
function damage(value: unknown, random: Random): Damage | null {
  if (!hasFields(value)) return null;
  const key = random.pick(Object.keys(value));
  const old = value[key];
  const deeper = random.chance(0.5) && damage(old, random);
  if (deeper) return { ...deeper, field: [key, ...deeper.field] };
  const kinds: Damage["kind"][] = ["removed", "null", "wrong type"];
  const kind = random.pick(Array.isArray(old) ? [...kinds, "emptied" as const] : kinds);
  const other = random.pick(["x", 7, {}].filter((one) => typeof one !== typeof old));
  value[key] = { removed: undefined, null: null, "wrong type": other, emptied: [] }[kind];
  return { kind, field: [key] };
}

/** Damages the data of a reply. */
export function damageReply(text: string, random: Random) {
  const reply = JSON.parse(text);
  const done = damage(reply.data, random);
  return { done, text: JSON.stringify(reply) };
}

/** Damages the content of a push; of one that carries plain text, the message itself. */
export function damagePush(text: string, random: Random) {
  const message = JSON.parse(text);
  const { type } = message;
  const content = parseJson(message.content);
  let done = damage(content, random);
  if (done) message.content = JSON.stringify(content);
  else done = damage(message, random);
  return { type: String(type), done, text: JSON.stringify(message) };
}
