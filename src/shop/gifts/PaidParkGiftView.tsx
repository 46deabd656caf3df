/*
 * Shows the parking gift's face, rewards and pay button in a dialog. The frame is rendered once
 * with an empty body, which draw fills, and a delivery closes the view.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { Dialog, Field, PayButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { Node } from "#engine";
import { GiftFace } from "./GiftFace.tsx";
import { RewardCells } from "./pieces.tsx";

declare module "#core/feature.ts" {
  // Types the data that this view is opened with as the gift's own block.
  interface Views {
    PaidParkGiftView: PaidBlock["parkGift"];
  }
}

/** Sells supplies for the parking game, whose model takes them from the delivery itself. */
export class PaidParkGiftView extends BaseView<"PaidParkGiftView"> {
  private body!: Node;

  override render() {
    return (
      <Dialog title="ui_shop82" onClose={() => this.close()}>
        <Field spacing={22} ref={(body) => (this.body = body)} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_park);
  }

  override draw() {
    const { body } = this;
    // The current block in LoginData wins; the block handed over at the opening serves when the
    // paid data has none, so the offer can still be drawn.
    const { id, money, rewards } = LoginData.paid?.parkGift ?? this.data;
    // Emptied first, so that a repeated draw replaces the parts and does not add a second set.
    body.removeChildren();
    body.add(<GiftFace face="parkGift" />);
    body.add(<RewardCells entries={rewardEntries(rewards)} />);
    body.add(<PayButton orderId={id} price={money} options={{ owner: this, onReply: () => this.close() }} />);
  }
}
