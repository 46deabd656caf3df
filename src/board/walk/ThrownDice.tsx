import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, type Label, Node, Skeleton, stopTweens, tween, type Vec2 } from "#engine";

/** When the dice first touch the ground, in seconds. */
const landing = 0.45;
/** How long they stay visible, and how much of that they take to vanish. */
const reading = 1;
const leaving = 0.2;

/** The two dice of a roll: they tumble onto the screen, show their sum, and vanish. */
export class ThrownDice extends Component {
  private first!: Skeleton;
  private second!: Skeleton;
  private sum!: Label;

  override render() {
    return (
      <Node>
        <Skeleton name="Dice1" src="spine/dice/dice" ref={(die) => (this.first = die)} active={false} />
        <Skeleton name="Dice2" src="spine/dice/dice" ref={(die) => (this.second = die)} active={false} />
        <Caption
          ref={(label) => (this.sum = label)}
          fontSize={110}
          outlineColor={colours.orangeEdge}
          outlineWidth={12}
          scale={0}
        />
      </Node>
    );
  }

  /** Throws them from a place on the stage; resolves when they can be read. */
  async throw([face, face2]: [number, number], from: Vec2) {
    SoundManager._ins.playEffect(SoundType.petSmash_dice_roll);
    const { first, second, sum } = this;
    const place = { x: getRandomRange(-130, -60), y: getRandomRange(-150, 150) - 50 };
    const place2 = { x: getRandomRange(150, 200), y: getRandomRange(-150, 150) - 150 };
    const start = this.node.toLocal(from);
    sum.string = String(face + face2);
    sum.node.position = { x: (place.x + place2.x) / 2, y: Math.max(place.y, place2.y) + 130 };
    await Promise.all([toss(first, face, start, place), toss(second, face2, start, place2)]);
  }

  /** Shows their sum for a moment; then all vanish. */
  async showSum() {
    const { node } = this.sum;
    await tween(node)
      .to(0.25, { scale: 1 }, "backOut")
      .delay(reading - leaving - 0.25)
      .played();
    for (const die of [this.first, this.second])
      tween(die.node).to(leaving, { scale: 0.4, opacity: 0 }, "sineIn").start();
    await tween(node).to(leaving, { scale: 0 }, "backIn").played();
    this.clear();
  }

  clear() {
    for (const { node } of [this.first, this.second, this.sum]) stopTweens(node);
    for (const { node } of [this.first, this.second]) node.active = false;
    this.sum.node.scale = 0;
  }
}

function toss(die: Skeleton, face: number, from: Vec2, to: Vec2) {
  const { node } = die;
  stopTweens(node);
  Object.assign(node, { active: true, position: from, scale: 1.4, opacity: 255 });
  tween<Node>(node).to(landing, to, "sineOut").start();
  return die.played(`shaizi0${face}`);
}
