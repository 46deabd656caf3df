import { Container, Graphics } from "pixi.js";
import type { Rect, Vec2 } from "../math.ts";
import { Component } from "../scene/component.ts";

/** Shapes per group. Adding a shape rebuilds only the last group. */
const groupSize = 40;

/**
 * Lines and shapes drawn by code, in the node's space. They accumulate until `clear`. As the `stencil` of a `Mask` they
 * are invisible and define its shape.
 */
export class Drawing extends Component {
  readonly view = new Container();
  private group: Graphics | null = null;
  private count = 0;

  override attach(node: Component["node"]) {
    node.addView(this.view);
    super.attach(node);
  }

  /** A line through points, with round ends and corners. */
  line(points: readonly Vec2[], width: number, color = 0xffffff, alpha = 1) {
    const [first, ...others] = points;
    if (!first) return;
    const pencil = this.pencil.moveTo(first.x, -first.y);
    for (const { x, y } of others) pencil.lineTo(x, -y);
    pencil.stroke({ width, color, alpha, cap: "round", join: "round" });
  }

  circle({ x, y }: Vec2, radius: number, color = 0xffffff, alpha = 1) {
    this.pencil.circle(x, -y, radius).fill({ color, alpha });
  }

  rect({ x, y, width, height }: Rect, color = 0xffffff, alpha = 1, round = 0) {
    this.pencil.roundRect(x, -y - height, width, height, round).fill({ color, alpha });
  }

  polygon(corners: readonly Vec2[], color = 0xffffff, alpha = 1) {
    this.pencil.poly(corners.map(({ x, y }) => ({ x, y: -y }))).fill({ color, alpha });
  }

  clear() {
    for (const group of this.view.removeChildren()) group.destroy();
    this.group = null;
  }

  private get pencil(): Graphics {
    if (!this.group || this.count === groupSize) {
      this.group = this.view.addChild(new Graphics());
      this.count = 0;
    }
    this.count++;
    return this.group;
  }
}
