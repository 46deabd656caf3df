/*
 * Fills a large reward cell from one entry and plays its entrance. `onData` sets the name, light
 * and tag and looks up the two nodes that the animations use, so it has to run before `aniItem` or
 * `stopAction`. `aniItem` starts the timed effects, and `stopAction` cuts them short and leaves
 * the final look.
 */
import { type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import type { RewardEntry } from "../../data/Global.ts";
import { Utils } from "../../utils/Utils.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { popShred } from "../flights/gush.tsx";
import { Fit } from "../panels/Fit.ts";
import { countUp } from "../values/countUp.ts";
import { Caption } from "../values/labels.tsx";
import { RewardCell } from "./RewardCell.tsx";

/** The light behind a reward by its quality; others shine white. */
const lights: Record<number, number> = { 3: 0x42bcff, 4: 0xff8a56, 5: 0xff42f6 };
/** From this quality on a reward shines, and confetti greets those above it. */
const rareQuality = 3;

/** A reward as pop-ups celebrate it: large, with its name, and with light behind it when it is rare. */
export class ComRewardItem extends BaseItem<RewardEntry> {
  private eLight!: Sprite;
  private eFlash!: Node;
  private cell!: RewardCell;
  private eName!: Label;
  private newDot!: Node;
  private quality = 0;

  override render() {
    return (
      <Node size={[167, 190]}>
        <Sprite ref={(light) => (this.eLight = light)} size={[330, 330]} y={15} />
        <RewardCell ref={(cell) => (this.cell = cell)} y={16} scale={1.36} />
        <Sprite name="Flash" src="image/kit/white_40" size={[152, 152]} y={20} opacity={0} />
        <Caption ref={(label) => (this.eName = label)} y={-88} fontSize={26} components={[use(Fit, { width: 190 })]} />
        <Sprite name="New" src="image/kit/level_plate" size={[70, 42]} x={-54} y={86} angle={-8}>
          <Caption text="ui_main60" y={1} fontSize={26} outlineWidth={2} />
        </Sprite>
      </Node>
    );
  }

  override onData() {
    const { type, hideName } = this.data;
    const { name, quality } = Utils.getRewardObj(type);
    this.quality = quality;
    this.cell.data = this.data;
    this.eName.string = hideName ? "" : name;
    this.eFlash = this.node.find("Flash")!;
    this.newDot = this.node.find("New")!;
    this.newDot.active = type.includes("cardNew");

    const light = this.eLight.node;
    light.active = quality >= rareQuality;
    if (!light.active) return;
    this.eLight.src = quality >= 6 ? "image/common/com_more_light" : "image/common/com_light";
    // Quality 6 has no entry in `lights` and falls back to white; quality 2 has returned above.
    this.eLight.color = lights[quality] ?? 0xffffff;
    // New data may arrive while the light still turns; without the stop a second rotation would
    // add to the first, as `by` is relative.
    stopTweens(light);
    tween(light).by(8, { angle: -360 }).repeat().start();
  }

  /** Flashes after a while, and its number may count up. */
  aniItem(delay: number, isCounting = true) {
    const { eFlash: flash, newDot, cell } = this;
    // The flash covers the cell from now until it fades: its width of 152 is about the cell's 112
    // times 1.36.
    flash.opacity = 255;
    // With a delay of 1, the flash fades from 1.1 to 1.35 seconds and the tag grows from 1.3 to
    // 1.55.
    tween(flash)
      .delay(delay + 0.1)
      .call(() => this.quality > rareQuality && popShred(0, 20, this.node))
      .to(0.25, { opacity: 0 }, "quadOut")
      .start();
    newDot.scale = 0;
    tween(newDot)
      .delay(delay + 0.3)
      .to(0.25, { scale: 1 }, "backOut")
      .start();
    const { cnt } = this.data;
    if (!isCounting || cnt < 10) return;
    // This tween moves nothing; it keeps the wait on `cell.node`, where `stopAction` can cancel it
    // before the count starts.
    tween(cell.node)
      .delay(delay)
      .call(() => countUp(cell.amount, 0, cnt, (value) => `x${Utils.formatNum(value)}`))
      .start();
  }

  /** Shows everything as it is in the end. */
  stopAction() {
    const { eFlash: flash, newDot, cell } = this;
    for (const node of [flash, newDot, cell.node, cell.amount.node]) stopTweens(node);
    newDot.scale = 1;
    flash.opacity = 0;
    // A count that was cut short leaves a partial number, so the cell gets its data again.
    cell.data = this.data;
  }
}
