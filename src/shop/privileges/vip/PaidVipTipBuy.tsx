/*
 * Shows a button to the life card for as long as that card can be bought, and checks this again at
 * RefreshVip.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Follow, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Node, use } from "#engine";
import { isCanPay, PaidGiftType } from "../../model/PaidProxy.ts";

/** Leads from an advert's offer to the life card, which doubles its reward. */
export class PaidVipTipBuy extends Component {
  override render() {
    const button = (
      <TextButton
        name="BtnGotoVip"
        text="tips39"
        icon="image/kit/pass_crown"
        colour="yellow"
        isSmall
        size={[540, 64]}
        onClick={() => DataProxy.gotoAimNew("privilege0_hand")}
      />
    );
    const run = () => {
      // Hides the button and not the node around it, which carries the Follow and has to stay to
      // hear the next event.
      button.active = isCanPay(PaidGiftType.VipAllLife);
    };
    return (
      <Node size={[540, 64]} components={[use(Follow, { events: [EventConst.RefreshVip], run })]}>
        {button}
      </Node>
    );
  }
}
