/*
 * Checks untyped values before they are treated as moves. A table gives each kind of move its
 * fields with a check for each, and isMoveRecord looks up the row by the value's type and runs its
 * checks.
 */
import { cellKeys } from "./items.ts";
import type { MoveFields, MoveKind, NumberedAction } from "./types.ts";

/** The most moves in one request: the opening carries them in its address. */
export const batchLimit = 60;

const isKey = (value: unknown) => cellKeys.some((key) => key === value);
/**
 * An empty list passes, since every() holds for no elements.
 */
const isKeyList = (value: unknown) => Array.isArray(value) && value.every(isKey);
const isWhole = Number.isSafeInteger;
const one = { pos1: isKey };
const two = { ...one, pos2: isKey };

/**
 * The mapped type makes a new kind or field in MoveFields a compile error until it has a check
 * here.
 */
const shapes: { [Kind in MoveKind]: Record<keyof MoveFields[Kind], (value: unknown) => boolean> } = {
  merge: two,
  move: two,
  speedUpByItem: two,
  moveToBag: one,
  moveToBoard: { ...one, id: isWhole },
  generate: { ...two, newUuid: isWhole },
  generateByRewardList: { ...two, newUuid: isWhole },
  gotElementReward: one,
  unlock: { id: isWhole },
  finishOrder: { id: isWhole, posList: isKeyList },
  gotBox: one,
  sync: {},
  sell: one,
  unlockElement: one,
  speedUpByGold: one,
  speedUpByVideo: one,
  lockAuto: one,
  unlockAuto: one,
  upgradeProduce: { ...one, useDiamond: isWhole },
  speedUpProduceFinish: one,
  speedUpProduceUpgrade: one,
};

/** Whether something from a request or from the device's storage is a well-formed move. */
export function isMoveRecord(value: unknown): value is NumberedAction {
  if (typeof value !== "object" || !value) return false;
  const record = value as Record<string, unknown>;
  // Searching the table's own entries keeps a type such as "toString" from matching an inherited
  // property, as plain indexing would.
  const shape = Object.entries(shapes).find(([kind]) => kind === record.type)?.[1];
  const isNumbered = isWhole(record.seq) && (record.by === undefined || /^\w{1,20}$/.test(String(record.by)));
  if (!shape || !isNumbered) return false;
  // Fields without a check are ignored, and sync, with an empty row, needs nothing beyond its type
  // and numbering.
  return Object.entries<(value: unknown) => boolean>(shape).every(([field, isValid]) => isValid(record[field]));
}
