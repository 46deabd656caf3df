import { Component, Layout, Node, use } from "#engine";
import { VideoRewardType } from "../../data/earned.ts";
import { isVip } from "../../data/queries.ts";
import { services } from "../../plugins.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { openView } from "../../view/openView.ts";
import { Follow } from "../panels/Follow.ts";
import { Hosted } from "../panels/Hosted.ts";
import { TextButton } from "./TextButton.tsx";
import { VideoButton } from "./VideoButton.tsx";

type Terms = Omit<Parameters<typeof VideoButton>[0], "onPress"> & {
  /** The reward needs no advert this time. */
  isFree?: boolean;
};

/** The button of a reward for an advert or a share, with the hints about the paid cards. */
export class AdvertOffer extends Component {
  /** Shows a player without VIP the button that opens the cards' banner. */
  hasVipButton = false;
  private buttons!: Node;
  private button?: Node;
  /** A player who has pressed the button has not refused the advert. */
  private hasTried = false;

  override render() {
    const vipNode = (
      <TextButton
        name="vipNode"
        text="ui_shop39"
        icon="image/kit/pass_crown"
        colour="yellow"
        isSmall
        size={[150, 68]}
        onClick={() => openView(ViewType.PaidVipBroadView)}
      />
    );
    const lifeCard = <Hosted item="PaidVipTipBuy" size={[540, 64]} />;
    const run = () => {
      lifeCard.active = services.canBuyLifeVip?.() ?? false;
      vipNode.active = this.hasVipButton && Boolean(LoginData.paid?.switch) && !isVip();
    };
    const follow = use(Follow, { events: [EventConst.RefreshVip, EventConst.RefreshVideoCard], run });
    return (
      <Layout type="column" align="center" spacing={16} width={600} components={[follow]}>
        <Node size={[600, 96]}>
          <Layout ref={({ node }) => (this.buttons = node)} type="row" align="center" spacing={18} height={96}>
            {vipNode}
          </Layout>
          <Hosted item="PaidVipTipDouble" x={200} y={20} />
        </Node>
        {lifeCard}
      </Layout>
    );
  }

  offer({ isFree, name = "BtnVideo", ...terms }: Terms) {
    const onPress = () => (this.hasTried = true);
    const takeFree = () => {
      onPress();
      terms.onReward(VideoRewardType.NONE);
    };
    this.button?.destroy();
    this.button = isFree ? (
      <TextButton name={name} text={terms.text} size={[280, 96]} onClick={takeFree} />
    ) : (
      <VideoButton name={name} size={[280, 96]} {...terms} onPress={onPress} />
    );
    this.buttons.add(this.button, 0);
  }

  /** To be called when the player closes the offer without its reward. */
  decline() {
    services.showInter?.();
    if (!this.hasTried) services.vipCloseAdCallback?.();
  }
}
