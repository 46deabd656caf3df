/** What lies on a cell of the ring. */
export enum OctopusEventType {
  Bomb = "bomb",
  FireBomb = "fireBomb",
  TimeBomb = "timeBomb",
  Hammer = "hammer",
  DoublePotion = "doublePotion",
  FireBox = "fireBox",
  Spirit = "spirit",
  Space = "",
}

/** The items that have a level. */
export const bombKinds = [OctopusEventType.Bomb, OctopusEventType.FireBomb, OctopusEventType.TimeBomb] as const;
export type BombKind = (typeof bombKinds)[number];

/** What can happen in a roll. */
export enum OctopusRunEventType {
  Bomb = "bomb",
  FireBegin = "fireBegin",
  FireRun = "fireRun",
  TimeBegin = "timeBegin",
  TimeRun = "timeRun",
  TimeEnd = "timeEnd",
  Upgrade = "upgrade",
  AddHurt = "addHurt",
  AddFirePower = "addFirePower",
  AddSpirit = "addSpirit",
  /** The charged cannon fires by itself. */
  BaseBomb = "baseBomb",
}

export const ringLength = 24;

/** The cell that lies some steps ahead, or behind for a negative number. Cells count from 1. */
export const cellAfter = (cell: number, steps: number) =>
  ((((cell - 1 + steps) % ringLength) + ringLength) % ringLength) + 1;
