/*
 * Offers the paid track of the score pass and carries a delivered purchase back into the shared
 * records. render lays out the sum of the paid rewards, and draw fills the pay button from the
 * price and the bought flag. unlock merges the delivery and then sends two events, which
 * GuildGoldWashPassView answers by showing and climbing the levels anew.
 */
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, Field, Line, Name, Rays, RewardRow, SectionTitle, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import type { PayDelivery } from "#shop/pay/wire.ts";
import { refreshGuildData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { shownRecords, shownSource } from "../shownRecords.ts";
import type { GoldWashScorePassRow } from "../wire.ts";

function sumOfPaidRewards(levels: GoldWashScorePassRow[]) {
  const sum: Rewards = {};
  for (const { rewards } of levels) {
    // Index 0 holds the paid rewards. Levels that give { a: 5 } and { a: 3, b: 1 } sum to { a: 8,
    // b: 1 }; the 0 serves for the first count of a type.
    for (const [type, count] of Object.entries(rewards[0])) sum[type] = (sum[type] ?? 0) + count;
  }
  return sum;
}

/** Sells the paid row of the score pass. */
export class GuildGoldWashPassUnlockView extends BaseView {
  override readonly record = shownSource();
  private action = <Node size={[320, 96]} />;

  override render() {
    return (
      <Dialog title="ui_pets294" spacing={18} onClose={() => this.close()}>
        <Node size={[300, 190]}>
          <Rays side={330} />
          <Sprite src={`${goldWashImages}pass_ticket`} angle={5} />
        </Node>
        <Name text="guildGoldWash93" />
        <SectionTitle text="guildGoldWash48" />
        <Field>
          <RewardRow name="Rewards" rewards={sumOfPaidRewards(shownRecords().scoreRewards.rewards)} maxWidth={540} />
        </Field>
        <Line text="guildGoldWash96" />
        {this.action}
      </Dialog>
    );
  }

  override draw() {
    const { scoreRewards, scoreRewardsBase } = shownRecords();
    const { orderId, price } = scoreRewards;
    const { hasBuy } = scoreRewardsBase;
    // The record's own price shows where the service is absent or gives no price for this order.
    const offer = `${services.getPriceByGoodsId?.(orderId, price) ?? price} ${i18n.t("ui_pets293")}`;
    // draw can run again, so the old button goes before the new one is added.
    this.action.removeChildren();
    this.action.add(
      <TextButton
        name="payBtn"
        string={hasBuy ? i18n.t("ui_pets302") : offer}
        colour={hasBuy ? "grey" : "green"}
        size={[320, 96]}
        ref={(button) => (button.interactable = !hasBuy)}
        onClick={() => services.pay?.(orderId, { onReply: (delivery) => this.unlock(delivery) })}
      />,
    );
  }

  /** Runs also when the dialog was closed before the delivery came. */
  private unlock(delivery: PayDelivery) {
    // Comes before the events, because the pass view answers them by reading the shared records
    // and ignores what they carry.
    refreshGuildData(delivery);
    EventCenter.dispatchEvent(EventConst.RefreshGuildGoldWashUnlock);
    this.close();
    EventCenter.dispatchEvent(EventConst.PetRefreshWashPassProgress, delivery);
  }
}
