import { clock } from "#engine";
import { takeHeldPrestige } from "../data/heldPrestige.ts";
import { syncEnergy, syncVip } from "../data/syncs.ts";
import { arrivalOf } from "../net/arrival.ts";
import { passSecondInFeatures } from "../plugins.ts";
import { LoginData } from "../state/LoginData.ts";
import { UIView } from "../view/UIView.tsx";

type Counted<K extends string> = { [key in K]?: number } | null | undefined;

/** Subtracts a second from a field of the player record and calls `atEnd` at 0. Elsewhere use a `Deadline`. */
export function countDown<K extends string>(holder: Counted<K>, field: K, atEnd?: () => void) {
  const left = holder?.[field] ?? 0;
  if (!holder || left <= 0) return;
  Object.assign(holder, { [field]: Math.max(0, left - 1) });
  if (left <= 1) atEnd?.();
}

/** By record: its end, and the seconds left that it was last given here. */
const ends = new WeakMap<object, { at: number; left: number }>();
let lastSecond = clock.now;

/**
 * Like `countDown`, but by the record's arrival. After a sleep the missed seconds are called one by one, and a record
 * that has come since must not lose them.
 */
export function keepTime<K extends string>(record: Counted<K>, field: K, atEnd?: () => void) {
  if (!record) return;
  const left = record[field] ?? 0;
  let end = ends.get(record);
  if (end?.left !== left) {
    // The record is new, or a reply has merged a new time into it.
    const since = (!end && arrivalOf(record)?.at) || lastSecond;
    end = { at: since + 1000 * left, left };
    ends.set(record, end);
  }
  if (!left) return;
  end.left = Math.max(0, Math.ceil((end.at - clock.now) / 1000));
  Object.assign(record, { [field]: end.left });
  if (!end.left) atEnd?.();
}

/** The town calls this once a second. */
export function passSecond() {
  countDown(LoginData, "vipRemain", syncVip);
  countDown(LoginData, "energyRemainSecond", syncEnergy);
  takeHeldPrestige(() => UIView._ins.isHideAllView(true));
  passSecondInFeatures();
  lastSecond = clock.now;
}
