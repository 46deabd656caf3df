/*
 * Shows a card of a gift box and turns it over when its record becomes known. A tap only reports
 * the card through `onPick`; the owner decides what follows and calls `flip` with the new record.
 * `isFlipping` holds back drawing during the first half of the turn, so the face changes while the
 * card is edge-on.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Fit, Line } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj, rewardEntries } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, Sprite, stopTweens, tween, use } from "#engine";
import { guildPicture } from "../pictures.ts";
import type { GiftBoxCardRecord } from "./wire.ts";

const nameWidth = 10;

/** A card of a gift box: face down, or with its reward and who turned it. */
export class GuildGiftBoxOpenItem extends BaseItem<GiftBoxCardRecord> {
  /**
   * Does nothing until the owner of the card sets it.
   */
  onPick: (card: GuildGiftBoxOpenItem) => void = () => {};
  private face!: Sprite;
  private isFlipping = false;

  override render() {
    return (
      <Node size={[114, 146]} components={[use(Button, { onClick: () => this.onPick(this) })]}>
        <Sprite ref={(face) => (this.face = face)} />
      </Node>
    );
  }

  override onData() {
    if (!this.isFlipping) this.draw();
  }

  /** Turns the card over to show this record. */
  flip(card: GiftBoxCardRecord, done = () => {}) {
    const { node } = this.face;
    // Set before the record is stored, or `onData` could draw the reward on a card that has not
    // turned yet.
    this.isFlipping = true;
    this.data = card;
    SoundManager._ins.playEffect(SoundType.card_open);
    // A second flip replaces one that is still running, and the `done` of the first is then not
    // called.
    stopTweens(node);
    tween(node)
      .to(0.3, { scaleX: 0 }, "sineIn")
      .call(() => {
        // Reached after 0.3 seconds, at zero width. From here on, new data is drawn at once again;
        // `done` follows 0.6 seconds later.
        this.isFlipping = false;
        this.draw();
      })
      .to(0.3, { scaleX: 1 }, "sineOut")
      .delay(0.3)
      .call(done)
      .start();
  }

  private draw() {
    const { face, data } = this;
    // Only the first reward is shown, even if the record holds more.
    const [prize] = rewardEntries(data.rewards);
    face.src = guildPicture(`guild_boxOpen${data.uid > 0 ? 1 : 0}`);
    face.node.removeChildren();
    // A `uid` of 0 means that nobody has turned the card. The old content is removed before this
    // check, so a reused card does not keep a former reward.
    if (data.uid <= 0 || !prize) return;
    face.node.add(
      <Node name="Info">
        <Sprite src={getRewardObj(prize.type).icon} fit={[60, 60]} y={32} />
        <Caption string={`x${formatNum(prize.cnt)}`} fontSize={26} y={-6} />
        <Line
          name="Name"
          ref={(label) => DataProxy.setName(data, label, nameWidth)}
          y={-44}
          fontSize={22}
          color={colours.text}
          components={[use(Fit, { width: 100 })]}
        />
      </Node>,
    );
  }
}
