import { Global } from "#core/state/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { compareVersion } from "#core/utils/start.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { answer, type Told } from "../host/answer.ts";
import type {
  HostPlace,
  HostToast,
  Launch,
  MiniGameHost,
  MiniProgram,
  Modal,
  ShareCard,
  SystemInfo,
} from "../host/MiniGameHost.ts";

export interface ModalQuestion extends Partial<Modal> {
  onConfirm?: () => void;
  onCancel?: () => void;
}

/** The callbacks of a rewarded video. */
export interface VideoEvents {
  /** False once the request has ended: an advert that loads too late is not shown. */
  isWanted(): boolean;
  onPlay(): void;
  /** Without a result the advert counts as watched. */
  onClose(result?: { isEnded?: boolean }): void;
  onError(error: unknown): void;
}

/** The functions that all mini-game hosts share; `platform.api` is the running host's instance. */
export abstract class HostApi<Host extends MiniGameHost = MiniGameHost> {
  constructor(protected host: Host) {}

  abstract createRewardedVideoAd(unit: string, events: VideoEvents): void;

  getSystemInfo(told: Told<SystemInfo>) {
    answer(this.host.getSystemInfo(), told);
  }

  getLaunchOptionsSync(): Launch | undefined {
    return this.host.getLaunchOptionsSync();
  }

  onShow(listener: (launch: Launch) => void) {
    this.host.onShow(listener);
  }

  onHide(listener: () => void) {
    this.host.onHide(listener);
  }

  /** Applies a new version as soon as it is downloaded; the host then restarts the game. */
  onCheckForUpdate() {
    const manager = this.host.getUpdateManager?.();
    manager?.onCheckForUpdate(({ hasUpdate }) => console.debug("有新版本:", hasUpdate));
    manager?.onUpdateReady(() => manager.applyUpdate());
    manager?.onUpdateFailed(() => console.warn("新版本下载失败"));
  }

  onMemoryWarning() {
    this.host.onMemoryWarning?.(() => this.host.collectGarbage?.());
  }

  exitMiniProgram() {
    answer(this.host.exitMiniProgram());
  }

  /** Shows a native dialog of the host above the game. */
  showModal({ title = "", content = "", confirmText = "确定", cancelText, onConfirm, onCancel }: ModalQuestion) {
    const asked = this.host.showModal({ title, content, confirmText, cancelText });
    answer(asked, ({ confirm }) => (confirm ? onConfirm : onCancel)?.(), this.modalFailed);
  }

  protected modalFailed?: Told;

  showToast(toast: HostToast) {
    answer(this.host.showToast(toast));
  }

  setClipboardData(text: string, success?: () => void, fail?: Told) {
    answer(this.host.setClipboardData(text), success, fail);
  }

  /** The oldest version of the host that opens other programs. */
  protected oldestWithPrograms = "2.2.0";

  /** Opens another mini program. */
  gameToMiniProgram(program: Partial<MiniProgram> & Pick<MiniProgram, "appId">, success?: () => void, fail?: Told) {
    if (compareVersion(Global.WxSystemInfo.SDKVersion, this.oldestWithPrograms) < 0) {
      TipDefeat.show(i18n.t("tips59"));
      return;
    }
    answer(this.host.gameToMiniProgram({ path: "", extraData: {}, envVersion: "", ...program }), success, fail);
  }

  getSetting(told: Told<{ authSetting: Record<string, boolean> }>, withSubscriptions = false) {
    answer(this.host.getSetting(withSubscriptions), told);
  }

  getUserInfo(told: Told<{ userInfo: { nickName: string; avatarUrl: string } }>) {
    answer(this.host.getUserInfo(), told);
  }

  getOpenDataContext() {
    return this.host.getOpenDataContext();
  }

  /** Stores player values where the open-data script, which draws friends, can read them. */
  setUserCloudStorage(entries: { key: string; value: string }[]) {
    answer(this.host.setUserCloudStorage(entries));
  }

  showShareMenu() {
    answer(this.host.showShareMenu());
  }

  onShareAppMessage(card: ShareCard) {
    this.host.onShareAppMessage(card);
  }

  shareAppMessage(card: ShareCard) {
    this.host.shareAppMessage(card);
  }

  onShareMessageToFriend(listener: (result: { success: boolean }) => void) {
    this.host.onShareMessageToFriend?.(listener);
  }

  setMessageToFriendQuery() {
    this.host.setMessageToFriendQuery?.({ shareMessageToFriendScene: 6 });
  }

  createBannerAd(...[options]: Parameters<MiniGameHost["createBannerAd"]>) {
    return this.host.createBannerAd(options);
  }

  createInterstitialAd(unit: string) {
    return this.host.createInterstitialAd(unit);
  }

  createUserInfoButton(options: HostPlace) {
    return this.host.createUserInfoButton(options);
  }

  createFeedbackButton(place: HostPlace) {
    return this.host.createFeedbackButton({ ...place, type: "text", text: "" });
  }

  createGameClubButton(place: HostPlace) {
    return this.host.createGameClubButton({ ...place, type: "text", text: "", icon: "green" });
  }
}
