/*
 * Plays the build-up of a pet's values on a `PetSheet` that belongs to the view. `play` awaits one
 * step after another: first score, pedigree, second score, nature, final score, and at last the
 * light together with the quality stamp. The steps draw on the sheet through `count`, `stamp` and
 * `actPropUp`, and each starts from the numbers at which the one before it stopped. Nothing is
 * shown correctly unless `sheet` has been assigned before `play` starts.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, type Node, Sprite, tween } from "#engine";
import { PetNature } from "../model/PetsProxy.ts";
import type { PetSheet } from "./PetSheet.tsx";

/** Builds a pet's values up step by step. Every movement belongs to this node, so destroying it stops them all. */
export class RevealSequence extends Component {
  /**
   * Set by the owner; `PetsCultivatingFinishView` does it in `onOpen`, before it calls `play`.
   */
  sheet!: PetSheet;

  async play() {
    const { firstProp = [], secondProp = [], prop1, score1, nature } = this.sheet.data;
    // The last element of each list is the score, while indices 0 to 2 are the attributes. For
    // [10, 20, 30, 60] the attributes count to 10, 20 and 30 and the meter to 60. A missing or
    // empty list counts as 0.
    const [firstScore, secondScore] = [firstProp.at(-1) ?? 0, secondProp.at(-1) ?? 0];
    const { pedigree, natureNode } = this.sheet;
    const all = [0, 1, 2];
    const isLoyal = nature === PetNature.Loyalty;

    await this.actScore(0, firstScore);
    await tween(pedigree.node, this.node).delay(0.2).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).played();
    await this.actPropUp(pedigree.node, all, firstProp, secondProp, 0.5);
    await this.actScore(firstScore, secondScore, 0.2);
    await this.stamp(natureNode, 3);
    // Loyalty raises all three attributes. Any other nature raises one, at index `nature - 1`, so
    // nature 2 sends a single spark to index 1.
    await this.actPropUp(natureNode, isLoyal ? all : [nature - 1], secondProp, prop1, isLoyal ? 0.5 : 0.3);
    await this.actScore(secondScore, score1, 0.2);
    await Promise.all([this.shine(), this.stamp(this.sheet.quality.node, 2, 0.2)]);
  }

  /**
   * Returns the tween without starting it, so that a caller can still chain a delay. The last call
   * shows `to` itself, which makes the end value exact whatever the final step of the tween gave.
   */
  private count(from: number, to: number, seconds: number, show: (value: number) => void) {
    const counter = { value: from };
    return tween(counter, this.node)
      .to(seconds, { value: to }, "linear", () => show(counter.value))
      .call(() => show(to));
  }

  private actScore(from: number, to: number, pause = 0) {
    return this.count(from, to, 0.6, (score) => this.sheet.meter.show(score))
      .delay(pause)
      .played();
  }

  private stamp(node: Node, scale: number, pause = 0) {
    Object.assign(node, { active: true, scale, opacity: 0 });
    return tween(node, this.node).to(0.6, { scale: 1, opacity: 255 }, "backOut").delay(pause).played();
  }

  /** A spark flies from `source` to each of the attributes, which then counts up. */
  private async actPropUp(source: Node, indices: number[], from: number[], to: number[], seconds: number) {
    // The sparks are children of this node, but source and labels have other parents, so positions
    // pass through world coordinates. Without a label at `index`, the spark flies to its own
    // source.
    const { sheet, node } = this;
    const raise = async (index: number) => {
      const spark = node.add(
        <Sprite name="Particle" src="image/kit/star" fit={[48, 48]} {...node.toLocal(source.toWorld())} />,
      );
      const target = node.toLocal((sheet.propLabels[index]?.node ?? source).toWorld());
      await tween(spark)
        .to(0.5, { ...target, angle: 216 }, "sineInOut")
        .played();
      spark.destroy();
      await this.count(from[index] ?? 0, to[index] ?? 0, seconds, (value) =>
        sheet.showAttribute(index, value),
      ).played();
    };
    // All sparks fly at the same time, and the step ends when the slowest count is done.
    await Promise.all(indices.map(raise));
  }

  /** The pet stands in the light, in the outfit of its grade. */
  private async shine() {
    const { sheet } = this;
    Object.assign(sheet.light, { active: true, scale: 0, opacity: 0 });
    await tween(sheet.light, this.node).delay(0.2).to(0.4, { scale: 1, opacity: 255 }, "backOut").played();
    sheet.dress();
    sheet.figure.play("win_01");
    SoundManager._ins.playEffect(SoundType.pet_1_adult);
    EventCenter.dispatchEvent(EventConst.PetTaskIsPetFinish);
  }
}
