/*
 * Moves a view's body in and out together with its backdrop, and tells the caller through a
 * callback when the movement has ended. Opening begins in effectIn, which may first hold the body
 * invisible while its pictures load; play then picks the effect and passes slides on to slide.
 * Closing goes through the same play, unless it is set to skip the effect. The ready promise ties
 * a waiting opening to its call: a later effectIn or effectOut replaces it, and the old wait then
 * ends without calling back.
 */
import {
  Component,
  clock,
  type Easing,
  isToLoad,
  type Node,
  preloadPictures,
  Sprite,
  stage,
  stopTweens,
  tween,
  Widget,
} from "#engine";

type Side = "top" | "bottom" | "left" | "right";
const opposite = { top: "bottom", bottom: "top", left: "right", right: "left" } as const;

/** How long a body waits for its pictures, in milliseconds, rather than open with holes. */
const patience = 500;

/** The opening and closing movement of a view's body. */
export class DialogAction extends Component {
  effect: "none" | "scaleJump" | "fadeIn" | "slideIn" = "scaleJump";
  duration = 0.4;
  /** Whether closing plays the effect backwards; otherwise the body goes at once. */
  isReverse = true;
  /** The side from which `slideIn` enters. */
  side: Side = "bottom";
  /** The backdrop; it fades in and out with the body. */
  shade: Node | null = null;
  private isClosing = false;
  /** What the opening waits for. */
  private ready: Promise<unknown> | null = null;
  /**
   * Where the body lies when open. It is taken at the first slide and kept, because after a
   * closing the node or its margins are outside the screen and could not serve as the goal of the
   * next opening.
   */
  private rest: { x: number; y: number; margins: Record<string, number | undefined> } | null = null;

  effectIn(done?: () => void) {
    stopTweens(this.node);
    this.node.opacity = 255;
    this.isClosing = false;
    this.ready = null;
    const missing = this.node
      .findComponents(Sprite)
      .map(({ src }) => src)
      .filter(isToLoad);
    if (missing.length) void this.enterWith(missing, done);
    else this.play("in", done);
  }

  private async enterWith(pictures: string[], done?: () => void) {
    const { node, shade } = this;
    const ready = Promise.race([preloadPictures(pictures), clock.wait(patience)]);
    this.ready = ready;
    node.opacity = 0;
    if (shade) shade.opacity = 0;
    await ready;
    // During the wait the component may have gone, or a closing may have begun that no opening
    // must follow.
    if (!this.isValid || this.ready !== ready) return;
    node.opacity = 255;
    this.play("in", done);
  }

  /** A call while the closing effect runs is ignored. */
  effectOut(done?: () => void) {
    if (this.isClosing) return;
    this.isClosing = true;
    this.ready = null;
    stopTweens(this.node);
    const end = () => {
      // Cleared before the callback, so that done may itself start the next effect.
      this.isClosing = false;
      done?.();
    };
    if (this.isReverse) this.play("out", end);
    else end();
  }

  private play(way: "in" | "out", done?: () => void) {
    const { node, duration, shade } = this;
    const easing: Easing = way === "in" ? "backOut" : "backIn";
    // Used as the scale itself and as a factor of the opacity: 1 leads to scale 1 and opacity 255,
    // 0 leads both to 0.
    const end = way === "in" ? 1 : 0;
    if (shade) {
      stopTweens(shade);
      if (way === "in") shade.opacity = 0;
      tween(shade)
        .to(duration, { opacity: 255 * end })
        .start();
    }
    // A closing starts from where it finds the body: the opening may not have ended.
    if (this.effect === "scaleJump") {
      if (way === "in") node.scale = 0;
      tween(node)
        .to(duration, { scale: end }, easing)
        .call(() => done?.())
        .start();
    } else if (this.effect === "fadeIn") {
      if (way === "in") node.opacity = 0;
      tween(node)
        .to(duration, { opacity: 255 * end }, easing)
        .call(() => done?.())
        .start();
    } else if (this.effect === "slideIn") this.slide(way, done);
    else done?.();
  }

  private slide(way: "in" | "out", done?: () => void) {
    const { node, side, duration } = this;
    const widget = node.getComponent(Widget);
    this.rest ??= { x: node.x, y: node.y, margins: { ...widget?.margins } };
    const { rest } = this;
    const across = side === "left" || side === "right";
    // A body whose width or height comes out as 0 moves by the stage's size instead, so it still
    // travels.
    const far = across ? node.width * node.scaleX || stage.width : node.height * node.scaleY || stage.height;
    if (widget) {
      const other = opposite[side];
      const outside: Record<string, number> = {};
      // Only margins that are set take part, and a margin of 0 counts as set. Sliding from the
      // bottom with far at 300, a bottom margin of 20 becomes -280 and a top margin of 50 becomes
      // 350.
      if (rest.margins[side] !== undefined) outside[side] = rest.margins[side] - far;
      if (rest.margins[other] !== undefined) outside[other] = rest.margins[other] + far;
      const inside = Object.fromEntries(Object.keys(outside).map((key) => [key, rest.margins[key]!]));
      if (way === "in") Object.assign(widget.margins, outside);
      tween(widget.margins as Record<string, number>, node)
        .to(duration, way === "in" ? inside : outside, "quadIn")
        .call(() => done?.())
        .start();
      return;
    }
    const outside = this.outside(node, far, across);
    if (way === "in") node.position = outside;
    tween<Node>(node)
      .to(duration, way === "in" ? { x: rest.x, y: rest.y } : outside, way === "in" ? "quadIn" : "quadOut")
      .call(() => done?.())
      .start();
  }

  private outside(node: Node, far: number, across: boolean) {
    const { rest, side } = this;
    const sign = side === "top" || side === "right" ? 1 : -1;
    // Half the stage is added to the body's own size. From the bottom, with a height of 300 on a
    // stage 1280 high, this is -(300 + 640) = -940 from the resting place. It needs rest, which
    // slide sets first.
    const way = sign * (far + (across ? stage.width : stage.height) / 2);
    return across ? { x: rest!.x + way, y: node.y } : { x: node.x, y: rest!.y + way };
  }
}
