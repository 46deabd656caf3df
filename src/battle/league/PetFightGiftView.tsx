/*
 * Offers one pack for sale, with its rewards, its limit and a pay button. The frame is built once
 * in `render`, while `draw` rebuilds the contents of `offer` from the login data. When the
 * purchase is answered, the view signals a refresh of the diamonds and closes.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Field, Line, PayButton, RewardCell, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Sprite } from "#engine";
import { smashImages } from "../model/PetSmashProxy.ts";

const shownRewards = 3;

/** Sells the day's pack of tickets. */
export class PetFightGiftView extends BaseView {
  private offer = <Layout type="column" align="center" spacing={20} />;

  override render() {
    return (
      <Dialog title="ui_shop220" spacing={20} onClose={() => this.close()}>
        <Sprite src={`${smashImages}image/gift`} />
        {this.offer}
      </Dialog>
    );
  }

  override draw() {
    // The view must not be opened without `paid`; the league's gift button is active only if
    // `paid` exists and its `switch` is on.
    const { rewardsList, limit, buyCnt, orderId, price } = LoginData.paid!.petFightGift;
    const onReply = () => {
      EventCenter.dispatchEvent(EventConst.RefreshDiamond);
      this.close();
    };
    // `offer` outlives each drawing, so without this a second one would double the contents.
    this.offer.removeChildren();
    this.offer.add(
      <Field>
        <Layout type="row" spacing={32} align="center" height={120}>
          {rewardsList.slice(0, shownRewards).map((reward) => (
            <RewardCell data={reward} />
          ))}
        </Layout>
        <Line text="ui_shop222" />
      </Field>,
    );
    this.offer.add(<Line text="ui_shop221" values={{ 1: limit }} color={colours.text} />);
    // With a limit of 1, a count of 0 offers the pay button and a count of 1 the disabled grey
    // one.
    this.offer.add(
      buyCnt < limit ? (
        <PayButton orderId={orderId} price={price} options={{ owner: this, onReply }} />
      ) : (
        <TextButton
          name="SoldOut"
          text="ui_shop223"
          colour="grey"
          ref={(button) => (button.interactable = false)}
          onClick={() => this.close()}
        />
      ),
    );
  }
}
