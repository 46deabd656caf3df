/*
 * Shows the ways to get merge energy and claims them. The view's data holds two ways, a paid gift
 * and the VIP offer; draw hands each to a method that empties its container and fills it again.
 * Claims from both ways go through claimWay, whose reply refreshes the shared merge data,
 * announces the change and redraws the rows. The count of videos left and the earned video reward
 * are kept at module level, so they stay when the view closes.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import {
  colours,
  Dialog,
  Field,
  ItemRow,
  Line,
  Name,
  PayButton,
  PriceButton,
  RewardCell,
  TextButton,
  Tile,
  TimeCaption,
  VideoButton,
} from "#core/kit/index.ts";
import { RewardChip } from "#core/kit/rewards/RewardChip.tsx";
import type { Reply } from "#core/net/wire.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { advertPauseLeft, beginAdvertPause } from "#core/utils/advertPause.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatClock } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, Sprite } from "#engine";
import { isCanPay, PaidGiftType } from "#shop/model/PaidProxy.ts";
import { takeMergeDot } from "../model/announcements.ts";
import { refreshData } from "../model/mergeData.ts";
import type { EnergyWay } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    MergeEnergy: Reply<"/merge/show-energy">;
  }
}

/** As the latest reply tells. */
let videosLeft = 0;
/** It outlives the view. */
const watched = new EarnedReward(() => -videosLeft);

function gotoVip() {
  endFinger();
  DataProxy.gotoAimNew("privilege0_hand");
}

/** Says so when a way is used up for today. */
function isLeft({ remain }: EnergyWay) {
  if (remain < 1) TipDefeat.show(i18n.t("tips25"));
  return remain > 0;
}

const LeftToday = ({ remain }: { remain: number }) => <Line name="Left" text="ui_pets507" values={{ 1: remain }} />;

const WayRow = ({ way, action }: { way: EnergyWay; action: Node }) => (
  <ItemRow
    name={`Way${way.id}`}
    size={[560, 150]}
    tile={<Tile src="image/comIcon/comIcon_mergeEnergy" colour="blue" size={[120, 120]} />}
    action={action}
  >
    <Name string={`+${formatNum(way.mergeEnergy)}`} fontSize={42} />
    <LeftToday remain={way.remain} />
  </ItemRow>
);

/** The ways to more merge energy: free or for a video, for diamonds, and for money. */
export class MergeEnergy extends BaseView<"MergeEnergy"> {
  /**
   * Containers that render makes once. The show methods replace their children, so one part can be
   * redrawn without the rest.
   */
  private ways!: Node;
  private vipLine!: Node;
  private gift!: Node;
  private vipOffer!: Node;

  override readonly handlers = { [EventConst.RefreshPlayerDesc]: this.showVipLine };

  override render() {
    return (
      <Dialog title="mergeDes182" width={660} spacing={14} onClose={() => this.close()}>
        <Field width={600} ref={(ways) => (this.ways = ways)} />
        <Layout type="row" align="center" spacing={16} height={64} ref={({ node }) => (this.vipLine = node)} />
        <Node size={[600, 190]} ref={(gift) => (this.gift = gift)} />
        <Node size={[600, 150]} ref={(offer) => (this.vipOffer = offer)} />
      </Dialog>
    );
  }

