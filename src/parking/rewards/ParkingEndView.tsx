/*
 * Shows the rewards passed in as the view's data, under a festive picture, with a button to claim
 * them. `render` builds the dialog and keeps the empty reward node, which `draw` then fills. The
 * button sends the claim, whose reply closes the dialog, and closing asks for the red points to be
 * refreshed.
 */
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dialog, Field, Line, Name, RewardRow, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    ParkingEndView: Rewards;
  }
}

/** Shows and claims what the event leaves the player when it ends. */
export class ParkingEndView extends BaseView<"ParkingEndView"> {
  private rewards!: Node;

  override render() {
    return (
      <Dialog title="park67" onClose={() => this.close()}>
        <Field>
          <Sprite src="image/parking/image/street_festive">
            <Sprite src="image/parking/image/gift" x={30} y={50} />
            <Sprite src={ParkingProxy.getCarSprite(9)} y={-24} scale={1.1} />
          </Sprite>
          <Name text="park68" />
          <Line text="park69" align="center" maxWidth={376} lineHeight={38} />
          <Node size={[520, 140]} ref={(node) => (this.rewards = node)} />
        </Field>
        <TextButton name="BtnGet" text="park88" onClick={() => this.claim()} />
      </Dialog>
    );
  }

  override draw() {
    // Emptied first, so that a second draw replaces the row and does not stack another on it.
    this.rewards.removeChildren();
    this.rewards.add(<RewardRow rewards={this.data} maxWidth={520} />);
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  private claim() {
    // The reply can arrive after the player has closed the dialog, so `isValid` is checked before
    // closing.
    claim(ServerMsg.park_got_end_reward, {}, { quiet: true, onReply: () => this.isValid && this.close() });
  }
}
