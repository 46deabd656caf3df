import { platform as port } from "#core/platform.ts";
import { AdManager } from "../adverts/AdManager.ts";
import { front } from "../front.ts";
import type { AppShell } from "../host/AppShell.ts";
import { ShareManager } from "../sharing/ShareManager.ts";
import { GoogleToJs as googleToJs } from "./GoogleToJs.ts";
import { JsToNative } from "./JsToNative.ts";
import { MediatedVideo } from "./MediatedVideo.ts";
import { NativeToJs as nativeToJs } from "./NativeToJs.ts";
import { ShellAdverts } from "./ShellAdverts.ts";
import { ShellShares } from "./ShellShares.ts";
import { askAndroid, callAndroid, callIos, setShell, tryAndroid } from "./shell.ts";
import { TolvoManageToJs as tolvoManageToJs } from "./TolvoManageToJs.ts";

declare global {
  var NativeToJs: typeof nativeToJs;
  var GoogleToJs: typeof googleToJs;
  var TolvoManageToJs: typeof tolvoManageToJs;
}

/** The adverts on iOS; started after the sign-in. */
export let mediated: MediatedVideo | null = null;

/** Replaces the browser's platform functions with the shell's, and installs the shell's callback objects. */
export function connectShell(shell: AppShell) {
  setShell(shell);
  globalThis.NativeToJs = nativeToJs;
  globalThis.GoogleToJs = googleToJs;
  globalThis.TolvoManageToJs = tolvoManageToJs;

  const native = JsToNative._ins;
  port.getLanguage = () => native.getLanguage();
  // An app on iOS cannot end itself. A restart asks for updates too, and shows again what has to be updated first.
  port.quitGame = () => (shell.system === "iOS" ? shell.restart() : native.quitGame());
  port.restart = () => shell.restart();
  port.logEvent = (name, value) => native.logEvent(name, value);
  port.afLog = (milestone) => {
    callIos("afLog:", milestone);
    callAndroid("AppActivity", "afLog", milestone);
  };
  port.getFBUserInfo = () => askAndroid("getFBUserInfo");
  port.getRandomUser = () => String(callIos("getRandomUser:", "login") ?? "");
  port.saveRandomUser = (id) => callIos("saveRandomUser:", id);
  port.hasShares = shell.system === "Android";
  port.joinQQGroup = ({ group, key }, androidKey) =>
    callIos("joinQQGroup:key:", group, key) === true || tryAndroid("joinQQGroup", androidKey);

  mediated = shell.mediation ? new MediatedVideo(shell.mediation) : null;
  AdManager._ins.adverts = new ShellAdverts(mediated);
  ShareManager._ins.shares = new ShellShares();
  front.returned.on(() => ShareManager._ins.shareBack());
}
