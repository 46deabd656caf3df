/*
 * Draws one reward as a cell: tile, icon, count, name, badge and a turning light for rare ones.
 * `onData` fills in what `render` has built and sets the final look. `aniItem` then plays the
 * entrance on top of that look, and `stopAction` cuts it short. Both go through the same few
 * nodes, so a part that is newly animated has to be reset in `stopAction` too.
 */
import { Label, Node, Sprite, stopTweens, tween } from "#engine";
import type { RewardEntry } from "../data/Global.ts";
import { Utils } from "../utils/Utils.ts";
import { BaseItem } from "../view/BaseItem.ts";
import { colours } from "./colours.ts";
import { countUp } from "./countUp.ts";
import { popShred } from "./shred.ts";

/** The light behind a reward by its quality; others shine white. */
const lights: Record<number, number> = { 2: 0xb7fd58, 3: 0x42bcff, 4: 0xff8a56, 5: 0xff42f6 };
/** From this quality on a reward is rare and shines. */
export const rareQuality = 3;

/** One reward with its count and name, as pop-ups and lists show it. */
export class ComRewardItem extends BaseItem<RewardEntry> {
  private eLight!: Sprite;
  private eFlash!: Node;
  private eIconBg!: Sprite;
  private icon!: Sprite;
  private cntLabel!: Label;
  private eName!: Label;
  private mark!: Node;
  private markLabel!: Label;

  override render() {
    const outline = { font: "Title", outlineColor: colours.text, outlineWidth: 4 } as const;
    return (
      <Node size={[167, 190]}>
        <Sprite ref={(light) => (this.eLight = light)} size={[330, 330]} y={15} active={false} />
        <Sprite ref={(tile) => (this.eIconBg = tile)} src="image/common/com_quality_bg0" y={15} />
        <Sprite ref={(icon) => (this.icon = icon)} name="icon" fit={[112, 104]} y={24} />
        <Sprite
          ref={(flash) => (this.eFlash = flash.node)}
          src="image/kit/white_40"
          size={[150, 150]}
          y={19}
          opacity={0}
        />
        <Label ref={(label) => (this.cntLabel = label)} y={-42} fontSize={34} {...outline} />
        <Label
          ref={(label) => (this.eName = label)}
          y={-88}
          size={[180, 32]}
          overflow="shrink"
          fontSize={26}
          {...outline}
        />
        <Sprite
          ref={(badge) => (this.mark = badge.node)}
          src="image/kit/level_plate"
          size={[76, 38]}
          x={52}
          y={86}
          angle={8}
        >
          <Label ref={(label) => (this.markLabel = label)} y={1} font="Title" fontSize={24} />
        </Sprite>
      </Node>
    );
  }

  /**
   * Writes every part anew, including what is hidden, so nothing of earlier data remains when a
   * cell gets other data.
   */
  override onData() {
    const { type, double, hideName } = this.data;
    const { icon, name, quality } = Utils.getRewardObj(type);
    this.icon.src = icon;
    // Qualities above 7 share the tile of 7.
    this.eIconBg.src = `image/common/com_quality_bg${Math.min(quality, 7)}`;
    this.cntLabel.string = this.count;
    this.eName.string = name;
    this.eName.node.active = !hideName;
    const isNew = type.includes("cardNew");
    // The badge serves two cases, and new wins: a new card that is also doubled reads as new.
    this.mark.active = isNew || Boolean(double);
    this.markLabel.text = isNew ? "ui_main60" : "guild279";

    const light = this.eLight.node;
    light.active = quality >= rareQuality;
    if (!light.active) return;
    this.eLight.src = quality >= 6 ? "image/common/com_more_light" : "image/common/com_light";
    // The table ends at 5, so quality 6 and above shine white, with the other picture chosen
    // above.
    this.eLight.color = lights[quality] ?? 0xffffff;
    // Ends the turning begun by earlier data; otherwise a second endless tween would run on the
    // same node.
    stopTweens(light);
    tween(light).by(8, { angle: -360 }).repeat().start();
  }

  /**
   * Stricter than the light: quality 3 shines, but only 4 and above throw shreds.
   */
  private get isGreat() {
    return Utils.getRewardObj(this.data.type).quality > rareQuality;
  }

  private get count() {
    return `x${Utils.formatNum(this.data.cnt)}`;
  }

  /** Flashes after a while, and its number counts up. */
  aniItem(delay: number) {
    // With a delay of 0.5 the count starts at 0.5 s, the shreds pop at 0.6, the flash is gone at
    // 0.85, and the badge grows from 0.8 to 1.05.
    const { eFlash: flash, mark, cntLabel } = this;
    // The flash is opaque from the start, so it covers the icon until its turn comes.
    flash.opacity = 255;
    tween(flash)
      .delay(delay + 0.1)
      .call(() => this.isGreat && popShred(0, 20, this.node))
      .to(0.25, { opacity: 0 }, "quadOut")
      .start();
    mark.scale = 0;
    tween(mark)
      .delay(delay + 0.3)
      .to(0.25, { scale: 1 }, "backOut")
      .start();
    const { cnt } = this.data;
    // Small counts keep the text that `onData` has set.
    if (cnt < 10) return;
    tween(cntLabel.node)
      .delay(delay)
      .call(() => countUp(cntLabel, 0, cnt, (value) => `x${Utils.formatNum(value)}`))
      .start();
  }

  /** Shows everything as it is in the end. */
  stopAction() {
    const { eFlash: flash, mark, cntLabel } = this;
    // The tweens have to stop before the final values are set, or they would write over them.
    // Shreds still waiting in the flash's tween are dropped with it. The light is not in the list
    // and turns on.
    for (const node of [flash, mark, cntLabel.node]) stopTweens(node);
    mark.scale = 1;
    flash.opacity = 0;
    cntLabel.string = this.count;
  }
}
