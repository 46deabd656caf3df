import { recordDefaults } from "../state/LoginData.ts";
import { holdingNames } from "../tables/holdings.ts";
import type { TotalsReply } from "./wire.ts";

const isCounts = (value: unknown) => Array.isArray(value) && value.every(Number.isFinite);
const isObject = (value: unknown): value is object => typeof value === "object" && value !== null;
const isTable = (value: unknown) => isObject(value) && isCounts(Object.values(value));

const counts: (keyof TotalsReply)[] = [
  ...holdingNames,
  "energy",
  "maxEnergy",
  "energyRemainSecond",
  "prestige",
  "speed",
];

/** The lists and sub-records that are never absent, so that code reads them without a check. */
const containers = Object.entries(recordDefaults)
  .filter(([, value]) => isObject(value))
  .map(([field, value]) => [field, Array.isArray(value) ? Array.isArray : isObject] as const);

/** A later entry replaces an earlier one for the same field. */
const checks = new Map<string, (value: unknown) => boolean>([
  ...containers,
  ["island", isObject],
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
