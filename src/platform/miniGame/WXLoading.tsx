import type { LoginReply } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isQQ, isTT } from "#core/utils/channel.ts";
import { compareVersion } from "#core/utils/start.ts";
import { openView } from "#core/view/openView.ts";
import { Component, clock, Ended } from "#engine";
import { front } from "../front.ts";
import type { Launch } from "../host/MiniGameHost.ts";
import { platform } from "../platform.ts";
import { ShareManager } from "../sharing/ShareManager.ts";
import { explainAge } from "../start/explainAge.ts";
import type { LoadingScene } from "../start/LoadingScene.tsx";
import { resetGuide } from "../start/resetGuide.ts";
import { getStartConfig } from "../start/startConfig.ts";
import { miniGame } from "./connect.ts";
import { payDirectShare } from "./directShare.ts";
import { readQuery } from "./launch.ts";

/** The key under which the server stores that a player has accepted the terms. */
const agreed = 612875318;

/** Signs in on a mini-game host and opens the town. */
export class WXLoading extends Component {
  scene!: LoadingScene;
  preloadIsland!: () => void;
  private isLogined = false;
  /** The links that the player followed before the sign-in. */
  private links: Record<string, string>[] = [];

  override async onLoad() {
    this.scene.status = i18n.t("ui_set18");
    this.scene.onAgeClick = explainAge;
    this.links.push(readQuery(platform.api.getLaunchOptionsSync?.()));
    this.initPlatform();
    await this.insist(() => this.readConfig());
    const reply = await this.insist(() => miniGame.signIn());
    if (isQQ() && !reply.clientData[agreed]) await this.insist(() => this.askToAgree(reply));
    this.dealLoginData(reply);
  }

  /** Registers the host's listeners for the whole run. */
  private initPlatform() {
    const { api } = platform;
    api.onError?.();
    api.onCheckForUpdate?.();
    api.getSystemInfo?.((info) => {
      Global.WxSystemInfo = info;
      if (compareVersion(info.SDKVersion, "2.0.2") >= 0) api.onMemoryWarning?.();
    });
    api.onShow?.((launch) => this.comeBack(launch));
    api.onHide?.(() => front.left.emit());
    api.onShareMessageToFriend?.(payDirectShare);
    api.setMessageToFriendQuery?.();
    api.getWhatsNewSubscriptionsSetting?.();
  }

  private comeBack(launch: Launch) {
    // There was no frame meanwhile, and all ask how long the player was away.
    clock.catchUp();
    Global.loginParams = readQuery(launch);
    ShareManager._ins.shareBack();
    if (this.isLogined) dealPetHelp(Global.loginParams);
    else this.links.push(Global.loginParams);
    front.returned.emit();
  }

  /** The game needs an account: when a step has failed, the player repeats it or quits. */
  private async insist<T>(step: () => Promise<T>): Promise<T> {
    try {
      return await step();
    } catch (error) {
      console.warn("start", error);
    }
    const again = new Promise<void>((onConfirm) =>
      platform.api.showModal({
        title: i18n.t("host1"),
        content: i18n.t("host2"),
        confirmText: i18n.t("host3"),
        cancelText: i18n.t("host4"),
        onConfirm,
        onCancel: () => platform.api.exitMiniProgram?.(),
      }),
    );
    await this.waitForPlayer(again);
    return this.insist(step);
  }

  /** Hides the bar meanwhile, so that the wait does not count as a stuck start. */
  private async waitForPlayer(answer: Promise<void>) {
    this.scene.isLoginShown = true;
    await answer;
    this.scene.isLoginShown = false;
  }

  /** Some features are hidden in the version that is under review. */
  private async readConfig() {
    if (ServerMsg.path.includes("test")) return;
    const config = await getStartConfig();
    if (!config) throw new Ended("no configuration");
    const audited = isTT() ? config.ttVersion : config.version;
    if (audited && compareVersion(Global.version, audited) >= 0) Global.isAudit = true;
  }

  /** Until the player agrees, only the token is used, to send their answer to the server. */
  private async askToAgree({ token }: LoginReply) {
    LoginData.token = token;
    let hasAgreed = false;
    const { closed } = openView(ViewType.QQAgreementView, { success: () => (hasAgreed = true) });
    await this.waitForPlayer(closed);
    if (!hasAgreed) throw new Ended("no agreement");
    HttpServer._ins.postReq(ServerMsg.player_set_client_data, { key: agreed, val: 1 });
  }

  private dealLoginData(reply: LoginReply) {
    const { api } = platform;
    DataProxy.dealLoginData(reply);
    if (reply.isNew) api.createRole?.(reply.uid);
    resetGuide();
    this.preloadIsland();

    dealPetHelp(...this.links.splice(0));
    miniGame.shares.init();
    this.isLogined = true;
    api.setUserCloudStorage?.([
      { key: "uid", value: String(reply.uid) },
      { key: "lastTime", value: String(Math.floor(clock.now)) },
    ]);
  }
}

/** Sends pet help, once each, to the friends whose links brought the player here. */
function dealPetHelp(...links: Record<string, string>[]) {
  const calls = links.filter(({ shareType }) => shareType === "petHelp");
  for (const shareCode of new Set(calls.map((call) => call.shareCode))) {
    if (shareCode && shareCode !== LoginData.shareCode)
      HttpServer._ins.postReq(ServerMsg.pet_boost_help, { shareCode });
  }
}
