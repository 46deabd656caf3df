/*
 * Shows the time left until the event begins and offers a video that shortens it. Drawing copies
 * the remaining time from ParkingProxy into a deadline of the view's own, which feeds both the
 * label and the check before a video. After a video the server's reply replaces the shared
 * activity data, and the dialog then closes or draws the new wait.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Field, TimeLabel, VideoButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatClock, timeOr } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock, RichText, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import type { ParkingActivity } from "../wire.ts";

/** Shortens the wait for the event by a video. */
export class ParkingUpSpeedView extends BaseView {
  /** Counts by itself, since the entrance that announces each second stands only on the first island. */
  private wait = new Deadline({ owner: this });
  /** Each brings the event forward by whole hours. */
  private speedUps = new EarnedReward(() => -Math.round((clock.now / 1000 + this.wait.left) / 3600));

  override render() {
    return (
      <Dialog title="park2" onClose={() => this.close()}>
        <Field>
          <Sprite src="image/parking/image/street_festive">
            <Sprite src={ParkingProxy.getCarSprite(9)} y={-16} scale={1.2} />
          </Sprite>
          <TimeLabel
            name="Time"
            format={timeOr("park40", formatClock)}
            deadline={this.wait}
            font="Title"
            fontSize={48}
            color={colours.text}
          />
          <RichText text="park4" values={{ 1: "6" }} fontSize={30} color={colours.text} isOnLight />
        </Field>
        <VideoButton
          name="BtnVideo"
          text="park3"
          size={[260, 96]}
          tag={ServerMsg.park_speed_up_start}
          mayWatch={() => this.mayWatch()}
          earned={this.speedUps}
          onReward={(rewardType) => this.speedUp(rewardType)}
        />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = { BEGIN_REMIND_UPDATE: this.draw };

  override draw() {
    // Without activity data the wait is zero, and mayWatch then refuses.
    this.wait.set(ParkingProxy.activityData?.beginRemain ?? 0);
  }

  private mayWatch() {
    if (this.wait.left <= 0) TipDefeat.show(i18n.t("park40"));
    return this.wait.left > 0;
  }

  private speedUp(rewardType: VideoRewardType) {
    const onReply = (reply: ParkingActivity) => {
      // Read before the reply becomes shared state and the listeners run. The small margin lets a
      // remainder such as 0.005 count as begun.
      const isOpen = reply.beginRemain < 0.01;
      this.speedUps.done();
      ParkingProxy.activityData = reply;
      EventCenter.dispatchEvent("SPEED_UP_START");
      // The shared data and the event above are due even if the dialog has gone in the meantime;
      // what follows touches the view itself.
      if (!this.isValid) return;
      if (isOpen) this.close();
      else this.draw();
    };
    submit(ServerMsg.park_speed_up_start, { rewardType }, { onReply });
  }
}
