import { Global } from "../data/Global.ts";
import { isUnlockFeature } from "../data/queries.ts";
import { TipDefeat } from "../kit/toasts/TipDefeat.tsx";
import { HttpServer } from "../net/HttpServer.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import type { PlainView, ViewData, ViewTaking } from "../tables/declared.ts";
import type { FeatureType } from "../tables/FeatureType.ts";
import { ViewType } from "../tables/ViewType.ts";
import { entryNode } from "./entries.ts";
import { endFinger } from "./hands.ts";
import { LayerType } from "./layers.ts";
import { UIView } from "./UIView.tsx";
import { ViewManager } from "./ViewManager.ts";

/*
 * Helpers that the navigation handlers of many features share.
 */

/** Opens a view on its usual layer, after its closing if it is just closing; `opened` is called when it is there. */
export function openView(name: PlainView, data?: undefined, opened?: () => void): void;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, opened?: () => void): void;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, opened?: () => void) {
  UIView._ins.showView(name, LayerType.uiLayer, { data, openCall: opened, afterClosing: true });
}

/** Sends a request and opens a view with the reply. */
export function openWithReply<P extends Path>(path: P, name: NoInfer<ViewTaking<Reply<P>>>, done?: () => void) {
  HttpServer._ins.getReq(path, {} as Params<P>, (reply) => {
    openView<ViewType>(name, reply as never);
    done?.();
  });
}

/** Whether a feature is still locked; if so, shows `text` as a toast. */
export function isLocked(feature: FeatureType, text: string): boolean {
  if (isUnlockFeature(feature)) return false;
  TipDefeat.show(text);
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

/** The number that a part of a navigation code begins with; 0 without one. */
export const numberIn = (part = "") => Number.parseInt(part, 10) || 0;
