import { errorLogNew } from "#core/net/logs.ts";
import { platform as port } from "#core/platform.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { VideoRequest } from "../adverts/VideoRequest.ts";
import type { Mediation, MediationListener } from "../host/AppShell.ts";
import { settings } from "../settings.ts";
import { callIos } from "./shell.ts";

/** Rewarded videos from the mediation service; the next one is always preloaded. */
export class MediatedVideo implements MediationListener {
  /** The request that is waiting for an advert or playing one. */
  private video: VideoRequest | null = null;
  /** The request waits for the advert that is loading. Others load ahead, also while one plays. */
  private isAwaited = false;
  private iosReward = false;
  private isStarted = false;

  constructor(private mediation: Mediation) {}

  /** Call it after the sign-in: the service needs the player's id. */
  start() {
    if (this.isStarted) return;
    this.isStarted = true;
    this.mediation.start(settings.mediationAppId, settings.mediationAppKey, this);
    this.mediation.load(settings.mediationPlacement, { userId: String(LoginData.uid), userData: Global.channel });
  }

  play(video: VideoRequest) {
    const { mediationPlacement } = settings;
    this.video = video;
    this.isAwaited = !this.mediation.isReady(mediationPlacement);
    if (!this.isAwaited) this.mediation.show(mediationPlacement);
    else if (!this.mediation.isLoading(mediationPlacement)) this.mediation.load(mediationPlacement);
  }

  onRewardedVideoAdLoaded(placement: string) {
    if (this.endWait()) this.mediation.show(placement);
  }

  onRewardedVideoAdFailed(placement: string, error: string) {
    errorLogNew({ type: "视频错误", id: placement, error });
    callIos("adLog:adId:", "fail", placement);
    if (!this.endWait()) return;
    this.video?.failed();
    port.logEvent("videoFail", 1);
    services.vipCloseAdCallback?.();
  }

  /** Returns whether a request has waited for the advert until now. */
  private endWait() {
    const isWanted = this.isAwaited && this.video?.isOpen;
    this.isAwaited = false;
    return isWanted;
  }

  onRewardedVideoAdPlayStart(placement: string) {
    this.video?.started();
    callIos("adLog:adId:", "success", placement);
  }

  onRewardedVideoAdPlayClicked(placement: string) {
    callIos("adLog:adId:", "click", placement);
  }

  onReward() {
    this.iosReward = true;
  }

  onRewardedVideoAdPlayEnd() {}

  onRewardedVideoAdPlayFailed() {
    this.video?.failed();
  }

  onRewardedVideoAdClosed(placement: string) {
    if (this.iosReward) {
      this.video?.watched();
      port.logEvent("videoFinish", 1);
    } else this.video?.closed();
    this.iosReward = false;
    this.mediation.load(placement);
  }
}
