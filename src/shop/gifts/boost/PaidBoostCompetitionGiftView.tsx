/*
 * Lists the boost competition's packs as rows with up to two rewards, a discount seal and a
 * button. A delivery sends an event that makes the view draw itself again from LoginData, so it
 * stays open for further packs until the block disappears.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { Ground, PayButton, pointsOut } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Node } from "#engine";
import { Bargain } from "../GiftFace.tsx";
import { GiftSeriesView } from "../GiftSeriesView.tsx";
import { discountText, GiftButton, RewardCells } from "../pieces.tsx";

/** A few discounted packs, each bought on its own. */
export class PaidBoostCompetitionGiftView extends GiftSeriesView {
  protected readonly gift = "boostCompetition";
  protected readonly title = "ui_shop224";
  protected readonly caption = "ui_shop227";

  /**
   * The inherited draw serves as the handler, so a refresh also closes the view when the offer has
   * ended.
   */
  override handlers = { [EventConst.RefreshBoostCompetitionList]: this.draw };

  protected renderOffer() {
    const packs = LoginData.paid?.boostCompetition?.list ?? [];
    const onReply = () => EventCenter.dispatchEvent(EventConst.RefreshBoostCompetitionList);
    // The seal needs a positive original price to compare with, so a pack without one has none.
    // When no purchases remain, a plain GiftButton without a payment takes the same place. On the
    // board the purchase is marked as quiet.
    return packs.map((pack) => (
      <Node name={`pack${pack.id}`} size={[540, 156]} components={[pointsOut()]}>
        <Ground src="image/kit/row" />
        <RewardCells entries={pack.rewardsPre.slice(0, 2)} x={-132} />
        {pack.originalPrice > 0 && <Bargain words={discountText(pack)} x={42} y={2} scale={0.75} />}
        {pack.remainCnt > 0 ? (
          <PayButton
            orderId={pack.orderId}
            price={pack.price}
            isSmall
            x={174}
            options={{ quiet: isOnBoard(), owner: this, onReply }}
          />
        ) : (
          <GiftButton name="payBtn" text="ui_shop226" isSmall x={174} />
        )}
      </Node>
    ));
  }
}
