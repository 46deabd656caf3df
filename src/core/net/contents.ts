import { parseJson } from "./json.ts";
import type { Pushes } from "./wire.ts";

const checks = {
  number: (value: unknown) => typeof value === "number",
  text: (value: unknown) => typeof value === "string",
  record: (value: unknown) => typeof value === "object" && value !== null && !Array.isArray(value),
  list: (value: unknown) => Array.isArray(value),
  numbers: (value: unknown) => Array.isArray(value) && value.every(checks.number),
};
type Kind = keyof typeof checks;
/** With "?" a field may be missing. */
type FieldKind = Kind | `${Kind}?`;
type Content<T> = T extends number ? "number" : T extends unknown[] ? "numbers" : { [K in keyof T]?: FieldKind };

/** What the contents must carry that are no plain texts: whoever takes a message may rely on it. */
const contents = {
  world: { type: "number", name: "text?" },
  private: { type: "number", name: "text", privateMsg: "record?", privateMsgList: "list?", pet: "record?" },
  "friend:dot": { donateDot: "number", requestDot: "number" },
  "friend:request": { uid: "number", requestDot: "number" },

  "guild:chat": { type: "number", uid: "number?", content: "text?", extraData: "record?" },
  "guild:cancel": "number",
  "guild:help": "number",
  "guild:gift": { boxId: "number", id: "number" },
  "guild:verify": { memberDot: "number" },
  "guildOctopus:attack": { totalHurt: "number", player: "record" },

  "race:accept-task": { id: "number", uid: "number", taskBoard: "list?" },
  "race:tear-up-task": { taskBoard: "list?", deleteRunningTaskId: "number?" },
  "race:giveup-task": { runningTask: "record" },
  "race:refresh-task": { taskBoard: "list" },
  "race:finish-task": {},
  "race:dot": "numbers",
  "goldWash:sync": {},

  "attack:success": {
    islandId: "number",
    buildId: "number",
    status: "number",
    fixGold: "number",
    attackPlayer: "record?",
    rubbishes: "list?",
  },
  "attack:fail": { islandId: "number", buildId: "number" },
  "ad:success": { id: "number", islandId: "number" },
  "ad:fail": { islandId: "number" },
  sendRedBag: { cnt: "number", headImg: "text", name: "text", uid: "number" },

  "slingshot:attack": { ownerId: "number", idx: "number", canAttackCnt: "number" },
  "slingshot:refresh": { quality: "number", canAttackCnt: "number" },

  "park:refresh": "number",

  "newGoal:task": "number",
  "ultimateService:cnt": "number",
  limitRank: "numbers",

  "pet:dot": "numbers",
  "pet:book": {},
  "petFight:bpTask": {},
} satisfies { [T in keyof Pushes as Pushes[T] extends string ? never : T]: Content<Pushes[T]> };

/** The content of a message; throws when it is not what its type promises. */
export function readContent(type: string, text: string): unknown {
  const wanted = Object.hasOwn(contents, type) ? contents[type as keyof typeof contents] : null;
  if (!wanted) return text;
  const content = parseJson(text);
  if (!fits(content, wanted)) throw new Error(`The message "${type}" does not carry what it should`);
  return content;
}

function fits(value: unknown, wanted: FieldKind | Record<string, FieldKind>): boolean {
  if (typeof wanted === "string") {
    const isMissing = value === undefined || value === null;
    return (isMissing && wanted.endsWith("?")) || checks[wanted.replace("?", "") as Kind](value);
  }
  if (!checks.record(value)) return false;
  return Object.entries(wanted).every(([field, kind]) => fits(Reflect.get(value as object, field), kind));
}
