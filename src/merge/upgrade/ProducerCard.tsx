/*
 * Draws a card with a producer's level, picture and numbered points, and can play a level-up
 * flourish on it. Rendering fills the refs, so show and pop both need a rendered card. show puts
 * the content in and hides the light; pop starts the light and bounces the picture that show has
 * set.
 */
import { colours, Ground, Line, Name } from "#core/kit/index.ts";
import { Component, type Label, Node, Skeleton, Sprite, tween } from "#engine";
import type { MergeItem } from "../rules/types.ts";
import { pointsOf, producerPicture } from "./producerTexts.ts";

/** A producer at one level, with what it makes there. */
export class ProducerCard extends Component {
  private level!: Label;
  private picture!: Sprite;
  private light!: Skeleton;
  private points!: Label;

  override render() {
    return (
      <Node size={[290, 440]}>
        <Ground src="image/kit/row" />
        <Name name="Level" ref={(level) => (this.level = level)} y={176} />
        <Sprite src="image/kit/tile" size={[250, 200]} y={46} />
        <Skeleton ref={(light) => (this.light = light)} src="spine/merge/levelUp" y={46} scale={1.8} active={false} />
        <Sprite ref={(picture) => (this.picture = picture)} fit={[176, 176]} y={46} />
        <Line
          ref={(points) => (this.points = points)}
          anchor={[0, 1]}
          x={-124}
          y={-70}
          fontSize={23}
          maxWidth={256}
          color={colours.text}
        />
      </Node>
    );
  }

  show(producer: MergeItem, level: string) {
    this.level.string = level;
    this.picture.src = producerPicture(producer);
    // One point to a line: outside Chinese, a description "a,,c" becomes "1.a" and "3.c".
    this.points.string = pointsOf(producer).join("\n");
    this.light.node.active = false;
  }

  pop() {
    this.light.node.active = true;
    this.light.play("show");
    // From nothing the picture swells to 1.1, then settles back at its full size of 1.
    this.picture.node.scale = 0;
    tween(this.picture.node).to(0.1, { scale: 1.1 }).to(0.05, { scale: 1 }).start();
  }
}
