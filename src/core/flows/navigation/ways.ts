import { clock } from "#engine";
import { isUnlockFeature } from "../../data/queries.ts";
import { Global } from "../../state/Global.ts";
import { LoginData } from "../../state/LoginData.ts";
import type { FeatureType } from "../../tables/FeatureType.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { ComponentManager } from "../../view/ComponentManager.ts";
import { entryNode } from "../../view/entries.ts";
import { endFinger, pointAt } from "../../view/hands.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { TipSuccess } from "../../view/toasts/TipSuccess.tsx";
import { UIView } from "../../view/UIView.tsx";
import { ViewManager } from "../ViewManager.ts";

/*
 * Helpers that the navigation handlers of many features share.
 */

/** Whether a feature is still locked; if so, shows `text` as a toast. */
export function isLocked(feature: FeatureType, text: string): boolean {
  if (isUnlockFeature(feature)) return false;
  TipDefeat.show(text);
  return true;
}

/** Tells at which prestige a locked feature opens, if the server has said so. It is announced in the town only. */
export function tellPrestige(feature: string, name?: TextKey) {
  const prestige = LoginData.mainSystemUnlock[feature];
  const title = name ? i18n.t(name) : "";
  if (!prestige) return;
  if (LoginData.prestige >= prestige) TipSuccess.show(i18n.t("ui_unlock43", { 1: title }));
  else TipDefeat.show(i18n.t("tips23", { 1: prestige, 2: title }));
}

/** Whether a feature waits for more prestige; if so, a toast says how much. */
export function awaitsPrestige(feature: FeatureType, name?: TextKey): boolean {
  if (isUnlockFeature(feature)) return false;
  tellPrestige(feature, name);
  return true;
}

export const isOnBoard = () => UIView._ins.isShow(ViewType.NewDiceView);

/** Leaves the dice board first, if it is open. During a roll nothing happens and `next` is not called. */
export function inTown(next: () => void = () => {}) {
  if (!isOnBoard()) return next();
  endFinger();
  if (!Global.diceRuning) ViewManager._ins.viewToTown(next);
}

/** Whether the main screen has an entry, by the name of its node, even if something covers it now. */
export const hasEntry = (name: string) => Boolean(entryNode(name)?.active);

/** Points at an entry after the panels over the main screen were closed. On a slow device it takes longer to come back. */
export async function pointAtEntry(name: string) {
  await clock.wait(400);
  const isBack = () => ComponentManager._ins.find(ViewType.MainButton, name) !== null;
  for (let tries = 0; tries < 10 && !isBack(); tries++) await clock.wait(100);
  pointAt(ViewType.MainButton, name, { parent: name });
}

/** The number that a part of a navigation code begins with; 0 without one. */
export const numberIn = (part = "") => Number.parseInt(part, 10) || 0;
