import { TalkBubble, Talker, talkPlaces } from "#core/kit/guide/talk.tsx";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Component, Node, type RichText, type Skeleton, stage, stopTweens, tween } from "#engine";

/** Her figure with the bubble beside it. */
const figure = { width: 300, height: 560 };
/** Where her feet usually stand, from the middle of the screen. */
const floor = -360;
/** What she leaves free around a target, and below herself. */
const gap = 22;

/** The girl who leads through the guides, with her speech bubble. */
export class NewGuideTalkItem extends Component {
  private person!: Skeleton;
  private bubble!: Node;
  private words!: RichText;

  override render() {
    this.bubble = <TalkBubble name="TalkNode" wordsRef={(words) => (this.words = words)} {...talkPlaces.bubble} />;
    return (
      <Node y={floor}>
        <Talker name="PersonNode" ref={(person) => (this.person = person)} x={outside()} />
        {this.bubble}
      </Node>
    );
  }

  initItem() {
    for (const node of [this.person.node, this.bubble]) stopTweens(node);
    this.bubble.scale = 0;
    this.person.node.x = outside();
  }

  /** Says the text of a key; with `isMoving` she slides in first. */
  playTalkAction(text: TextKey | "", isMoving: boolean, done = () => {}) {
    const { person } = this;
    const entrance = isMoving ? 0.3 : 0;
    this.initItem();
    this.words.text = text;
    if (isMoving) tween(person.node).to(entrance, talkPlaces.girl, "sineIn").start();
    else person.node.x = talkPlaces.girl.x;
    person.play("talk", { next: "animation" });
    tween(this.bubble).delay(entrance).to(0.3, { scale: 1 }, "backOut").call(done).start();
  }

  /** Takes 0.5 s, also while she is hidden. */
  actionPersonLeave(done: () => void) {
    const { bubble, person } = this;
    for (const node of [person.node, bubble]) stopTweens(node);
    tween(bubble).to(0.2, { scale: 0 }, "backIn").start();
    tween(person.node).delay(0.2).to(0.3, { x: outside() }, "sineIn").start();
    // Timed on the parent, which stays active.
    tween(this.node.parent!).delay(0.5).call(done).start();
  }

  /** Stands where she hides as little as possible of a target. */
  keepClearOf(target: Node | null) {
    this.node.y = floor;
    if (!target) return;
    const edge = stage.height / 2;
    const { y, height } = target.worldBox;
    const [low, high] = [y - edge - gap, y - edge + height + gap];
    const hidden = (feet: number) => Math.max(0, Math.min(feet + figure.height, high) - Math.max(feet, low));
    const places = [floor, gap - edge, Math.min(high, edge - figure.height)];
    const [best] = [...places].sort((a, b) => hidden(a) - hidden(b));
    this.node.y = best!;
  }
}

const outside = () => -stage.width / 2 - figure.width;
