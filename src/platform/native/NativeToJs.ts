/*
 * Receives the calls that native code makes into the page and passes them on to the game. Sign-in
 * and start-up results become `EventCenter` events, purchase reports go to `services.purchases`,
 * and video results go to the request that `AdManager` holds. Structured results come as JSON text
 * and are parsed here, so listeners get objects.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { platform } from "#core/platform.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { AdManager } from "../adverts/AdManager.ts";
import { checkOrder, resProductConf, twIOSDeviceToken, whenTownIsOpen } from "./reports.ts";

/**
 * Detached from `EventCenter`, so the function has to work without its `this`.
 */
const tell = EventCenter.dispatchEvent;

/** Closes the view that covers the game during a payment. */
const endPaying = () => UIView._ins.destroyView(ViewType.PaidLoading);

/**
 * `ending` names the method to run, so "watched" calls `video.watched()`. Without a request, or
 * once `canSucceed` is false, the report changes nothing and is not logged.
 */
function endVideo(ending: "watched" | "failed", event: string) {
  const { video } = AdManager._ins;
  if (!video?.canSucceed) return;
  video[ending]();
  platform.logEvent(event, 1);
}

/** Callbacks that the native shells call by name. */
export const NativeToJs = {
  initSucess: (result?: unknown) => tell(EventConst.onInitSuccess, result),
  /** The player's id and token, joined by "===". */
  loginSucess: (credential: string) => tell(EventConst.onLoginSuccess, credential),
  testRun: () => tell(EventConst.testRunScene),
  showLogin: () => tell(EventConst.showLogin),
  googleLoginSuccess: (json: string) => tell(EventConst.googleLoginSuccess, JSON.parse(json)),
  faceBookLogin: (json: string) => tell(EventConst.thirdLoginSuccess, JSON.parse(json)),
  wxAppLoginSuccess: (json: string) => tell(EventConst.thirdLoginSuccess, JSON.parse(json)),
  tapLoginSuccess: (json: string) => tell(EventConst.thirdLoginSuccess, JSON.parse(json)),
  // Goes out 100 ms later, so the shell's call returns before a listener runs.
  zrIosLoginSuccess: (uid: string, token: string) =>
    clock.after(100, () => tell(EventConst.thirdLoginSuccess, { token, uid })),
  iosAppLoginSuccess: (uid: string, token: string, openid: string, unionid: string, sign: string) =>
    tell(EventConst.thirdLoginSuccess, { uid, token, wxData: { openid, unionid, sign } }),

  videoSuccess: () => endVideo("watched", "videoFinish"),
  videoFail: () => endVideo("failed", "videoFail"),

  // While `purchases` is missing, the optional call skips its arguments too: the report is dropped
  // and its JSON is not parsed.
  googlePayCreateOrder: (json: string) => services.purchases?.createOrder(JSON.parse(json)),
  googlePayGetRewards: (json: string) => services.purchases?.payGetRewards(JSON.parse(json)),
  googlePayLog: (text: string) => services.purchases?.payLog(text),
  googlePayOver: (result?: unknown) => services.purchases?.payOver(result),
  goodsInfo: (json: string) => services.purchases?.goodsInfo(JSON.parse(json)),
  // The shell names no order, so the check relies on the id in `Global.lastPayOrderId`.
  wxAppPaysuccess() {
    endPaying();
    services.purchases?.checkOrderOnWXApp(Global.lastPayOrderId);
  },
  wxAppPayFail: endPaying,
  zrIOSPaySuccess: () => whenTownIsOpen(() => services.purchases?.zrIosDispatch()),
  resProductConf,
  checkOrder,

  onKeyBack() {},
  // Kept until `ShellShares.judge` logs it as the share's channel; "2" becomes 2, and text without
  // leading digits NaN.
  FBShareType(type: string) {
    Global.FBShareType = Number.parseInt(type, 10);
  },
  twIOSDeviceToken,
};
