/*
 * Sends share cards through the host and judges, from how long the player was away, whether a
 * share counts. `send` opens the card; `judge` later ends the share through `ShareManager` or
 * shows a dialog whose confirm button sends it again. `lastFail` carries a failed judgement over
 * to the next one.
 */
import { joinParams } from "#core/net/params.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { pickContent, type Share, ShareManager, type Shares } from "../sharing/ShareManager.ts";
import { shareLimits } from "../sharing/shareLimits.ts";
import type { HostApi } from "./HostApi.ts";

/** The percentage of shares after which the player is asked to share with another friend. */
const asksAgain = 30;

/**
 * A function rather than an object, so each query carries the login data of the moment it is
 * built.
 */
const sender = () => ({ uid: LoginData.uid, shareCode: LoginData.shareCode, channel: LoginData.channel });

/** Shares through the host's cards. A share is never asked for a third time. */
export class HostShares implements Shares {
  /**
   * Stays set until a share succeeds; cancelling the dialog does not clear it.
   */
  private lastFail = false;

  constructor(private api: HostApi) {}

  /** Opens the host's own share menu. */
  init() {
    this.api.showShareMenu();
    const content = pickContent();
    if (!content) return;
    const query = joinParams({ shareType: "relay", ...sender() });
    this.api.onShareAppMessage({ title: content.desc, imageUrl: content.img, query });
  }

  send({ title, imageUrl, params, from = "" }: Share) {
    // `params` is spread last, so a caller's entry replaces one of the same name.
    const query = joinParams({ ...sender(), shareType: from, ...params });
    this.api.shareAppMessage({ title, imageUrl, query });
  }

  /**
   * With `tried` 1000 and `made` 3000, say, 500 asks again without touching `lastFail`, 2000 fails
   * with "share3", and 3500 succeeds on a roll of 30 or more and otherwise fails with "share4".
   */
  judge({ noFail }: Share, away: number) {
    const { tried, made } = shareLimits();
    if (noFail) this.shareSuccess();
    else if (away < tried) this.askAgain("share2");
    else if (away >= made && getRandomRange(0, 100, true) >= asksAgain) this.shareSuccess();
    else this.shareFail(away < made ? "share3" : "share4");
  }

  private shareSuccess() {
    this.lastFail = false;
    ShareManager._ins.end(true);
  }

  private shareFail(text: TextKey) {
    // The second failure in a row is let through as a success, which also resets the flag.
    if (this.lastFail) {
      this.shareSuccess();
      return;
    }
    this.lastFail = true;
    this.askAgain(text);
  }

  private askAgain(text: TextKey) {
    this.api.showModal({
      title: i18n.t("share1"),
      content: i18n.t(text),
      confirmText: i18n.t("share5"),
      cancelText: i18n.t("ui_main10"),
      onConfirm: () => ShareManager._ins.send(),
      onCancel: () => ShareManager._ins.end(false),
    });
  }
}
