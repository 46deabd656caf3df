import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import type { PlayerRecord, VideoOffer } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { AdvertOffer } from "#core/kit/buttons/AdvertOffer.tsx";
import { Dialog } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Layout, Node, Sprite, tween, use } from "#engine";
import { takeBoosts } from "../boosts/takeBoosts.ts";
import { islandData } from "../model/IslandProxy.ts";
import { welcomeVisitors } from "./arrivals.ts";
import { OfferTerms } from "./OfferTerms.tsx";
import { VideoIdType, videoIdOf } from "./VideoIdType.ts";

const reward = new EarnedReward(() => LoginData.video.rewardCnt);

/** An offer for the island: a buff, visitors, gold or the end of the night, for a video or a share. */
export class VideoView extends BaseView {
  override readonly hasBanner = true;
  private title!: Label;
  private picture!: Sprite;
  private terms = <Layout type="column" align="center" width={540} />;
  private advert!: AdvertOffer;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} spacing={24} onClose={() => this.closeBtnClick()}>
        <Node size={[540, 300]} components={[use(MenuCover, {})]}>
          <Sprite src="image/video/stage" y={-2} />
          <Sprite ref={(picture) => (this.picture = picture)} fit={[300, 244]} y={-16} />
          <Curtain side={-1} />
          <Curtain side={1} />
          <Sprite src="image/video/valance" y={124} />
        </Node>
        {this.terms}
        <AdvertOffer ref={(advert) => (this.advert = advert)} hasVipButton />
      </Dialog>
    );
  }

  override readonly handlers = { [EventConst.RefreshVideoItem]: this.draw };

  override draw() {
    const offer = LoginData.video;
    const { type, videoName, rewardCnt } = offer;
    if (!type) return this.close();
    const id = videoIdOf(type);
    this.title.text = videoName;
    // Picture 5 belongs to the offer of free dice.
    this.picture.src = `image/video/video_img${id === VideoIdType.visitor2 ? VideoIdType.visitor1 : id}`;
    this.terms.removeChildren();
    this.terms.add(<OfferTerms offer={offer} />);
    this.advert.offer({
      name: "btnVideo",
      text: "ui_video16",
      isFree: !rewardCnt,
      share: "VideoViewShare",
      tag: `${ServerMsg.video_watch}/${type}`,
      earned: reward,
      // Of this offer: a newer one may arrive during the video.
      onReward: (earnedBy) => this.videoFunc(offer, earnedBy),
    });
  }

  override onEffectComplete() {
    // The reply to the first claim may have been lost, and with it the end of the step.
    const ask = LoginData.video.rewardCnt ? services.nextGuide : services.showGuide;
    ask?.(GuideEventType.GuideVideo, 2, refreshEntries);
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.continueVideoGate);
  }

  private closeBtnClick() {
    this.close();
    this.advert.decline();
  }

  private videoFunc({ type }: VideoOffer, rewardType: VideoRewardType) {
    const id = videoIdOf(type);
    let nightTime: number | undefined;
    claim(
      ServerMsg.video_watch,
      { islandId: islandData.islandIdx, type, rewardType },
      {
        onReply: (reply) => {
          reward.done();
          // By the time the reward is closed, a return from the advert may have read that it is day.
          if (!DataProxy.isDay()) nightTime = LoginData.dayNight.now;
          takeBoosts(reply);
          EventCenter.dispatchEvent(EventConst.hideVideoGate);
          welcomeVisitors(reply.visitorInfo);
          LoginData.video = reply.video;
          this.close();
          // Who closed the view before has not seen the step again.
          services.nextGuide?.(GuideEventType.GuideVideo, 2, refreshEntries);
          if (id === VideoIdType.serverTime || id === VideoIdType.output) openView(ViewType.SpineVideoVisitor, id);
        },
        onShown: ({ dayNight }) => {
          if (dayNight && nightTime !== undefined) skipNight(dayNight, nightTime);
          services.showInvite?.(rewardType);
        },
        onFail: (code) => reward.failed(code),
      },
    );
  }
}

function skipNight(dayNight: PlayerRecord["dayNight"], from: number) {
  Global.lastDayNightTime = from;
  LoginData.dayNight = dayNight;
  DataProxy.dealDayNightTime();
  EventCenter.dispatchEvent(EventConst.RefreshIslandLight);
}

/** One half of the curtain, which is drawn aside as the view opens. */
function Curtain({ side }: { side: 1 | -1 }) {
  const curtain = <Sprite src="image/video/curtain" anchor={[0, 0.5]} x={270 * side} scaleX={-side} />;
  tween(curtain)
    .delay(0.2)
    .to(0.5, { scaleX: -side * 0.26 }, "quadInOut")
    .start();
  return curtain;
}
