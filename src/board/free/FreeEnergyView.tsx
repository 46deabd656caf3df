import { Const } from "#core/data/Const.ts";
import type { VideoRewardType } from "#core/data/chances.ts";
import { claim } from "#core/data/claim.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { VideoButton } from "#core/kit/buttons/VideoButton.tsx";
import { colours, Dialog, Name, Rays } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import { FreeType } from "../offers.ts";

const titles = { energy: "ui_dice72", gold: "ui_video19", wood: "ui_video20" };

declare module "#core/feature.ts" {
  interface Views {
    FreeEnergyView: FreeType;
  }
}

/** Gives energy, gold or wood to who is short of it, for an advert or a share. */
export class FreeEnergyView extends BaseView<"FreeEnergyView"> {
  private title!: Label;
  private icon!: Sprite;
  private amount!: Label;
  /** Whoever has tried to get it has not declined. */
  private hasTried = false;
  private isGiven = false;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} onClose={() => this.close()}>
        <Node size={[420, 250]}>
          <Rays side={330} />
          <Sprite ref={(icon) => (this.icon = icon)} fit={[190, 170]} />
        </Node>
        <Name ref={(label) => (this.amount = label)} fontSize={52} color={colours.greenEdge} align="center" />
        <VideoButton
          name="BtnVideo"
          text="ui_shop51"
          colour="green"
          size={[260, 96]}
          unit={Const.adUnitId15}
          share="FreeEnergyOrGoldShare"
          tag={ServerMsg.video_add_rewards}
          mayWatch={() => (this.hasTried = true)}
          onReward={(earnedBy) => this.gotReward(earnedBy)}
        />
      </Dialog>
    );
  }

  private get kind() {
    return FreeType[this.data] as keyof typeof FreeType;
  }

  override onOpen() {
    const { kind } = this;
    const { videoEnergyVal, videoNew } = LoginData;
    this.hasTried = false;
    this.isGiven = false;
    this.title.text = titles[kind];
    this.icon.src = getRewardObj(kind).icon;
    this.amount.string = `+${kind === "energy" ? videoEnergyVal : formatNum(videoNew[kind])}`;
  }

  override onClose() {
    services.destroyBanner?.();
    if (this.isGiven) return;
    services.showInter?.();
    if (this.data !== FreeType.energy) Global.freeGoldAndWood++;
    if (!this.hasTried) DataProxy.vipCloseAdCallback();
  }

  private gotReward(earnedBy: VideoRewardType) {
    this.hasTried = true;
    const { kind } = this;
    claim(
      ServerMsg.video_add_rewards,
      { type: kind, rewardType: earnedBy },
      {
        quiet: true,
        onReply: () => {
          this.isGiven = true;
          if (this.data !== FreeType.energy) Global.freeGoldAndWood = 0;
          this.close();
        },
        onShown: () => DataProxy.showInvite(earnedBy),
      },
    );
  }
}
