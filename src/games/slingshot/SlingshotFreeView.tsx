/*
 * Sells birds by two routes, a rewarded video and a diamond offer, and both end in the
 * SlingshotRefreshStone event. The video route runs from mayWatch through the VideoButton to
 * claimBirds, whose reply brings the shared record up to date before the event goes out. This
 * window handles that event itself by drawing its two labels again, so nothing is passed back to
 * it directly. The counts live in slingshot.SlingshotData, not in the view.
 */
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dialog, Field, ItemRow, Line, Name, Tile, VideoButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Node } from "#engine";
import { DiamondOffer } from "./DiamondOffer.tsx";
import { isResting, slingshot } from "./SlingshotProxy.ts";

/**
 * Read afresh at each call, because the record object is replaced as a whole. With a limit of 10
 * and 7 already taken it gives 3.
 */
const videosLeft = () => slingshot.SlingshotData.todayGotStoneLimit - slingshot.SlingshotData.todayGotStone;
const reloadBird = () => EventCenter.dispatchEvent(EventConst.SlingshotRefreshStone);

/** It outlives the window, which closes with the board. */
const birds = new EarnedReward(() => -videosLeft());

/**
 * The rest between rounds is tested first, so its text wins even when no videos are left. The
 * result is true only when there was nothing to refuse.
 */
function mayWatch() {
  const refusal = isResting() ? "slingshot23" : videosLeft() < 1 ? "slingshot32" : null;
  if (refusal) TipDefeat.show(i18n.t(refusal));
  return !refusal;
}

/** Birds for a video or for diamonds. */
export class SlingshotFreeView extends BaseView {
  override readonly handlers = { [EventConst.SlingshotRefreshStone]: this.draw };
  private birdsPerVideo!: Label;
  private timesLeft!: Label;

  override render() {
    const video = (
      <VideoButton
        name="BtnVideo"
        text="ui_shop51"
        tag={ServerMsg.slingshot_get_stone}
        mayWatch={mayWatch}
        earned={birds}
        onReward={(earnedBy) => this.claimBirds(earnedBy)}
      />
    );
    return (
      <Dialog title="slingshot8" spacing={20} onClose={() => this.hide()}>
        <Field>
          <Node size={[540, 158]}>
            <ItemRow tile={<Tile src="image/comIcon/comIcon_slingshotStone" />} action={video}>
              <Name text="slingshot7" />
              <Line ref={(label) => (this.birdsPerVideo = label)} fontSize={30} />
            </ItemRow>
            <Hosted item="PaidVipTipDouble" x={200} y={62} scale={0.8} />
          </Node>
          <DiamondOffer id={shopDiamondItemConfigs.slingshotStone} onBought={reloadBird} />
        </Field>
        <Line name="TimesLeft" ref={(label) => (this.timesLeft = label)} />
      </Dialog>
    );
  }

  /**
   * Runs again at every SlingshotRefreshStone while the window listens, so both labels follow a
   * claim or a purchase.
   */
  override draw() {
    this.birdsPerVideo.string = `x${slingshot.SlingshotData.todayGotStoneCnt}`;
    this.timesLeft.string = i18n.t("slingshot22") + videosLeft();
  }

  private claimBirds(rewardType: VideoRewardType) {
    claim(
      ServerMsg.slingshot_get_stone,
      { rewardType },
      {
        // Only these three counts are copied, so the island and the bags in the record stay as
        // they are. They must be in place before reloadBird, since the listeners read the record
        // and get no payload.
        onReply: ({ stone, todayGotStone, todayGotStoneLimit }) => {
          birds.done();
          Object.assign(slingshot.SlingshotData, { stone, todayGotStone, todayGotStoneLimit });
          reloadBird();
        },
      },
    );
  }
}