  /**
   * The VIP line needs no call here, because showWays ends by drawing it.
   */
  override draw() {
    this.showVipOffer();
    this.showGift();
    this.showWays();
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.MergeRefreshAuto);
    endFinger();
  }

  private showVipOffer() {
    const { diamond, mergeEnergy } = this.data.vip;
    const action = <TextButton name="BtnVip" text="mergeDes180" colour="yellow" isSmall onClick={gotoVip} />;
    this.vipOffer.removeChildren();
    this.vipOffer.add(
      <ItemRow size={[600, 150]} action={action}>
        <Name text="mergeDes178" />
        <Layout type="row" align="center" spacing={12} height={44}>
          <Line text="mergeDes179" fontSize={22} />
          {diamond > 0 && <RewardChip type="diamond" cnt={diamond} />}
          <RewardChip type="mergeEnergy" cnt={mergeEnergy} />
        </Layout>
      </ItemRow>,
    );
  }

  private showGift() {
    const { orderId, price, remain, rewardsList } = this.data.mergeEnergyGift;
    const rewards = (
      <Layout type="row" align="center" spacing={8} size={[232, 117]}>
        {rewardsList.slice(0, 2).map(({ type, val }) => (
          <RewardCell data={{ type, cnt: val }} />
        ))}
      </Layout>
    );
    const buy = (
      <PayButton
        name="ePayBtn"
        isSmall
        orderId={orderId}
        price={price}
        onPress={endFinger}
        options={{
          owner: this,
          // The merge data is refreshed before the event goes out, because a listener such as the
          // upgrade view reads that data as soon as it is told. A reply without a gift keeps the
          // one already shown, and showGift then draws the new count and price.
          onReply: (reply) => {
            refreshData(reply);
            this.data.mergeEnergyGift = reply.mergeEnergyGift ?? this.data.mergeEnergyGift;
            EventCenter.dispatchEvent(EventConst.MergeRegreshData);
            this.showGift();
          },
        }}
      />
    );
    this.gift.removeChildren();
    this.gift.add(
      <ItemRow name="Gift" colour="orange" size={[600, 190]} tile={rewards} action={buy}>
        <Name text="mergeDes215" />
        <Line name="Left" text="ui_pets507" values={{ 1: remain }} fontSize={22} />
      </ItemRow>,
    );
  }

  /**
   * Expects at least two entries: the first is the free or video way, the second the one for
   * diamonds. It runs again after a claim and when the advert pause ends.
   */
  private showWays() {
    const [first, second] = this.data.list;
    // Set before the video button is made, so that the count behind the earned reward matches the
    // row on screen.
    videosLeft = first.remain;
    const buy = () => {
      endFinger();
      // The daily limit is tested first, so a way that is used up shows its own tip and the
      // diamond check is not reached.
      if (isLeft(second) && !lacksDiamonds(second.costNum)) this.claimWay(second, VideoRewardType.NONE);
    };
    this.ways.removeChildren();
    this.ways.add(<WayRow way={first} action={this.renderFirstButton(first)} />);
    this.ways.add(
      <WayRow
        way={second}
        action={<PriceButton name="BtnDiamond" data={{ type: "diamond", val: second.costNum }} onClick={buy} />}
      />,
    );
    this.showVipLine();
  }

  /**
   * Picks one of three controls for the first way: a free button, a countdown during the advert
   * pause, or the video button.
   */
  private renderFirstButton(way: EnergyWay) {
    if (way.costType === "free") {
      const take = () => {
        endFinger();
        this.claimWay(way, VideoRewardType.NONE);
      };
      return <TextButton name="BtnFree" text="mergeDes211" size={[180, 84]} dot onClick={take} />;
    }
    const pause = advertPauseLeft(Const.mergeAdTime);
    // A reward that is earned but still unclaimed keeps the video button in place during the
    // pause; otherwise the countdown would hide the means to claim it.
    if (pause > 0 && !watched.by) {
      return (
        <Sprite name="Pause" src="image/kit/btn_grey" size={[180, 84]}>
          <TimeCaption
            y={5}
            fontSize={28}
            outlineColor={colours.greyEdge}
            format={formatClock}
            left={pause}
            onEnd={() => this.showWays()}
          />
        </Sprite>
      );
    }
    const onReward = (earnedBy: VideoRewardType) => {
      // A share starts no pause, as no advert was shown. For a video the pause begins before the
      // claim, so that the redraw after the reply already finds it running and shows the
      // countdown.
      if (earnedBy !== VideoRewardType.SHARE) beginAdvertPause(Const.mergeAdTime);
      this.claimWay(way, earnedBy);
    };
    return (
      <VideoButton
        name="BtnVideo"
        text="mail14"
        tag={ServerMsg.merge_got_energy}
        share="MergeEnergyShare"
        mayWatch={() => isLeft(way)}
        onPress={endFinger}
        earned={watched}
        onReward={onReward}
      />
    );
  }

  /**
   * Runs from showWays and also on RefreshPlayerDesc, so the line and its button follow a change
   * in the player's VIP state while the view is open.
   */
  private showVipLine() {
    const isOnSale = isCanPay(PaidGiftType.VipAllLife);
    this.vipLine.removeChildren();
    this.vipLine.add(<Line name="VipLine" text={isOnSale ? "gold09" : "gold08"} color={colours.text} />);
    if (isOnSale)
      this.vipLine.add(
        <TextButton name="BtnGoBuy" text="mergeDes180" colour="yellow" isSmall size={[150, 64]} onClick={gotoVip} />,
      );
  }

  /**
   * The free and diamond ways pass NONE, and the truth tests below count on it being falsy: such a
   * claim must not settle or fail the earned video reward.
   */
  private claimWay({ id, costNum }: EnergyWay, rewardType: VideoRewardType) {
    claim(
      ServerMsg.merge_got_energy,
      { id, rewardType, price: costNum },
      {
        onReply: (reply) => {
          // Settled before the redraw below, since renderFirstButton reads watched to choose its
          // control.
          if (rewardType) watched.done();
          refreshData(reply);
          takeMergeDot(reply);
          EventCenter.dispatchEvent(EventConst.MergeRegreshData);
          this.data.list = reply.list;
          // The reply may come after the view has closed. The shared data, the dot and the event
          // are still dealt with, and just the redraw is skipped.
          if (this.isValid) this.showWays();
        },
        onFail: (code) => rewardType && watched.failed(code),
      },
    );
  }
}
