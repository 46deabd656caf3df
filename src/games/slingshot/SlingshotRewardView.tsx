/*
 * Shows one exchange offer, passed in as the view's data, and trades a full set for it. The button
 * is live only while the shared bags cover the needs, and it is checked again whenever takeBags
 * announces a change. A successful claim writes the new totals to the shared record and hides the
 * window.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dialog, RewardRow, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, Sprite } from "#engine";
import { isReady, SlingshotProxy } from "./SlingshotProxy.ts";
import type { SlingshotExchangeConfig } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    SlingshotRewardView: SlingshotExchangeConfig;
  }
}

/** Shows what a set of collectibles brings, and exchanges it. */
export class SlingshotRewardView extends BaseView<"SlingshotRewardView"> {
  override readonly handlers = { [EventConst.RefreshSlingshotBags]: this.draw };
  private readonly shelf = <Sprite src="image/kit/dialog_field" size={[520, 170]} />;
  private button!: Button;

  override render() {
    return (
      <Dialog title="slingshot40" width={600} onClose={() => this.hide()}>
        {this.shelf}
        <TextButton
          name="BtnExchange"
          text="slingshot18"
          refusal="ui_chat37"
          ref={(button) => (this.button = button)}
          onClick={() => this.exchange()}
        />
      </Dialog>
    );
  }

  /**
   * isReady counts kinds from 1: needs of [1, 3] with bags of [2, 0, 1] look at 2 and 1 and pass,
   * while bags of [2, 0, 0] fail.
   */
  override draw() {
    this.shelf.removeChildren();
    this.shelf.add(<RewardRow rewards={this.data.rewards} maxWidth={490} />);
    this.button.interactable = isReady(this.data);
  }

  private exchange() {
    claim(
      ServerMsg.slingshot_exchange,
      { idx: this.data.id },
      {
        // The bird count is stored before SlingshotRefreshStone goes out, because the board loads
        // its sling from the record at that event.
        onReply: (reply) => {
          SlingshotProxy.takeItems(reply);
          SlingshotProxy.takeBags(reply.bags);
          EventCenter.dispatchEvent(EventConst.SlingshotRefreshStone);
          SlingshotProxy.takeDots(reply);
          this.hide();
        },
      },
    );
  }
}
