import { Component, guard, Skeleton, stopTweens, type Tween, tween, type Vec2 } from "#engine";
import type { roleStatus } from "./roleStatus.ts";

/** Units per second. */
export const usualPace = 60;
/** The figures' pictures are larger than they appear on the island. */
const figureScale = 0.62;
/** Small limbs need not move on every frame. */
const limbTime = 0.045;

/**
 * A walking figure; the node's position is at its feet. There may be hundreds, so each is a single skeleton, its bubble
 * included, and only those near the screen are active.
 */
export class Walker extends Component implements Vec2 {
  /** The emoji last shown; null before the first. */
  status: roleStatus | null = null;
  protected figure!: Skeleton;
  /** Where it is; the node only follows while it is near the screen. */
  x = 0;
  y = 0;
  private pose = "idle";
  private shownPose = "";
  /** Seconds since the limbs last moved; random at first, to spread the work over frames. */
  private behind = Math.random() * limbTime;
  private goal: Vec2 | null = null;
  /** The direction and the remaining distance to the goal. */
  private direction: Vec2 = { x: 0, y: 0 };
  private left = 0;
  private arrived: () => void = () => {};
  private isBack = false;
  private fading: Tween<object> | null = null;
  private _pace = usualPace;

  override render() {
    return <Skeleton ref={(figure) => (this.figure = figure)} src="spine/person" scale={figureScale} paused />;
  }

  /** Units per second; the walk animation follows it. */
  get pace() {
    return this._pace;
  }
  set pace(value: number) {
    this._pace = value;
    this.figure.timeScale = value / usualPace;
  }

  /** Resets a pooled figure and gives it a look. */
  protected dress(look: number) {
    this.removeAllAction();
    this.figure.src = look > 10 ? "spine/role/special" : "spine/person";
    this.figure.skin = String(look);
    this.pace = usualPace;
    this.status = null;
  }

  /** Stops the figure's walk and effects. */
  removeAllAction() {
    this.goal = null;
    stopTweens(this.node);
    this.node.opacity = 255;
    this.figure.clear();
    this.shownPose = "";
  }

  /** Hides the figure in a door, or shows it again. */
  protected vanish(isGone: boolean) {
    this.fading?.stop();
    this.fading = tween(this.node).to(0.15, { opacity: isGone ? 0 : 255 });
    this.fading.start();
  }

  // --- Walking ---

  protected standAt(place: Vec2) {
    this.x = place.x;
    this.y = place.y;
    this.node.position = place;
  }

  /** Faces a point and walks there in a straight line, dropping any earlier goal. */
  walkTo(place: Vec2, arrived: () => void) {
    const [dx, dy] = [place.x - this.x, place.y - this.y];
    this.left = Math.hypot(dx, dy);
    this.direction = { x: dx / (this.left || 1), y: dy / (this.left || 1) };
    this.goal = place;
    this.arrived = arrived;
    this.roleDir(place);
    if (this.isBack) this.pose = dx < 0 ? "walk_back_left" : "walk_back";
    else this.pose = dx > 0 ? "walk_front_right" : "walk_front";
  }

  /** Turns towards a place. Those who go up the screen are seen from behind. */
  roleDir({ y }: Vec2) {
    this.isBack = y >= this.y;
  }

  stand() {
    this.pose = this.isBack ? "idle_back" : "idle";
  }

  sit() {
    this.pose = "sit";
  }

  /** Advances the walk; time left over at one goal is spent on the way to the next. */
  step(seconds: number) {
    this.behind += seconds;
    let way = seconds * this._pace;
    while (this.goal) {
      const { goal, direction } = this;
      const left = Math.max(this.left - way, 0);
      this.x = goal.x - direction.x * left;
      this.y = goal.y - direction.y * left;
      way -= this.left;
      this.left = left;
      if (left > 0) return;
      this.goal = null;
      guard(this.arrived);
    }
  }

  /** Moves the node to the figure's position, if it is active. */
  show() {
    const { node, figure, pose } = this;
    if (!node.active) return;
    node.position = this;
    if (this.behind < limbTime) return;
    if (this.shownPose !== pose) figure.animation = pose;
    this.shownPose = pose;
    figure.pass(this.behind);
    this.behind = 0;
  }

  // --- Emoji and effects ---

  /** Shows an emoji for a moment or, with `isKept`, until the figure is recycled. */
  showStatus(status: roleStatus, isKept = false) {
    this.status = status;
    if (!isKept && !this.node.active) return;
    this.figure.play(isKept ? `keep_${status}` : `think_${status}`, { loop: isKept, track: 1 });
  }

  protected get isTelling() {
    return this.figure.playing(1) !== null;
  }

  /** Surrounds an ordinary figure with wind and dust for some seconds. */
  protected showHurry(seconds: number) {
    if (!this.node.active || this.figure.src !== "spine/person") return;
    this.figure.src = "spine/role/speedUp";
    const end = () => {
      this.figure.src = "spine/person";
    };
    tween(this.node).delay(seconds).call(end).start();
  }
}
