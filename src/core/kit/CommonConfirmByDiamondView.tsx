/*
 * Asks the player to confirm something that costs diamonds. `render` builds the panel and `onOpen`
 * fills it from the view's data. Confirming runs `func` and closes, while the close button leaves
 * `func` out. Nothing is deducted here: paying is up to `func`.
 */
import type { Label, RichText } from "#engine";
import { Const } from "../data/Const.ts";
import { BaseView } from "../view/BaseView.ts";
import type { ConfirmOptions } from "./CommonConfirmView.tsx";
import { Dialog } from "./Dialog.tsx";
import { Message } from "./Message.tsx";
import { TextButton } from "./TextButton.tsx";

export interface CostConfirmOptions extends ConfirmOptions {
  title: string;
  /** The price. Whoever asks, or the server, checks that the player can pay it. */
  cnt: number;
}

/** A question whose answer costs diamonds. */
export class CommonConfirmByDiamondView extends BaseView<CostConfirmOptions> {
  private titleLabel!: Label;
  private desc!: RichText;
  private price!: Label;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.titleLabel = label)} onClose={() => this.close()}>
        <Message ref={(text) => (this.desc = text)} />
        <TextButton
          labelRef={(label) => (this.price = label)}
          name="BtnConfirm"
          icon={Const.urlDiamond}
          onClick={() => this.confirm()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    const { title, desc, size, cnt } = this.data;
    this.titleLabel.string = title;
    this.desc.string = desc;
    // Without a size, or with 0, the text keeps the 32 that `Message` gives it.
    if (size) this.desc.fontSize = size;
    this.price.string = String(cnt);
  }

  /**
   * `func` is optional and runs while the view is still open.
   */
  private confirm() {
    this.data.func?.();
    this.close();
  }
}
