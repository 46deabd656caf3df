/*
 * Asks the player to confirm a diamond purchase, then either sends it to the server or hands over
 * to the caller. The text and the purchase both take the total from `price`, so the sum shown is
 * the sum checked and sent. If the player has too few diamonds, a toast and an offer appear and
 * nothing is bought.
 */
import type { RichText } from "#engine";
import { mayHaveActed } from "../../data/intake.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Message } from "../../kit/dialogs/Message.tsx";
import { Dialog } from "../../kit/panels/Dialog.tsx";
import type { Reply } from "../../net/wire.ts";
import { LoginData } from "../../state/LoginData.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { i18n } from "../../text/i18n.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseView } from "../../view/BaseView.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { claim } from "../claim.ts";
import { showOffer } from "../offers.ts";

interface Bought {
  /** The reward key of what is bought, and how many of it one pack holds. */
  type: string;
  cnt: number;
  /** The price of a pack. */
  diamond: number;
}

/**
 * `isNormal` tells the two cases apart. Leaving it out means a shop purchase, which is why `id`
 * and `buyCnt` are required there.
 */
export type DiamondBuyOptions = Bought &
  (
    | { isNormal?: false; id: number; buyCnt: number; callFunc?: (reply: Reply<"/shop/buy-diamond-item">) => void }
    /** The caller sends the request itself: this only asks. */
    | { isNormal: true; callFunc: () => void }
  );

declare module "#core/feature.ts" {
  interface Views {
    DiamondConfirmView: DiamondBuyOptions;
  }
}

/** Asks before diamonds are spent, and buys. */
export class DiamondConfirmView extends BaseView<"DiamondConfirmView"> {
  private desc!: RichText;

  override render() {
    return (
      <Dialog title="ui_main8" onClose={() => this.hide()}>
        <Message ref={(text) => (this.desc = text)} />
        <TextButton
          ref={(button) => (button.sound = null)}
          name="BtnSure"
          text="ui_main59"
          onClick={() => this.buy()}
        />
      </Dialog>
    );
  }

  /**
   * A normal purchase counts as one pack, so its `cnt` and `diamond` are already totals. In the
   * shop case a pack of 10 for 50 diamonds with `buyCnt` 3 shows 30 pieces for 150.
   */
  private get packs() {
    return this.data.isNormal ? 1 : this.data.buyCnt;
  }

  private get price() {
    return this.data.diamond * this.packs;
  }

  override draw() {
    const { type, cnt } = this.data;
    const { name, unit } = getRewardObj(type);
    this.desc.values = { 1: formatNum(this.price), 2: formatNum(cnt * this.packs), 3: unit, 4: name };
    this.desc.text = "ui_main30";
  }

  private buy() {
    const { data, price } = this;
    // This check comes before the split below, so it also holds back a normal purchase. Having
    // exactly the price is enough.
    if (price > LoginData.diamond) {
      TipDefeat.show(i18n.t("ui_shop27"));
      showOffer("diamond");
      return;
    }
    if (data.isNormal) {
      data.callFunc();
      this.hide();
      return;
    }
    const onReply = (reply: Reply<"/shop/buy-diamond-item">) => {
      data.callFunc?.(reply);
      this.hide();
    };
    // It may be bought although no reply has come. Another tap here would buy it twice.
    const onFail = (code: number) => mayHaveActed(code) && this.hide();
    // `price` is the total for `buyCnt` packs, not the price of one.
    claim(ServerMsg.shop_buy_diamond_item, { id: data.id, buyCnt: data.buyCnt, price }, { onReply, onFail });
  }
}
