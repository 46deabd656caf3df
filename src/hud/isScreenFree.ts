import { isRewardFlying } from "#core/kit/flights/flightGroup.tsx";
import { Global } from "#core/state/Global.ts";
import { UIView } from "#core/view/UIView.tsx";
import { isTouched } from "#engine";

/** Whether only the town or the dice board is showing, with nothing in progress. */
export const isScreenFree = () =>
  UIView._ins.isHideAllView(true) &&
  !UIView._ins.isHttpMaskActive() &&
  Global.isOfflineEnd &&
  !Global.isMenuHide &&
  !Global.isUnlockWait &&
  !isRewardFlying() &&
  !isTouched();
