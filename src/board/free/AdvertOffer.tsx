import type { VideoRewardType } from "#core/data/chances.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { Follow, VideoButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Node, use } from "#engine";

type Terms = Pick<Parameters<typeof VideoButton>[0], "text" | "unit" | "share" | "origin" | "tag"> & {
  onReward: (earnedBy: VideoRewardType) => void;
};

/** The button of a reward for an advert or a share, with the hints about the paid cards. */
export class AdvertOffer extends Component {
  /** How far below the button the hint stands that the dialog has no room for. */
  tipDrop = 130;
  private vipNode!: Node;
  /** A player who has pressed the button has not refused the advert. */
  private hasTried = false;

  override render() {
    const vipNode = (
      <Node name="vipNode" ref={(node) => (this.vipNode = node)}>
        <Hosted item="PaidVipTipBuy" />
      </Node>
    );
    const run = () => {
      vipNode.active = Boolean(LoginData.paid?.switch) && !DataProxy.isVip();
    };
    const follow = use(Follow, { events: [EventConst.RefreshVip, EventConst.RefreshVideoCard], run });
    return (
      <Node size={[280, 96]} components={[follow]}>
        <Hosted item="PaidVipTipDouble" x={200} y={20} />
        {vipNode}
      </Node>
    );
  }

  offer(terms: Terms) {
    this.vipNode.y = -this.tipDrop - this.node.height / 2;
    const onPress = () => (this.hasTried = true);
    this.node.add(<VideoButton name="BtnVideo" colour="green" size={[280, 96]} {...terms} onPress={onPress} />, 0);
  }

  /** To be called when the player closes the offer without its reward. */
  decline() {
    services.showInter?.();
    if (!this.hasTried) DataProxy.vipCloseAdCallback();
  }
}
