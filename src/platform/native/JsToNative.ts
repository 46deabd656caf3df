import { Global } from "#core/data/Global.ts";
import { askAndroid, callAndroid, shell } from "./shell.ts";

/** What several parts of the game ask of the app around it. Almost all of it is there on Android only. */
export class JsToNative {
  private static instance?: JsToNative;
  static get _ins() {
    return (JsToNative.instance ??= new JsToNative());
  }

  /** An order was handed out: the store may close it. */
  googleCreateOrderOver(id: string) {
    callAndroid("GooglePayManager", "googleCreateOrderOver", id);
  }

  googleCreateHistoryOrderOver(id: string) {
    callAndroid("GooglePayManager", "googleCreateHistoryOrderOver", id);
  }

  queryHistory() {
    callAndroid("GooglePayManager", "queryHistory");
  }

  /** The answer comes to `NativeToJs.goodsInfo`. */
  getGoodsInfo(orderIds: string[]) {
    callAndroid("GooglePayManager", "getGoodsInfo", JSON.stringify(orderIds));
  }

  /** The answer comes to `NativeToJs.googleLoginSuccess`. */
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
