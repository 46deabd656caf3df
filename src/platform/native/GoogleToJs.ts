/*
 * Receives what the native shells report and passes it on to the game: sign-ins become events,
 * advert results go to the current video, and purchases go to `services.purchases`. Structured
 * data arrives as JSON text and is parsed here. Some callbacks act at once, while others wait
 * through `soon` or `whenTownIsOpen`.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, host } from "#engine";
import { AdManager } from "../adverts/AdManager.ts";
import { checkOrder, resProductConf, twIOSDeviceToken, whenTownIsOpen } from "./reports.ts";
import type { TwLoginData } from "./signIns.ts";

/** The shell calls back while the game is still returning to the foreground. */
const soon = (run: () => void) => clock.after(100, run);

/**
 * Records the way of signing in before dispatching the event, so listeners already find
 * `Global.lastLogin` set.
 */
const signIn = (way: string, account: TwLoginData) =>
  soon(() => {
    host.storage.setItem("twLastLoginWay", way);
    Global.lastLogin = way;
    EventCenter.dispatchEvent(EventConst.TwLoginSuccess, account);
  });

/** Callbacks that the overseas shells call by name. */
export const GoogleToJs = {
  loginSuccess: (idToken: string) => signIn(Const.google, { idToken }),
  twIOSLoginSuccess: (user: string, idToken: string) => signIn(Const.apple, { idToken, user }),
  // The first id is stored and wins over later ones: with "a" stored, a call with "b" still signs
  // in as "a". This keeps a visitor on the same account.
  twIOSVisitorLogin(id: string) {
    const user = host.storage.getItem("randomUser") || id;
    host.storage.setItem("randomUser", user);
    signIn(Const.visitor, { guest: 1, user });
  },
  twIOSBindingSuccess: (user: string, idToken: string) =>
    soon(() => EventCenter.dispatchEvent(EventConst.TwBindingSuccess, { idToken, user })),

  /** Reports the advert's revenue, which is sent to the server with the next requests. */
  videoSuccess(revenue: string) {
    const { video } = AdManager._ins;
    // Without an advert that can still succeed the report is dropped, and its revenue is not
    // recorded.
    if (!video?.canSucceed) return;
    // Set before `watched`, so that requests started from there can already carry the revenue.
    Global.admob_ad_revenue = revenue;
    video.watched();
  },
  videoFail: () => AdManager._ins.video?.failed(),

  googleConsumeSuccess: (json: string) => services.purchases?.googleCreateDispatch(JSON.parse(json)),
  googlePaySignSend(json: string) {
    const { purchaseToken, obfuscatedAccountId } = JSON.parse(json);
    services.purchases?.googlePaySignSend(purchaseToken, obfuscatedAccountId);
  },
  googleShowPaidLoading: () => UIView._ins.showView(ViewType.PaidLoading),
  // Opening the view is immediate but closing goes through `soon`, so it stays up for that delay
  // after the payment.
  googlePayOver: () => soon(() => UIView._ins.destroyView(ViewType.PaidLoading)),
  checkOrder: (json: string) => checkOrder(JSON.parse(json).obfuscatedAccountId),
  twIOSPaySuccess: (order: string, receipt: string) =>
    whenTownIsOpen(() => services.purchases?.twIosDispatch(order, receipt)),
  resProductConf,
  twIOSDeviceToken,
};
