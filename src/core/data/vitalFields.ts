import type { TotalsReply } from "./wire.ts";

const isCounts = (value: unknown) => Array.isArray(value) && value.every(Number.isFinite);
const isTable = (value: unknown) => typeof value === "object" && value !== null && isCounts(Object.values(value));

const counts: (keyof TotalsReply)[] = [
  "gold",
  "diamond",
  "wood",
  "energy",
  "maxEnergy",
  "energyRemainSecond",
  "prestige",
  "speed",
  "heart",
  "horn",
  "videoCard",
  "doubleGoldCard",
  "wantedCard",
];

const checks = new Map<string, (value: unknown) => boolean>([
  ...counts.map((field) => [field, Number.isFinite] as const),
  ["petProp", isCounts],
  ["petBoxKeys", isCounts],
  ["petTag", isTable],
  ["systemUnlock", (value) => ["unlocked", "running"].every((list) => Array.isArray(Object(value)[list]))],
  ["uid", Number.isFinite],
  ["token", (value) => typeof value === "string"],
]);

/** Whether a field of a reply is one that the whole game relies on, such as a total, and holds something unusable. */
export const isDamaged = (field: string, value: unknown) => checks.get(field)?.(value) === false;
