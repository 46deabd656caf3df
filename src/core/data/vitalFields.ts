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
  ["uid", Number.isFinite],
  ["token", (value) => typeof value === "string"],
]);

/** Whether a field of a reply is one of the player's totals or says who they are, and holds something unusable. */
export const isDamaged = (field: string, value: unknown) => checks.get(field)?.(value) === false;
