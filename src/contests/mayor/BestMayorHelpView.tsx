/*
 * Offers videos that unlock special rewards and shows how long the season still runs. The time is
 * not counted here: the first value comes with the view's data and later ones by
 * UPDATE_REMAIN_TIME from the main pass view. A watched video is reported to the server, and its
 * reply is merged into the shared season record before the text and button are redrawn and
 * WATCH_VIDEO is dispatched.
 */
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Field, Line, Rays, VideoButton } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime, formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Button, type Label, Node, RichText, Skeleton } from "#engine";
import { BestMayorProxy, mayorPass } from "./BestMayorProxy.ts";
import { needsVideos, unlockText } from "./levels.ts";
import type { VideoProgress } from "./wire.ts";

interface SeasonTime {
  month: number;
  /** In seconds. */
  remainTime: number;
}

declare module "#core/feature.ts" {
  interface Views {
    BestMayorHelpView: SeasonTime;
  }
  interface Events {
    UPDATE_REMAIN_TIME: SeasonTime;
    WATCH_VIDEO: undefined;
  }
}

/**
 * One value in three roles: the request that reports a video, the tag on the button and the type
 * in the failure log.
 */
const path = ServerMsg.battle_passs_video;
/**
 * Lives outside the view and so outlasts it. The count is read through a function, which gives the
 * record's current value, or 0 before there is one.
 */
const helpVideo = new EarnedReward(() => mayorPass.value?.video ?? 0);

/** Videos unlock the special rewards, range by range. */
export class BestMayorHelpView extends BaseView<"BestMayorHelpView"> {
  override readonly hasBanner = true;
  override readonly record = mayorPass;
  private desc!: RichText;
  private time!: Label;
  private watch!: Button;
  /**
   * Turned on by tick and not turned off again, so an instance that has seen the season end
   * refuses videos until it is opened anew.
   */
  private isSeasonOver = false;

  override readonly handlers = { UPDATE_REMAIN_TIME: this.tick };

  override render() {
    return (
      <Dialog title="ui_battle_pass15" spacing={22} closeSound="normal_btn" onClose={() => this.close()}>
        <Node size={[400, 210]}>
          <Rays side={330} />
          <Skeleton src="spine/bestMayor/gift" animation="idle" />
        </Node>
        <Field>
          <RichText
            name="Desc"
            ref={(text) => (this.desc = text)}
            fontSize={32}
            color={colours.text}
            align="center"
            isOnLight
          />
          <Line name="Time" ref={(label) => (this.time = label)} align="center" />
        </Field>
        <VideoButton
          name="BtnWatch"
          text="ui_battle_pass17"
          size={[260, 96]}
          tag={path}
          isQuiet
          ref={(button) => (this.watch = button)}
          mayWatch={() => this.mayWatch()}
          earned={helpVideo}
          onReward={(rewardType) => this.countVideo(rewardType)}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // The opening value uses formatTimeUnit; from the first tick on, formatTime takes over.
    this.showTime(this.data.remainTime, formatTimeUnit);
  }

  override draw() {
    const season = BestMayorProxy.getData();
    this.desc.string = unlockText(season);
    // The button goes away once no more videos are needed, which can happen while the dialog is
    // open because countVideo calls draw.
    this.watch.node.active = needsVideos(season);
  }

  override onClose() {
    // The main view then replays the levels whose special rewards have been unlocked.
    EventCenter.dispatchEvent(EventConst.RefreshPaidPrivilegeData, undefined);
  }

  private tick({ remainTime }: SeasonTime) {
    if (remainTime <= 0) this.isSeasonOver = true;
    this.showTime(remainTime, formatTime);
  }

  /**
   * Takes seconds, but the formatters want milliseconds: 90 becomes 90000. At 0 or below the text
   * for an ended season replaces the countdown.
   */
  private showTime(seconds: number, format: (ms: number) => string) {
    this.time.string =
      seconds > 0 ? i18n.t("ui_battle_pass6", { 1: format(seconds * 1000) }) : i18n.t("ui_battle_pass18");
  }

  /**
   * Asked by the button before a video starts. The refusal explains itself with a toast, so the
   * caller needs nothing but the boolean.
   */
  private mayWatch() {
    if (this.isSeasonOver) TipDefeat.show(i18n.t("ui_battle_pass24"));
    return !this.isSeasonOver;
  }

  private countVideo(rewardType: VideoRewardType) {
    const onReply = ({ video, remainVideo, videoMin, videoMax }: VideoProgress) => {
      helpVideo.done();
      // Changes the record in place and before draw, which reads its text and button state from
      // that same object. Fields outside these four, such as the levels and tasks, stay as they
      // were.
      Object.assign(BestMayorProxy.getData(), { video, remainVideo, videoMin, videoMax });
      // The player may have closed the dialog while the request was under way. The record and the
      // event below still matter then, but there is nothing left to draw.
      if (this.isValid) this.draw();
      EventCenter.dispatchEvent("WATCH_VIDEO");
    };
    const onFail = (code: number) => tgaLog("video", { video_type: path, video_status: code });
    submit(path, { rewardType }, { onReply, onFail });
  }
}
