import { platform as port } from "#core/platform.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { isPVQ, isTW } from "#core/utils/channel.ts";
import type { Adverts } from "../adverts/AdManager.ts";
import { isBannerEarned } from "../adverts/isBannerEarned.ts";
import type { VideoRequest } from "../adverts/VideoRequest.ts";
import { front } from "../front.ts";
import type { MediatedVideo } from "./MediatedVideo.ts";
import { callAndroid, callIos, shell } from "./shell.ts";

/** Adverts of the native shells; results arrive at `NativeToJs` and the other callback objects. */
export class ShellAdverts implements Adverts {
  constructor(private mediated: MediatedVideo | null) {}

  playVideo(video: VideoRequest) {
    // The shells show their own message when they have no advert.
    video.quiet = true;
    port.logEvent("videoOpen", 1);
    const hasOwn = ["taptap", "zr", "pvq"].includes(Global.channel);
    if (hasOwn && shell.system === "iOS") {
      this.mediated?.play(video);
      return;
    }
    playsWhileCovered(video);
    if (isTW()) {
      callAndroid("AppActivity", "showAd");
      callIos("showAd:", "login");
    } else if (isPVQ()) callAndroid("TolvoManage", "showAd");
    else if (hasOwn) callAndroid("AppActivity", "showVideo", String(LoginData.uid));
  }

  showBanner() {
    const { bannerScore } = LoginData.envConf;
    if (isPVQ() && isBannerEarned(bannerScore)) callAndroid("TolvoManage", "showBannerAdTop");
    if (isTW() && isBannerEarned(bannerScore || "0")) callAndroid("AppActivity", "showBannerAd");
  }

  destroyBanner() {
    if (isTW()) callAndroid("AppActivity", "hideBanner");
  }
}

/**
 * The shells do not report an advert's start, so going to the background counts as one. It may also be another app, for
 * which no result follows.
 */
function playsWhileCovered(video: VideoRequest) {
  const covered = () => video.started();
  const uncovered = () => video.stopped();
  front.left.on(covered);
  front.returned.on(uncovered);
  video.ended.on(() => {
    front.left.off(covered);
    front.returned.off(uncovered);
  });
}
