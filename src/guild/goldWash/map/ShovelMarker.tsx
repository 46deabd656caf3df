import { Deadline, secondsLeft } from "#core/data/Deadline.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Sprite, tween } from "#engine";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord } from "../wire.ts";

/** A dig slot on the map: its shovel fills while the slot rests, and wiggles when it may be dug. */
export class ShovelMarker extends BaseItem<{ block: GoldWashBlockRecord; slot: number }> {
  private shovel!: Sprite;
  private wait = new Deadline({ owner: this, onEnd: () => this.endWait() });
  private fullSeconds = 0;

  override render() {
    return (
      <Sprite name="ShovelMarker" src={`${goldWashImages}marker`}>
        <Sprite ref={(shovel) => (this.shovel = shovel)} src={`${goldWashImages}shovel`} fillType="vertical" />
      </Sprite>
    );
  }

  /** The server sends only the time left, so the device remembers the longest that it has seen. */
  private get storageKey() {
    return `${this.data.block.base[0]}${this.data.slot}shovel`;
  }

  override onData() {
    const { block, slot } = this.data;
    const seconds = block.slots[slot]!;
    if (secondsLeft(seconds, block) === 0) return this.showReady();
    this.wait.set(seconds, block);
    this.fullSeconds = Number(FileCtl.getUserValue(this.storageKey)) || 0;
    if (this.fullSeconds < seconds) FileCtl.setUserValue(this.storageKey, (this.fullSeconds = seconds));
    this.schedule(this.showFill, 1);
    this.showFill();
  }

  private showFill = () => {
    this.shovel.fillRange = 1 - this.wait.left / this.fullSeconds;
  };

  private endWait() {
    FileCtl.removeUserValue(this.storageKey);
    this.unschedule(this.showFill);
    this.showReady();
  }

  private showReady() {
    this.shovel.fillRange = 1;
    tween(this.shovel.node).delay(2).to(0.12, { angle: 14 }).to(0.4, { angle: 0 }, "backOut").repeat().start();
  }
}
