/*
 * Draws a producer's remaining cooldown as a share of the full one.
 */
import { Component, Sprite } from "#engine";
import type { MergeProduce } from "../rules/types.ts";

/** The pie on a cooling producer. */
export class MergeClock extends Component {
  private maskSprite!: Sprite;

  override render() {
    return (
      <Sprite name="MergeClock" src="image/miniGames/merge/clock" active={false}>
        <Sprite ref={(sprite) => (this.maskSprite = sprite)} src="image/miniGames/merge/clock_pie" fillType="radial" />
      </Sprite>
    );
  }

  updateClock(produce: MergeProduce | undefined) {
    this.node.active = Boolean(produce?.remain);
    // With 30 of 120 left the pie fills a quarter. At zero or without a producer the clock is
    // hidden and no division takes place.
    if (produce?.remain) this.maskSprite.fillRange = produce.remain / produce.maxRemain;
  }
}
