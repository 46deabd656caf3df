import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { LoginReply } from "#core/data/wire.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTT } from "#core/utils/channel.ts";
import { compareVersion } from "#core/utils/start.ts";
import { Component, clock } from "#engine";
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

/** Signs the player of a mini-game host in and leads on to the town. */
export class WXLoading extends Component {
  scene!: LoadingScene;
  preloadIsland!: () => void;
  private isLogined = false;

  override onLoad() {
    this.scene.onAgeClick = explainAge;
    this.initPlatform();
    this.getConfig();
  }

  /** Listens to the host, for as long as the game runs. */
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
    Global.loginParams = readQuery(launch);
    ShareManager._ins.shareBack();
    if (this.isLogined) dealPetHelp(Global.loginParams);
    front.returned.emit();
  }

  /** The version that the host's reviewers look at does without some things. */
  private getConfig() {
    if (ServerMsg.path.includes("test")) {
      this.signIn();
      return;
    }
    getStartConfig((config) => {
      if (!config) {
        askToRetry(() => this.getConfig());
        return;
      }
      const audited = isTT() ? config.ttVersion : config.version;
      if (audited && compareVersion(Global.version, audited) >= 0) Global.isAudit = true;
      this.signIn();
    });
  }

  private signIn() {
    miniGame.signIn(
      (reply) => this.dealLoginData(reply),
      () => askToRetry(() => this.signIn()),
    );
  }

  private dealLoginData(reply: LoginReply) {
    const { api } = platform;
    DataProxy.dealLoginData(reply);
    if (reply.isNew) api.createRole?.(reply.uid);
    resetGuide();
    this.preloadIsland();

    dealPetHelp(readQuery(api.getLaunchOptionsSync?.()));
    miniGame.shares.init();
    this.isLogined = true;
    api.setUserCloudStorage?.([
      { key: "uid", value: String(reply.uid) },
      { key: "lastTime", value: String(clock.now) },
    ]);
  }
}

/** Helps the friend whose call for help with a pet has brought the player here. */
function dealPetHelp({ shareCode, shareType }: Record<string, string>) {
  if (!shareCode || shareType !== "petHelp" || shareCode === LoginData.shareCode) return;
  HttpServer._ins.postReq(ServerMsg.pet_boost_help, { shareCode });
}

/** Without the player's account there is no game: they try again, or leave. */
function askToRetry(retry: () => void) {
  platform.api.showModal({
    title: i18n.t("host1"),
    content: i18n.t("host2"),
    confirmText: i18n.t("host3"),
    cancelText: i18n.t("host4"),
    onConfirm: retry,
    onCancel: () => platform.api.exitMiniProgram?.(),
  });
}
