/*
 * Draws a tab page with a purchase row above a scrolling list of prestige steps. render builds the
 * frame, while fill redraws the purchase row and hands new rows to the list when the record brings
 * a reply. The record is exported so that the surrounding window can have it read again; a
 * purchase does the same through its onReply.
 */
import { served, show } from "#core/data/served.ts";
import { colours, Name, PayButton, RewardRow } from "#core/kit/index.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Node, RichText } from "#engine";
import { getPaidId, isCanPay, PaidGiftType } from "../model/PaidProxy.ts";
import { PaidPrestigeGiftItem, type StepRow } from "./PaidPrestigeGiftItem.tsx";
import type { PrestigeGiftReply } from "./wire.ts";

export const prestigeGift = served(ServerMsg.paid_prestige_gift_show, {});

/** Rewards for steps of prestige: normal ones for everybody, and luxury ones for buyers of the gift. */
export class PaidPrestigeGift extends TabPage {
  override readonly record = prestigeGift;
  private list!: BaseList<StepRow>;
  /**
   * Held as a field because fill swaps its children while the frame and the list around it stay.
   */
  private top = <Node y={290} />;

  override render() {
    return (
      <Node size={[620, 820]}>
        <RichText name="TopDesc" text="ui_shop83" fontSize={28} color={colours.text} y={385} />
        {this.top}
        <Name text="ui_shop85" fontSize={28} x={-240} y={196} />
        <Name text="ui_shop87" fontSize={28} x={-90} y={196} />
        <Name text="ui_shop86" fontSize={28} x={150} y={196} />
        <BaseList
          name="RewardList"
          ref={(list) => (this.list = list as BaseList<StepRow>)}
          item={PaidPrestigeGiftItem}
          layoutType="vertical"
          size={[620, 580]}
          y={-120}
        />
      </Node>
    );
  }

  override onLoad() {
    show(this, prestigeGift, (reply) => this.fill(reply));
  }

  private fill({ list, gotRewards, money }: PrestigeGiftReply) {
    const isLocked = isCanPay(PaidGiftType.Prestige);
    const options = { owner: this, onReply: () => prestigeGift.read() };
    this.top.removeChildren();
    this.top.add(<Name text="ui_shop127" fontSize={28} x={-190} />);
    this.top.add(<RewardRow name="PayGotDiamond" rewards={gotRewards} x={-20} />);
    this.top.add(
      isLocked ? (
        <PayButton
          name="BtnBuy"
          orderId={getPaidId(PaidGiftType.Prestige)}
          price={money}
          options={options}
          size={[210, 88]}
          x={180}
        />
      ) : (
        <Name name="IsPayLabel" text="ui_shop84" color={colours.stamp} x={180} />
      ),
    );
    // A row learns the threshold of the following step here, as its item sees no other rows. With
    // steps 100 and 200, the first gets next 200 and the last gets undefined.
    this.list.setDataProvider(list.map((step, index) => ({ ...step, next: list[index + 1]?.prestige })));
    // Goes to the first step with something unclaimed, whether reached or not; luxury rewards
    // count only once the gift is bought. If everything is claimed, findIndex gives -1 and
    // Math.max turns it into the top row.
    this.list.scrollToIndex(
      Math.max(
        0,
        list.findIndex(({ got, gotEx }) => !got || (!isLocked && !gotEx)),
      ),
      0.2,
    );
  }
}
