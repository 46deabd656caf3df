import { DataProxy, VideoRewardType } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { browserAdverts } from "./browserAdverts.ts";
import { VideoRequest, type VideoSuccess } from "./VideoRequest.ts";

export { VideoRewardType };

/** Where a channel's adverts come from. */
export interface Adverts {
  /** Shows a rewarded video and reports on it. The unit counts on "wx" only. */
  playVideo(video: VideoRequest, unit: string): void;
  /** A strip at the lower edge of the screen. */
  showBanner?(): void;
  destroyBanner?(): void;
  /** An advert between two screens. */
  showInter?(): void;
}

/** Shows adverts. What a watched one is worth, the server decides. */
export class AdManager {
  private static instance?: AdManager;
  static get _ins() {
    return (AdManager.instance ??= new AdManager());
  }

  adverts: Adverts = browserAdverts;
  /** The rewarded video that somebody waits for. */
  video: VideoRequest | null = null;

  /**
   * Shows a rewarded video, or takes a video card for it. Exactly one of the two is called: `onFail` with 3 when the
   * player has left the advert early, otherwise with 2. `quiet` keeps a failure to oneself.
   */
  showVideo(unitId: string, onSuccess: VideoSuccess, onFail?: (code: number) => void, quiet = false) {
    if (LoginData.videoCard > 0) {
      onSuccess(VideoRewardType.VIDEO);
      return;
    }
    this.video?.giveUp();
    this.video = new VideoRequest(onSuccess, onFail, quiet);
    this.adverts.playVideo(this.video, unitId);
  }

  showBanner() {
    if (!DataProxy.isGuide()) this.adverts.showBanner?.();
  }

  destroyBanner() {
    this.adverts.destroyBanner?.();
  }

  /** Shows one now and then: the more videos a player watches anyway, the more often. */
  showInter() {
    const { interstitialAdFactor1, interstitialAdFactor2 } = LoginData.constConfig;
    const chance = LoginData.videoScore ** interstitialAdFactor1 - interstitialAdFactor2;
    if (!DataProxy.isGuide() && getRandomRange(0, 100) <= chance) this.adverts.showInter?.();
  }
}
