import { Global } from "#core/state/Global.ts";
import { askAndroid, callAndroid, shell } from "./shell.ts";

/** Calls into the native app. Almost all exist only on Android. */
export class JsToNative {
  private static instance?: JsToNative;
  static get _ins() {
    return (JsToNative.instance ??= new JsToNative());
  }

  /** An order was delivered, so the store may finish it. */
  googleCreateOrderOver(id: string) {
    callAndroid("GooglePayManager", "googleCreateOrderOver", id);
  }

  googleCreateHistoryOrderOver(id: string) {
    callAndroid("GooglePayManager", "googleCreateHistoryOrderOver", id);
  }

  queryHistory() {
    callAndroid("GooglePayManager", "queryHistory");
  }

  /** The result arrives at `NativeToJs.goodsInfo`. */
  getGoodsInfo(orderIds: string[]) {
    callAndroid("GooglePayManager", "getGoodsInfo", JSON.stringify(orderIds));
  }

  /** The result arrives at `NativeToJs.googleLoginSuccess`. */
  googleLogin() {
    callAndroid("AppActivity", "googleLogin");
  }

  quitGame() {
    callAndroid("AppActivity", "quitGame");
  }

  getLanguage(): string {
    if (shell.system === "iOS") return "zh";
    const language = askAndroid("getLanguage");
    return language.includes("zh") && askAndroid("getCountry").includes("tw") ? "tc" : language;
  }

  logEvent(name: string, value: number | string) {
    if (Global.channel.includes("baidu")) callAndroid("AppActivity", "logEvent", name, String(value));
  }
}
