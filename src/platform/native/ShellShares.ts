/*
 * Hands a share to the Android app and decides its outcome from the player's absence. `send` only
 * starts the share, and `judge` settles it later through `ShareManager`, with the time away as its
 * evidence. On iOS `send` settles it at once, as failed.
 */
import { tgaLog } from "#core/net/logs.ts";
import { joinParams } from "#core/net/params.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { settings } from "../settings.ts";
import { type Share, ShareManager, type Shares } from "../sharing/ShareManager.ts";
import { shareLimits } from "../sharing/shareLimits.ts";
import { callAndroid, shell } from "./shell.ts";

/** Shares through the apps on the device. */
export class ShellShares implements Shares {
  send({ title, imageUrl, params }: Share) {
    if (shell.system === "iOS") {
      // This shell cannot share, so no result would ever come.
      TipDefeat.show(i18n.t("tips58"));
      ShareManager._ins.end(false);
      return;
    }
    if (Global.channel === "zr") {
      const { uid, shareCode, channel } = LoginData;
      // `params` comes last, so an entry named `uid`, `shareCode` or `channel` would replace the
      // player's own.
      const query = joinParams({ uid, shareCode, channel, ...params });
      callAndroid("AppActivity", "share", JSON.stringify({ title, imageUrl, query }));
      return;
    }
    // The other channels share one fixed page; the request's title, picture and parameters are not
    // used.
    const page = {
      shareUrl: settings.storePage,
      imgPath: settings.shareImage,
      title: i18n.t("ui_fb_share1"),
      desc: i18n.t("ui_fb_share2"),
      btnTxt: i18n.t("ui_fb_share3"),
    };
    callAndroid("AppActivity", "facebookShare", JSON.stringify(page));
  }

  judge({ from = "" }: Share, away: number) {
    // Reaching the limit is enough: with 2500 ms, an absence of 2499 fails and 2500 succeeds.
    const isShared = away >= shareLimits().made;
    if (!isShared) TipDefeat.show(i18n.t("ui_fb_share4"));
    const result = isShared ? "success" : "fail";
    tgaLog("share", { share_channel: Global.FBShareType, share_result: result, share_location: from });
    ShareManager._ins.end(isShared);
  }
}
