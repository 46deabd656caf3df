import { Global } from "#core/data/Global.ts";
import { UIView } from "#core/view/UIView.tsx";

/** Whether the player looks at the town or the dice board and nothing else, and nothing is going on there. */
export const isScreenFree = () =>
  UIView._ins.isHideAllView(true) &&
  !UIView._ins.isHttpMaskActive() &&
  Global.isOfflineEnd &&
  !Global.isMenuHide &&
  !Global.isUnlockWait;
