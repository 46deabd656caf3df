/*
 * Draws one reward of a pop-up and animates its entrance. Setting the data fills in the name, the
 * cell and the lights, and must come first, because the animation uses nodes and the quality that
 * are stored then. `RewardBoard` starts the entrance with a delay for each cell, and cuts it short
 * when the player skips.
 */
import { type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { popShred } from "../../kit/flights/gush.tsx";
import { Rays } from "../../kit/panels/Celebration.tsx";
import { Fit } from "../../kit/panels/Fit.ts";
import { RewardCell } from "../../kit/rewards/RewardCell.tsx";
import { Caption, Name } from "../../kit/values/labels.tsx";
import type { RewardEntry } from "../../state/Global.ts";
import { countUp } from "../../utils/countUp.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseItem } from "../../view/BaseItem.ts";

/** The colour of the light by quality; other qualities shine white. */
const lights: Record<number, number> = { 2: 0xb7fd58, 3: 0x42bcff, 4: 0xff8a56, 5: 0xff42f6 };
/** Rewards above this quality appear with confetti. */
const rareQuality = 3;

interface Shown extends RewardEntry {
  /** Set for the best rewards of a batch. */
  hasGlow?: boolean;
}

/** A reward in a pop-up: large, with its name, and with a burst of light in the colour of its quality. */
export class ComRewardItem extends BaseItem<Shown> {
  private eMostLightNode!: Sprite;
  private eLight!: Sprite;
  private eFlash!: Node;
  private cell!: RewardCell;
  private eName!: Label;
  private newDot!: Node;
  /**
   * Kept from `onData` for the confetti check, which runs later inside a tween.
   */
  private quality = 0;

  override render() {
    return (
      <Node size={[190, 232]}>
        <Sprite name="Glow" ref={(glow) => (this.eMostLightNode = glow)} size={[400, 400]} y={18}>
          <Rays side={440} />
        </Sprite>
        <Sprite ref={(light) => (this.eLight = light)} size={[410, 410]} y={18} opacity={0} />
        <RewardCell ref={(cell) => (this.cell = cell)} y={18} scale={1.7} />
        <Sprite name="Flash" src="image/kit/white_40" size={[190, 190]} y={22} opacity={0} />
        <Name
          ref={(label) => (this.eName = label)}
          y={-102}
          fontSize={28}
          align="center"
          components={[use(Fit, { width: 190 })]}
        />
        <Sprite name="New" src="image/kit/level_plate" size={[84, 50]} x={-66} y={104} angle={-8}>
          <Caption text="ui_main60" y={1} fontSize={26} outlineWidth={2} />
        </Sprite>
      </Node>
    );
  }

  override onData() {
    const { type, hideName, hasGlow = false } = this.data;
    const { name, quality } = getRewardObj(type);
    this.quality = quality;
    this.cell.data = this.data;
    this.eName.string = hideName ? "" : name;
    // The flash and the badge have no `ref` in `render`; they are looked up by name here, so
    // `aniItem` and `stopAction` rely on this having run.
    this.eFlash = this.node.find("Flash")!;
    this.newDot = this.node.find("New")!;
    this.newDot.active = type.includes("cardNew");

    this.eMostLightNode.node.active = hasGlow;
    // Its rays reach the neighbours, whose names must stay readable.
    this.node.order = hasGlow ? -1 : 0;
    // Qualities above 7 share the picture of 7.
    if (hasGlow) this.eMostLightNode.src = `image/common/com_quality_light${Math.min(quality, 7)}`;
    this.eLight.node.active = quality > 0;
    this.eLight.src = quality >= 6 ? "image/common/com_more_light" : "image/common/com_light";
    // From quality 6 on there is no entry in `lights`, so the other picture chosen above keeps its
    // own colours under white.
    this.eLight.color = lights[quality] ?? 0xffffff;
  }

  /** Plays the appearance after `delay` seconds; the amount may count up. */
  aniItem(delay: number, isCounting = true) {
    const { eFlash: flash, newDot, cell } = this;
    // `RewardBoard` has set the item's scale to 0 before this call, so the full flash stays unseen
    // until the item pops up.
    flash.opacity = 255;
    tween(flash)
      .delay(delay + 0.1)
      .call(() => this.quality > rareQuality && popShred(0, 20, this.node))
      .to(0.25, { opacity: 0 }, "quadOut")
      .start();
    // The light turns and shrinks while visible, and is gone 0.6 seconds after `delay`: 0.1 of
    // waiting, 0.45 of turning and 0.05 of fading.
    tween(this.eLight.node)
      .delay(delay + 0.1)
      .set({ opacity: 255 })
      .to(0.45, { angle: -60, scale: 0.7 })
      .to(0.05, { opacity: 0 })
      .start();
    newDot.scale = 0;
    tween(newDot)
      .delay(delay + 0.3)
      .to(0.25, { scale: 1 }, "backOut")
      .start();
    const { cnt } = this.data;
    // Amounts below 10 appear at once. `RewardBoard` also turns counting off for batches of 10 or
    // more cells.
    if (!isCounting || cnt < 10) return;
    // This tween changes nothing on the cell; it only holds the count back until `delay` has
    // passed, and stopping it cancels a count that has not begun.
    tween(cell.node)
      .delay(delay)
      .call(() => countUp(cell.amount, 0, cnt, (value) => `x${formatNum(value)}`))
      .start();
  }

  /** Skips to the end of the appearance. */
  stopAction() {
    const { eFlash: flash, newDot, cell } = this;
    // The tweens must stop before the final values are set, or they would go on to overwrite them.
    // Confetti still waiting in the flash's tween is dropped too.
    for (const node of [flash, newDot, this.eLight.node, cell.node, cell.amount.node]) stopTweens(node);
    newDot.scale = 1;
    flash.opacity = 0;
    this.eLight.node.opacity = 0;
    // A count may have been stopped halfway, so the cell gets its data again to show the full
    // amount.
    cell.data = this.data;
  }
}
