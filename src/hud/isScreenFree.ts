import { Global } from "#core/state/Global.ts";
import { UIView } from "#core/view/UIView.tsx";

/** The groups on the top layer in which rewards fly to their counters. */
const flights = ["ComReward3", "Pieces"];

const isRewardFlying = () =>
  UIView._ins.layerMap.topLayer.children.some(({ name, active }) => active && flights.includes(name));

/** Whether only the town or the dice board is showing, with nothing in progress. */
export const isScreenFree = () =>
  UIView._ins.isHideAllView(true) &&
  !UIView._ins.isHttpMaskActive() &&
  Global.isOfflineEnd &&
  !Global.isMenuHide &&
  !Global.isUnlockWait &&
  !isRewardFlying();
