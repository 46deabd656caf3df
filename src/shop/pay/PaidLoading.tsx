import { Caption, Ground } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite, tween } from "#engine";
import { front } from "#platform/front.ts";

/** Seconds that it stays after the player's return from the store, and at most: a store may never answer. */
const afterReturn = 6;
const longest = 30;

/** Covers the game while a store takes the payment. */
export class PaidLoading extends BaseView {
  override render() {
    const spinner = <Sprite src="image/kit/img_loading" y={50} />;
    tween(spinner).by(1, { angle: -360 }).repeat().start();
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/item_mask" />
        {spinner}
        <Caption text="ui_shop35" y={-50} fontSize={38} />
      </Node>
    );
  }

  override onOpen() {
    front.returned.on(this.closeSoon);
    this.scheduleOnce(() => this.close(), longest);
  }

  override onClose() {
    front.returned.off(this.closeSoon);
    this.unscheduleAll();
  }

  private closeSoon = () => {
    this.unschedule(this.giveUp);
    this.scheduleOnce(this.giveUp, afterReturn);
  };

  private giveUp = () => this.close();
}
