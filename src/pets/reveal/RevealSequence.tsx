import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, type Node, Sprite, tween } from "#engine";
import { PetNature } from "../model/PetsProxy.ts";
import type { PetSheet } from "./PetSheet.tsx";

type Step = (next: () => void) => void;

/** Builds a pet's values up step by step. Every movement belongs to this node, so destroying it stops them all. */
export class RevealSequence extends Component {
  sheet!: PetSheet;

  play(onEnd: () => void) {
    const { firstProp = [], secondProp = [], prop1, score1, nature } = this.sheet.data;
    const [firstScore, secondScore] = [firstProp.at(-1) ?? 0, secondProp.at(-1) ?? 0];
    const { pedigree, natureNode } = this.sheet;
    const all = [0, 1, 2];
    const isLoyal = nature === PetNature.Loyalty;
    const steps = [
      this.actScore(0, firstScore, 0),
      this.pulse(pedigree.node),
      this.actPropUp(pedigree.node, all, firstProp, secondProp, 0.5),
      this.actScore(firstScore, secondScore, 0.2),
      this.stamp(natureNode, 3, 0),
      this.actPropUp(natureNode, isLoyal ? all : [nature - 1], secondProp, prop1, isLoyal ? 0.5 : 0.3),
      this.actScore(secondScore, score1, 0.2),
      this.actQuality(),
    ];
    const next = () => (steps.shift() ?? onEnd)(next);
    next();
  }

  private count(from: number, to: number, seconds: number, show: (value: number) => void) {
    const counter = { value: from };
    return tween(counter, this.node)
      .to(seconds, { value: to }, "linear", () => show(counter.value))
      .call(() => show(to));
  }

  private actScore(from: number, to: number, pause: number): Step {
    return (next) =>
      this.count(from, to, 0.6, (score) => this.sheet.meter.show(score))
        .delay(pause)
        .call(next)
        .start();
  }

  private pulse(node: Node): Step {
    return (next) => tween(node, this.node).delay(0.2).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).call(next).start();
  }

  private stamp(node: Node, scale: number, pause: number): Step {
    return (next) => {
      Object.assign(node, { active: true, scale, opacity: 0 });
      tween(node, this.node).to(0.6, { scale: 1, opacity: 255 }, "backOut").delay(pause).call(next).start();
    };
  }

  /** A spark flies from `source` to each of the attributes, which then counts up. */
  private actPropUp(source: Node, indices: number[], from: number[], to: number[], seconds: number): Step {
    const { sheet, node } = this;
    return (next) => {
      for (const index of indices) {
        const spark = node.add(
          <Sprite name="Particle" src="image/kit/star" fit={[48, 48]} {...node.toLocal(source.toWorld())} />,
        );
        const rise = this.count(from[index] ?? 0, to[index] ?? 0, seconds, (value) =>
          sheet.showAttribute(index, value),
        );
        if (index === indices.at(-1)) rise.call(next);
        tween(spark)
          .to(0.5, { ...node.toLocal((sheet.propLabels[index]?.node ?? source).toWorld()), angle: 216 }, "sineInOut")
          .call(() => {
            rise.start();
            spark.destroy();
          })
          .start();
      }
    };
  }

  private actQuality(): Step {
    const { sheet } = this;
    return (next) => {
      Object.assign(sheet.light, { active: true, scale: 0, opacity: 0 });
      tween(sheet.light, this.node)
        .delay(0.2)
        .to(0.4, { scale: 1, opacity: 255 }, "backOut")
        .call(() => {
          sheet.dress();
          sheet.figure.play("win_01");
          SoundManager._ins.playEffect(SoundType.pet_1_adult);
          EventCenter.dispatchEvent(EventConst.PetTaskIsPetFinish);
        })
        .start();
      this.stamp(sheet.quality.node, 2, 0.2)(next);
    };
  }
}
