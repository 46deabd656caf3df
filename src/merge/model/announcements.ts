/*
 * Tells the player what changed after a server reply: the dot, a new discounted order, the goal
 * card. The functions read `mergeData` and the open board, so `refreshData` has to run before an
 * order can be found. Delayed steps look the board up again, because it may have closed meanwhile.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, guideStepCounts } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { endFinger, pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import type { MergeView } from "../board/MergeView.tsx";
import { merge, mergeData } from "./mergeData.ts";

const guideLength = guideStepCounts[GuideEventType.GuideMerge]!;
/**
 * Without a guide service the step equals the guide's length, so the guide counts as over.
 */
export const mergeGuideStep = () => services.getGuideStep?.(GuideEventType.GuideMerge) ?? guideLength;
export const isMergeGuideOver = () => mergeGuideStep() >= guideLength;

/** The board view while it is open. */
export const openBoard = () =>
  UIView._ins.isShow(ViewType.MergeView) ? UIView._ins.getViewComponent<MergeView>(ViewType.MergeView) : null;

export function takeMergeDot({ mergeDot }: Pick<typeof LoginData, "mergeDot">) {
  // Stored before the event goes out, so that listeners read the new value.
  LoginData.mergeDot = mergeDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** Announces the first discounted order that the player has not seen. */
export function popUnlockItemView() {
  const order = mergeData.orders.find(({ uuid, discount }) => discount > 0 && !merge.mergeOrdersList.has(uuid));
  if (!order) return;
  // Marked before the timers start, or a second reply within that second would announce the same
  // order again.
  merge.mergeOrdersList.add(order.uuid);
  clock.after(800, () => openBoard()?.orders.setOrderItemPositon(order.id));
  clock.after(1000, () => openBoard() && openView(ViewType.MergeUnlockItemView, order));
}

/** Points the finger at the board's goal card for two seconds. */
export function showGuideBtnHand() {
  if (!isMergeGuideOver() || !openBoard()) return;
  pointAt(ViewType.MergeView, "eNewGoalMainItem", { parent: "info", x: 40, y: -20 });
  clock.after(2000, endFinger);
}
