import { VideoRewardType } from "#core/data/earned.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { isVip, skipsAdverts } from "#core/utils/vip.ts";
import { VideoRequest, type VideoSuccess } from "./VideoRequest.ts";

export { VideoRewardType };

/** A channel's advert provider. */
export interface Adverts {
  /** Shows a rewarded video and reports its result to `video`. Only "wx" uses the unit. */
  playVideo(video: VideoRequest, unit: string): void;
  /** A banner at the lower edge of the screen. */
  showBanner?(): void;
  destroyBanner?(): void;
  /** An interstitial advert. */
  showInter?(): void;
}

/** Browser builds have no adverts: every video counts as watched at once. */
export const browserAdverts: Adverts = { playVideo: (video) => video.watched() };

/** Shows adverts. The server decides the rewards. */
export class AdManager {
  private static instance?: AdManager;
  static get _ins() {
    return (AdManager.instance ??= new AdManager());
  }

  adverts: Adverts = browserAdverts;
  /** The rewarded video that was requested last. */
  video: VideoRequest | null = null;

  /**
   * Shows a rewarded video, unless a VIP card or a video card replaces it. `onFail` gets 3 when the player has left the
   * advert early, otherwise 2; `quiet` suppresses the failure's toast. Exactly one callback is called, except that
   * `onSuccess` can follow the failure of a time-out: the advert came late and was watched.
   */
  showVideo(unitId: string, onSuccess: VideoSuccess, onFail?: (code: number) => void, quiet = false) {
    if (skipsAdverts()) {
      onSuccess(VideoRewardType.VIDEO);
      return;
    }
    this.video?.giveUp();
    this.video = new VideoRequest(onSuccess, onFail, quiet);
    this.adverts.playVideo(this.video, unitId);
  }

  showBanner() {
    if (!DataProxy.isGuide() && !isVip()) this.adverts.showBanner?.();
  }

  destroyBanner() {
    this.adverts.destroyBanner?.();
  }

  /** Shows an interstitial by chance: the more videos a player has watched, the more often. */
  showInter() {
    if (isVip()) return;
    const { interstitialAdFactor1, interstitialAdFactor2 } = LoginData.constConfig;
    const chance = LoginData.videoScore ** interstitialAdFactor1 - interstitialAdFactor2;
    if (!DataProxy.isGuide() && getRandomRange(0, 100) <= chance) this.adverts.showInter?.();
  }
}
