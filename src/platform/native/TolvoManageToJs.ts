import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { clock } from "#engine";
import { NativeToJs } from "./NativeToJs.ts";
import { checkOrder } from "./reports.ts";

/** The shell signs in by itself, often before the game is ready for it. */
function login(device: string) {
  if (EventCenter.events.get(EventConst.thirdLoginSuccess)?.length) {
    EventCenter.dispatchEvent(EventConst.thirdLoginSuccess, device);
  } else clock.after(100, () => login(device));
}

/** Callbacks that the "pvq" shell calls by name. */
export const TolvoManageToJs = {
  loginSucess: login,
  login,
  videoSuccess: NativeToJs.videoSuccess,
  videoFail: NativeToJs.videoFail,
  checkOrder,
};
