import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, type Label, Node, Skeleton, stopTweens, tween, type Vec2 } from "#engine";

/** When they first touch the ground, in seconds. */
const landing = 0.45;
/** How long the dice lie there to be read, in seconds. */
const reading = 1;

/** The two dice of a roll: they tumble onto the screen, tell their sum, and go. */
export class ThrownDice extends Component {
  private dice: Skeleton[] = [];
  private sum!: Label;

  override render() {
    const die = (name: string) => (
      <Skeleton name={name} src="spine/dice/dice" ref={(made) => this.dice.push(made)} active={false} />
    );
    return (
      <Node>
        {die("Dice1")}
        {die("Dice2")}
        <Caption
          ref={(label) => (this.sum = label)}
          x={34}
          y={70}
          fontSize={110}
          outlineColor={colours.orangeEdge}
          outlineWidth={12}
          scale={0}
        />
      </Node>
    );
  }

  /** They fly out of a place on the stage; `done` is called when they have gone. */
  throw(faces: [number, number], from: Vec2, done: () => void) {
    SoundManager._ins.playEffect(SoundType.petSmash_dice_roll);
    const places = [
      { x: getRandomRange(-130, -60), y: getRandomRange(-150, 150) - 50 },
      { x: getRandomRange(150, 200), y: getRandomRange(-150, 150) - 150 },
    ];
    const start = this.node.toLocal(from);
    for (const [index, die] of this.dice.entries()) {
      const { node } = die;
      stopTweens(node);
      Object.assign(node, { active: true, position: start, scale: 1.4, opacity: 255 });
      tween<Node>(node).to(landing, places[index]!, "sineOut").start();
      const onEnd = index === 0 ? () => this.tell(faces[0] + faces[1], done) : undefined;
      die.play(`shaizi0${faces[index]}`, { onEnd });
    }
  }

  private tell(sum: number, done: () => void) {
    const { node } = this.sum;
    this.sum.string = String(sum);
    stopTweens(node);
    node.scale = 0;
    const leaving = 0.2;
    tween(node)
      .to(0.25, { scale: 1 }, "backOut")
      .delay(reading - 0.25 - leaving)
      .call(() => {
        for (const die of this.dice) tween(die.node).to(leaving, { scale: 0.4, opacity: 0 }, "sineIn").start();
      })
      .to(leaving, { scale: 0 }, "backIn")
      .call(() => {
        for (const die of this.dice) die.node.active = false;
      })
      .call(done)
      .start();
  }
}
