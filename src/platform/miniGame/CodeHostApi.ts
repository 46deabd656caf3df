import { errorLogNew } from "#core/net/logs.ts";
import { clock } from "#engine";
import { answer, type Told } from "../host/answer.ts";
import type { CodeHost } from "../host/MiniGameHost.ts";
import { HostApi, type VideoEvents } from "./HostApi.ts";

/** What "wx" and "tt" share: sign-in by code, permissions, and advert results as events. */
export abstract class CodeHostApi<Host extends CodeHost = CodeHost> extends HostApi<Host> {
  private lastLogTime = 0;
  /** Whether players who are not signed in to the host are asked to sign in. */
  protected isLoginForced = false;

  login(): Promise<{ code: string }> {
    return this.host.login(this.isLoginForced);
  }

  /** If the dialog cannot be shown, the game quits. */
  protected override modalFailed = () => this.exitMiniProgram();

  /** Reports script errors, at most one a second: an error in every frame would flood the log. */
  onError() {
    this.host.onError(({ message, stack }) => {
      if (clock.now - this.lastLogTime <= 1000) return;
      this.lastLogTime = clock.now;
      errorLogNew({ type: "前端报错", msg: message, error: stack });
    });
  }

  createRewardedVideoAd(unit: string, events: VideoEvents) {
    const video = this.host.createRewardedVideoAd(unit);
    // The next request for this unit gets the same object, so these listeners must be removed.
    const leave = () => {
      video.offClose(closed);
      video.offError(failed);
    };
    const closed = (result?: { isEnded: boolean }) => {
      leave();
      events.onClose(result);
    };
    const failed = (error: unknown) => {
      leave();
      events.onError(error);
    };
    video.onClose(closed);
    video.onError(failed);
    const shown = async () => {
      await video.load();
      if (!events.isWanted()) return leave();
      await video.show();
      events.onPlay();
    };
    answer(shown());
  }

  openSetting() {
    answer(this.host.openSetting());
  }

  /** Asks the player for a permission, such as "scope.userInfo". */
  authorize(scope: string, success?: Told<Record<string, string>>, fail?: Told) {
    answer(this.host.authorize(scope), success, fail);
  }

  clearCache() {
    answer(this.host.deleteFolder("gamecaches"));
  }
}
