/*
 * Shows the pack now on offer with its price and contents, and starts the purchase. Each draw
 * takes the offer from LoginData.paid and keeps it, so the button buys what the player sees.
 * SlingshotProxy.buyGift then handles the reply and destroys this window.
 */
import { Dialog, Rays, RewardCell, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite } from "#engine";
import { boxImage, SlingshotProxy } from "./SlingshotProxy.ts";
import type { SlingshotGift } from "./wire.ts";

/** Sells a pack of birds and telescopes for money. */
export class SlingshotGiftView extends BaseView {
  private readonly cells = <Layout type="row" align="center" spacing={20} height={117} />;
  private price!: Label;
  /** The gift on show. The record may have moved on to a dearer one. */
  private gift?: SlingshotGift;

  override render() {
    return (
      <Dialog title="ui_shop25" onClose={() => this.close()}>
        <Node size={[580, 250]}>
          <Sprite src="image/slingshot/shore" />
          <Rays side={240} />
          <Sprite src="image/slingshot/nest" x={-150} y={-36} />
          <Sprite src="image/comIcon/comIcon_slingshotCard" size={[120, 120]} x={150} y={-36} />
          <Sprite src={boxImage(3)} size={[200, 200]} />
        </Node>
        <Sprite src="image/kit/dialog_field" size={[580, 165]}>
          {this.cells}
        </Sprite>
        <TextButton
          name="payBtn"
          string=""
          labelRef={(label) => (this.price = label)}
          onClick={() => this.gift && SlingshotProxy.buyGift(this.gift)}
        />
      </Dialog>
    );
  }

  /**
   * Without an offer the window keeps what it last showed. The old cells go first, so a second
   * draw does not double them; rewards of { a: 5, b: 2 } give two cells, with counts 5 and 2.
   */
  override draw() {
    const gift = LoginData.paid?.slingshotGift;
    if (!gift) return;
    this.gift = gift;
    // The label stays empty when no price lookup is provided.
    this.price.string = services.getPriceByGoodsId?.(gift.id, gift.costNum) ?? "";
    this.cells.removeChildren();
    for (const [type, cnt] of Object.entries(gift.rewards)) this.cells.add(<RewardCell data={{ type, cnt }} />);
  }
}
