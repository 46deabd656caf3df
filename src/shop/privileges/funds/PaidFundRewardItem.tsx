/*
 * Draws one rung of the prestige ladder and claims its reward. The look follows from the player's
 * prestige and the rung's got flag, and is rebuilt from nothing each time data is set. A claim's
 * reply first updates the paid record, and once the rewards have been shown it goes out as an
 * event, from which the fund's tab redraws the list.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { Bar, Name, pointsOut } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { firstReward } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { nodeIn } from "#core/view/hands.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Node, Sprite } from "#engine";
import { PaidRewardItem } from "../../store/PaidRewardItem.tsx";
import { popIn } from "../effects.ts";
import { takePaidReply } from "../records.ts";
import type { PrestigeFundData, PrestigeFundRow } from "../wire.ts";

/** A rung of the prestige fund. */
export class PaidFundRewardItem extends BaseItem<PrestigeFundRow> {
  override render() {
    return <Node size={[700, 150]} />;
  }

  /**
   * A rung that is reached or already claimed has a button, any other a progress bar. With 320
   * prestige, a rung at 300 has the button and one at 500 a bar reading "320 / 500". Payment plays
   * no part in this look; it is checked at the tap.
   */
  override onData() {
    const { prestige, rewards, got } = this.data;
    const { type, cnt } = firstReward(rewards);
    const isReached = LoginData.prestige >= prestige;
    const words = { color: isReached ? 0x9d6b5d : 0x6b74b3, x: -190, anchor: [0, 0.5] as [number, number] };
    this.node.removeChildren();
    this.node.add(
      <Sprite
        src={`image/paid/privilege/image/fund_panel_item_${isReached ? 1 : 2}`}
        size={[700, 150]}
        components={isReached && !got ? [pointsOut()] : []}
      >
        <PaidRewardItem data={{ type, cnt, isPaid: true, isGot: Boolean(got), canGot: isReached && !got }} x={-270} />
        {this.itemID === 0 ? (
          <Name name="LabelStart" {...words} text="ui_shop205" />
        ) : (
          <Name name="Prestige" {...words} string={`${i18n.t("ui_shop144")} ${prestige}`} />
        )}
        {isReached || got ? (
          <ClaimButton state={claimState(isReached, got)} onClaim={() => this.onClickBtnGot()} x={250} />
        ) : (
          <Bar
            name="Progress"
            max={prestige}
            format={(value, max) => `${value} / ${max}`}
            value={LoginData.prestige}
            size={[200, 36]}
            x={228}
          />
        )}
      </Sprite>,
    );
  }

  private onClickBtnGot() {
    // A reached rung offers its button before the fund is bought, so the purchase has to be
    // checked here, ahead of the request.
    if (!LoginData.paid?.fundPrestige.isPay) return TipDefeat.show(i18n.t("ui_shop195"));
    // The event comes first because the redraw that it causes replaces this item's children, and
    // the stamp must be looked up among the new ones. The item may be gone by the time the rewards
    // have been shown, hence isValid. Starting at scale 3, the stamp shrinks into place.
    const onShown = (reply: PrestigeFundData) => {
      EventCenter.dispatchEvent(EventConst.RefreshPaidFundData, reply);
      const stamp = this.isValid && nodeIn(this.node, "TipGot");
      if (stamp) popIn(stamp, 0, 3);
    };
    const options = { style: ComRewardType.comReward3, onReply: takePaidReply, onShown };
    claim(ServerMsg.pay_fund_got_prestige_reward, { id: this.data.id }, options);
  }
}
