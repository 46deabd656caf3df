/*
 * Connects the game's advert requests to the host's video, banner and interstitial adverts. Video
 * events are passed on to the request that asked for them. The banner and the interstitial are
 * created when first needed and reused; a banner's age, measured from a global creation time,
 * decides whether it is hidden or replaced.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { isWX } from "#core/utils/channel.ts";
import { clock } from "#engine";
import type { Adverts } from "../adverts/AdManager.ts";
import { isBannerEarned } from "../adverts/isBannerEarned.ts";
import type { VideoRequest } from "../adverts/VideoRequest.ts";
import type { HostBanner } from "../host/MiniGameHost.ts";
import { settings } from "../settings.ts";
import type { HostApi } from "./HostApi.ts";

/** After this many milliseconds the host has a new banner. */
const bannerLife = 120_000;

export class HostAdverts implements Adverts {
  private bannerAd: HostBanner | null = null;
  private interstitialAd: ReturnType<HostApi["createInterstitialAd"]> = null;

  constructor(private api: HostApi) {}

  playVideo(video: VideoRequest, unit: string) {
    // Only WX uses the unit of the request; other hosts have one video unit for all requests.
    this.api.createRewardedVideoAd(isWX() ? unit : settings.videoUnit, {
      // Asked after loading, when the request may already have ended.
      isWanted: () => video.isOpen,
      onPlay: () => video.started(),
      onClose: (result) => ((result?.isEnded ?? true) ? video.watched() : video.closed()),
      onError: (error) => video.failed({ error: JSON.stringify(error) }),
    });
  }

  showBanner() {
    // An unearned banner is simply not shown; one that is already visible is left as it is.
    if (!isBannerEarned(LoginData.envConf.bannerScore)) return;
    // A hidden banner is shown again instead of being created anew. The result can be null, and
    // the next call then tries again.
    this.bannerAd ??= this.createBanner();
    this.bannerAd?.show();
  }

  /** Hides the banner, and destroys it if it is old. */
  destroyBanner() {
    // At exactly 120000 ms the banner is still only hidden; one millisecond later it is replaced.
    if (clock.now - Global.bannerAdTime <= bannerLife) {
      this.bannerAd?.hide();
      return;
    }
    this.bannerAd?.destroy();
    // The replacement is created ahead of time and waits for `showBanner`. During the guide none
    // is made, and the null lets `showBanner` create one later.
    this.bannerAd = DataProxy.isGuide() ? null : this.createBanner();
  }

  /** Centres it at the lower edge once the host reports its size. */
  private createBanner(): HostBanner | null {
    const { screenWidth, screenHeight } = Global.WxSystemInfo;
    // A provisional place: the real height is unknown until the host reports it.
    const style = { left: 0, top: screenHeight - 100, width: 300 };
    const banner = this.api.createBannerAd({ adUnitId: settings.bannerUnit, style });
    // Restarts the age that `destroyBanner` checks, even if the host returned no banner.
    Global.bannerAdTime = clock.now;
    // On a screen of 375 by 667, a real size of 300 by 80 gives left 37.5 and top 587.
    banner?.onResize(() => {
      banner.style.left = (screenWidth - banner.style.realWidth) / 2;
      banner.style.top = screenHeight - banner.style.realHeight;
    });
    banner?.onError(() => {});
    return banner;
  }

  showInter() {
    // A null result is not kept as final: the next call asks the host again.
    this.interstitialAd ??= this.api.createInterstitialAd(settings.interstitialUnit);
    // Failures are ignored: an advert is not always available.
    this.interstitialAd?.show().catch(() => {});
  }
}
