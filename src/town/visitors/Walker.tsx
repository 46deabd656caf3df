import { Component, guard, Node, Skeleton, Sprite, stopTweens, tween, type Vec2 } from "#engine";
import type { roleStatus } from "./roleStatus.ts";

/** Units per second. */
export const usualPace = 60;
/** People are drawn larger than they stand on the island. */
const figureScale = 0.62;
const headHeight = 68;

/** Somebody who walks about on the island. The node's place is that of the feet. */
export class Walker extends Component {
  /** What the bubble has told last; null before the first. */
  status: roleStatus | null = null;
  protected figure!: Skeleton;
  private goal: Vec2 | null = null;
  /** The way there: its direction, and how long it still is. */
  private direction: Vec2 = { x: 0, y: 0 };
  private left = 0;
  private arrived: () => void = () => {};
  private isBack = false;
  private emoji: Sprite | null = null;
  private effects: Node[] = [];
  private _pace = usualPace;

  override render() {
    return (
      <Node size={[44, headHeight]} anchor={[0.5, 0]}>
        <Skeleton ref={(figure) => (this.figure = figure)} src="spine/person" scale={figureScale} />
      </Node>
    );
  }

  /** Units per second; the legs keep up. */
  get pace() {
    return this._pace;
  }
  set pace(value: number) {
    this._pace = value;
    this.figure.timeScale = value / usualPace;
  }

  /** Makes somebody new of a figure that has been used before. */
  protected dress(skin: number) {
    this.figure.skin = String(skin);
    this.pace = usualPace;
    this.status = null;
    this.removeAllAction();
  }

  /** Ends whatever goes on with the figure. */
  removeAllAction() {
    this.goal = null;
    stopTweens(this.node);
    this.node.opacity = 255;
    if (this.emoji) {
      stopTweens(this.emoji.node);
      this.emoji.node.scale = 0;
    }
    for (const effect of this.effects) effect.destroy();
    this.effects = [];
  }

  // --- Walking ---

  /** Faces a place and goes there in a straight line; whatever it was on the way to before is forgotten. */
  walkTo(place: Vec2, arrived: () => void) {
    this.roleDir(place.x, place.y);
    const [dx, dy] = [place.x - this.node.x, place.y - this.node.y];
    this.left = Math.hypot(dx, dy);
    this.direction = { x: dx / this.left, y: dy / this.left };
    this.goal = place;
    this.arrived = arrived;
    this.figure.animation = this.isBack ? "walk_back" : "walk_front";
  }

  /** Turns towards a place. Those who go up the screen are seen from behind. */
  roleDir(x: number, y: number) {
    this.isBack = y >= this.node.y;
    const isRight = x > this.node.x;
    // Drawn walking to the left from the front, and to the right from behind.
    this.figure.node.scaleX = isRight === this.isBack ? figureScale : -figureScale;
  }

  stand() {
    this.figure.animation = this.isBack ? "idle_back" : "idle";
  }

  sit() {
    this.figure.node.scaleX = figureScale;
    this.figure.animation = "sit";
  }

  /** Goes out of sight in a door, or comes out again. */
  protected vanish(isGone: boolean) {
    stopTweens(this.node);
    tween(this.node)
      .to(0.15, { opacity: isGone ? 0 : 255 })
      .start();
  }

  /** Goes on for a while; what is left of it at one place counts for the way to the next. */
  step(seconds: number) {
    let way = seconds * this._pace;
    while (this.goal) {
      const { node, goal, direction } = this;
      if (this.left > way) {
        this.left -= way;
        node.position = { x: goal.x - direction.x * this.left, y: goal.y - direction.y * this.left };
        return;
      }
      way -= this.left;
      node.position = goal;
      this.goal = null;
      guard(this.arrived);
    }
  }

  // --- Signs ---

  /** Shows what it thinks, for some seconds. */
  showStatus(status: roleStatus, seconds = 2) {
    this.status = status;
    const src = `image/role/emoji_${status}`;
    if (!this.emoji) this.node.add(<Sprite ref={(made) => (this.emoji = made)} y={headHeight} anchor={[0.5, 0]} />);
    const emoji = this.emoji!;
    const { node } = emoji;
    emoji.src = src;
    stopTweens(node);
    node.scale = 0;
    // Switching it off and on would cost more than keeping it.
    tween(node).to(0.3, { scale: 1 }, "backOut").delay(seconds).set({ scale: 0 }).start();
  }

  protected get isTelling() {
    return Boolean(this.emoji?.node.scale);
  }

  protected isBubbleAt(place: Vec2) {
    return this.isTelling && this.emoji!.node.hit(place);
  }

  /** Surrounds the figure with an effect that has a part behind it and one in front; without a time it stays. */
  protected surround(src: string, seconds?: number) {
    const behind = this.node.add(<Skeleton src={src} animation="animation1" />, 0);
    const front = this.node.add(<Skeleton src={src} animation="animation2" />);
    this.effects.push(behind, front);
    if (seconds === undefined) return;
    const end = () => {
      behind.destroy();
      front.destroy();
    };
    tween(behind).delay(seconds).call(end).start();
  }
}
