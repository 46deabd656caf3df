import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { HudButton } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Sprite, tween } from "#engine";
import { videoIdOf } from "./VideoIdType.ts";

/** The step of the guide that leads from here into the offer. */
const wayStep = 1;

/** The current video offer on the main screen. Its ring empties while the offer lasts; the first one waits. */
export class VideoGateItem extends Component {
  private readonly handlers = {
    [EventConst.hideVideoGate]: this.hideGate,
    [EventConst.continueVideoGate]: () => (this.isPaused = false),
  };
  private ring!: Sprite;
  private icon!: Sprite;
  private shownSeconds = 0;
  private isPaused = false;

  override render() {
    const gate = <HudButton icon="" text="ui_video45" onClick={() => this.onBtnClick()} />;
    const ring = { src: "image/kit/ring", color: 0x66cf4f, fillType: "radial", y: 12 } as const;
    gate.add(<Sprite name="Ring" ref={(sprite) => (this.ring = sprite)} {...ring} size={[104, 104]} />, 1);
    this.icon = gate.find("Icon")!.getComponent(Sprite)!;
    tween(this.icon.node).to(0.5, { angle: 8 }, "sineInOut").to(0.5, { angle: -8 }, "sineInOut").repeat().start();
    return gate;
  }

  /** It also listens while the offer's view hides the main screen. */
  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  override onEnable() {
    const { type, rewardCnt } = LoginData.video;
    this.isPaused = false;
    this.showIcon();
    // Who has seen the offer and left it, or could not claim it, would be led back without end.
    const hasSeenIt = services.isGuideEnd?.(GuideEventType.GuideVideo, wayStep);
    if (type && !rewardCnt && !hasSeenIt) this.schedule(this.scheduleGuide, 0.03);
  }

  override onDisable() {
    this.unschedule(this.scheduleGuide);
  }

  /** Starts on a new offer. */
  startVideoTime() {
    this.shownSeconds = 0;
    this.ring.fillRange = 1;
    this.showIcon();
  }

  private showIcon() {
    const { type } = LoginData.video;
    if (type) this.icon.src = `image/video/merge/main_video${videoIdOf(type)}`;
  }

  override update(seconds: number) {
    const { type, rewardCnt, showTime } = LoginData.video;
    if (!type) return this.hideGate();
    // Nobody sees it under the dice board.
    if (this.isPaused || !Global.islandActive || !rewardCnt) return;
    this.shownSeconds += seconds;
    if (this.shownSeconds >= showTime) this.hideGate();
    else this.ring.fillRange = 1 - this.shownSeconds / showTime;
  }

  private hideGate() {
    this.node.active = false;
  }

  private scheduleGuide = () => {
    const isBusy = isWelcoming() || Global.isMenuHide || Global.isUnlockWait || DataProxy.isGuide();
    if (isBusy || !UIView._ins.isHideAllView()) return;
    this.unschedule(this.scheduleGuide);
    UIView._ins.closeAllView();
    services.setGuideStep?.(GuideEventType.GuideVideo, 0);
    services.showGuide?.(GuideEventType.GuideVideo, 0);
  };

  private onBtnClick() {
    this.isPaused = true;
    tgaLog("videoEvent", { videoEvent_click: String(LoginData.video.id) });
    openView(ViewType.VideoView);
  }
}
