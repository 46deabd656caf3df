/*
 * Shows one dialog for three kinds of reward, chosen by the numeric FreeType it was opened with.
 * Opening fills in the form and gives the advert button its terms. Once an advert or a share has
 * earned the reward, the claim is sent, and its reply settles the reward, stores the new counts
 * and closes the view. The earned rewards live at module level, so their state carries over from
 * one opening to the next.
 */
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { claim } from "#core/flows/claim.ts";
import { AdvertOffer } from "#core/kit/buttons/AdvertOffer.tsx";
import { colours, Dialog, Name, Rays } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import { FreeType } from "./feature.ts";

const forms = {
  energy: { title: "ui_dice72", picture: "image/video/video_img5" },
  gold: { title: "ui_video19", picture: "image/video/video_img8" },
  wood: { title: "ui_video20", picture: "image/video/video_img9" },
} as const;

declare module "#core/feature.ts" {
  interface Views {
    FreeEnergyView: FreeType;
  }
}

/** They outlive the view. Gold and wood share one count. */
const energyVideo = new EarnedReward(() => -LoginData.dailyRemain.energyByVideo);
/**
 * The remaining count is negated, so the figure rises as chances are used up: 3 left gives -3, and
 * 2 left gives -2.
 */
const goodsVideo = new EarnedReward(() => -LoginData.videoNew.remain);

/** Gives energy, gold or wood to a player who is short of it, for an advert or a share. */
export class FreeEnergyView extends BaseView<"FreeEnergyView"> {
  private title!: Label;
  private picture!: Sprite;
  private amount!: Label;
  private advert!: AdvertOffer;

  override render() {
    return (
      <Dialog
        titleRef={(title) => (this.title = title)}
        closeSound={SoundType.normal_btn}
        onClose={() => this.onClickBtnClose()}
      >
        <Node size={[420, 280]}>
          <Rays side={380} />
          <Sprite name="videoBg" ref={(picture) => (this.picture = picture)} fit={[320, 260]} />
        </Node>
        <Name
          name="cntLabel"
          ref={(label) => (this.amount = label)}
          fontSize={56}
          color={colours.greenEdge}
          align="center"
        />
        <AdvertOffer ref={(advert) => (this.advert = advert)} hasVipButton />
      </Dialog>
    );
  }

  private get kind() {
    // A numeric enum also maps back from number to name: data 2 gives "gold". The name then serves
    // as the key of the forms and as the type sent to the server.
    return FreeType[this.data] as keyof typeof FreeType;
  }

  private get reward() {
    return this.kind === "energy" ? energyVideo : goodsVideo;
  }

  override onOpen() {
    const { kind, reward } = this;
    // A reply that was lost at an earlier opening does not end this one.
    if (!reward.by) reward.done();
    this.title.text = forms[kind].title;
    this.picture.src = forms[kind].picture;
    if (kind === "energy") tgaLog("freeDice", { freeDice_trigger: 1 });
    this.advert.offer({
      text: "ui_shop51",
      unit: Const.adUnitId15,
      share: "FreeEnergyOrGoldShare",
      origin: "FreeEnergyOrGoldShareL",
      tag: `${ServerMsg.video_add_rewards}/${kind}`,
      earned: reward,
      onReward: (earnedBy) => this.gotReward(earnedBy),
    });
  }

  override draw() {
    // A claim whose reply was lost ends this opening, and the amount is not written.
    if (this.reward.isReplyLost) return this.close();
    const { kind } = this;
    const { videoEnergyVal, videoNew } = LoginData;
    this.amount.string = `+${kind === "energy" ? videoEnergyVal : formatNum(videoNew[kind])}`;
  }

  override onClose() {
    services.destroyBanner?.();
  }

  private onClickBtnClose() {
    this.close();
    // Only gold and wood count refusals. Their offers stop at 2 in a row, and a successful claim
    // of either sets the count back to 0.
    if (this.kind !== "energy") Global.freeGoldAndWood++;
    this.advert.decline();
  }

  /**
   * Claims what the advert or the share has earned. Only a reply settles the reward and closes the
   * view here; a failure just passes its code on to the reward, whose isReplyLost is what draw
   * looks at.
   */
  private gotReward(earnedBy: VideoRewardType) {
    const { kind } = this;
    claim(
      ServerMsg.video_add_rewards,
      { type: kind, rewardType: earnedBy },
      {
        quiet: true,
        onReply: ({ videoNew }) => {
          this.reward.done();
          LoginData.videoNew = videoNew;
          if (kind !== "energy") Global.freeGoldAndWood = 0;
          this.close();
        },
        onShown: () => services.showInvite?.(earnedBy),
        onFail: (code) => this.reward.failed(code),
      },
    );
  }
}
