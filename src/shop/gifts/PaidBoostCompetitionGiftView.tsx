/*
 * Lists the boost competition's packs in the shared series frame, each with up to two rewards, its
 * discount and a pay button. A delivery redraws the list in place, so the player can go on to buy
 * another pack.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { Caption, colours, PayButton, RewardRow } from "#core/kit/index.ts";
import { Node } from "#engine";
import { GiftSeriesView } from "./GiftSeriesView.tsx";

/** A few discounted packs, each bought on its own. */
export class PaidBoostCompetitionGiftView extends GiftSeriesView {
  protected readonly gift = "boostCompetition";
  protected readonly title = "ui_shop224";
  protected readonly caption = "ui_shop227";

  protected renderOffer() {
    const packs = LoginData.paid?.boostCompetition?.list ?? [];
    // The discount is the price in tenths of the original, rounded: 6 instead of 12 gives round(60
    // / 12) = 5. A pack with no purchases left shows a caption where the button was.
    return packs.map(({ id, rewardsPre, orderId, price, originalPrice, remainCnt }) => (
      <Node name={`pack${id}`} size={[560, 130]}>
        <Node x={-140}>
          <RewardRow rewards={Object.fromEntries(rewardsPre.slice(0, 2).map(({ type, cnt }) => [type, cnt]))} />
        </Node>
        <Caption
          text="ui_shop219"
          values={{ 1: Math.round((price * 10) / originalPrice) }}
          fontSize={30}
          outlineColor={colours.orangeEdge}
          x={170}
          y={44}
        />
        {remainCnt > 0 ? (
          <PayButton
            orderId={orderId}
            price={price}
            isSmall
            x={170}
            y={-20}
            options={{ owner: this, onReply: () => this.draw() }}
          />
        ) : (
          <Caption text="ui_shop226" fontSize={30} x={170} y={-20} />
        )}
      </Node>
    ));
  }
}
