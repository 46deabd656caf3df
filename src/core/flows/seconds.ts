import { takeHeldPrestige } from "../data/heldPrestige.ts";
import { syncEnergy, syncVip } from "../data/syncs.ts";
import { passSecondInFeatures } from "../plugins.ts";
import { LoginData } from "../state/LoginData.ts";
import { UIView } from "../view/UIView.tsx";

/** Subtracts a second from a field of the player record and calls `atEnd` at 0. Elsewhere use a `Deadline`. */
export function countDown<K extends string>(
  holder: { [key in K]?: number } | null | undefined,
  field: K,
  atEnd?: () => void,
) {
  const left = holder?.[field] ?? 0;
  if (!holder || left <= 0) return;
  Object.assign(holder, { [field]: Math.max(0, left - 1) });
  if (left <= 1) atEnd?.();
}

/** The town calls this once a second. */
export function passSecond() {
  countDown(LoginData, "vipRemain", syncVip);
  countDown(LoginData, "energyRemainSecond", syncEnergy);
  takeHeldPrestige(() => UIView._ins.isHideAllView(true));
  passSecondInFeatures();
}
