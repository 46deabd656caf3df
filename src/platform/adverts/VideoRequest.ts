import { VideoRewardType } from "#core/data/earned.ts";
import { type ClientErrorReport, errorLogNew } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock, Signal } from "#engine";

export type VideoSuccess = (earnedBy: VideoRewardType) => void;

/** The failure codes that analytics expects. */
const noAdvert = 2;
const leftEarly = 3;

const longestWait = 10_000;

/**
 * One request for a rewarded video. The game is covered until the advert plays. The first result counts and later ones
 * are ignored, with one exception: an advert that is watched after the time-out still earns its reward.
 */
export class VideoRequest {
  isOpen = true;
  readonly ended = new Signal();
  private timeout: number | null = null;
  private isCovering = true;
  private hasTimedOut = false;

  constructor(
    private onSuccess: VideoSuccess,
    private onFail: ((code: number) => void) | undefined,
    /** Shows no toast when there is no advert. */
    public quiet: boolean,
  ) {
    UIView._ins.showLoading(i18n.t("ui_main37"));
    this.wait();
  }

  /** Whether a success would still count. Native shells may start late, and do not always report the start. */
  get canSucceed() {
    return this.isOpen || this.hasTimedOut;
  }

  /** The advert has started: the time-out no longer applies. */
  started() {
    if (!this.isOpen) return;
    this.uncover();
    SoundManager._ins.setIsMute(true, this);
  }

  /** Playback has stopped: a result must follow soon. */
  stopped() {
    SoundManager._ins.setIsMute(false, this);
    clock.cancel(this.timeout);
    // The clock's next step includes the time spent in the background, so the time-out starts after it.
    this.timeout = clock.after(0, () => this.wait());
  }

  watched() {
    const { canSucceed } = this;
    this.end();
    if (canSucceed) this.onSuccess(VideoRewardType.VIDEO);
  }

  /** The player has left the advert before its end. */
  closed() {
    if (!this.end()) return;
    this.refuse(leftEarly, "mergeDes162");
    services.vipCloseAdCallback?.();
  }

  failed(report?: ClientErrorReport) {
    if (!this.end()) return;
    if (report) errorLogNew({ type: "视频错误", ...report });
    this.refuse(noAdvert, this.quiet ? null : "ui_video22");
  }

  /** A new request replaces this one. */
  giveUp() {
    if (this.end()) this.refuse(noAdvert, null);
  }

  private wait() {
    this.timeout = clock.after(longestWait, () => {
      if (!this.isOpen) return;
      this.end();
      this.hasTimedOut = true;
      this.refuse(noAdvert, "tips17");
    });
  }

  private end(): boolean {
    const wasOpen = this.isOpen;
    this.isOpen = false;
    this.hasTimedOut = false;
    this.uncover();
    SoundManager._ins.setIsMute(false, this);
    if (wasOpen) this.ended.emit();
    return wasOpen;
  }

  private uncover() {
    clock.cancel(this.timeout);
    if (this.isCovering) UIView._ins.hideLoading();
    this.isCovering = false;
  }

  private refuse(code: number, text: TextKey | null) {
    if (text) TipDefeat.show(i18n.t(text));
    this.onFail?.(code);
  }
}
