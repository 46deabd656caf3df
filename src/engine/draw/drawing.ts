import { Container, Texture } from "pixi.js";
import type { Rect, Vec2 } from "../math.ts";
import { Component } from "../scene/component.ts";
import { Patch, type Shape } from "./patch.ts";
import { roundBox, straight, together } from "./shapes.ts";

/** Shapes per group. Adding a shape rebuilds only the last group. */
const groupSize = 40;

/**
 * Lines and shapes drawn by code, in the node's space. They accumulate until `clear`. As the `stencil` of a `Mask` they
 * are invisible and define its shape.
 */
export class Drawing extends Component {
  /** The colour of what is drawn from now on. */
  color = 0xffffff;
  readonly view = new Container();
  private group: { patch: Patch; shape: Shape; count: number } | null = null;

  override attach(node: Component["node"]) {
    node.addView(this.view);
    super.attach(node);
  }

  /** A straight line with round ends. */
  line(from: Vec2, to: Vec2, width: number) {
    this.add(straight(from, to, width));
  }

  circle({ x, y }: Vec2, radius: number) {
    this.add(roundBox({ x: x - radius, y: y - radius, width: radius * 2, height: radius * 2 }, radius));
  }

  rect(rect: Rect) {
    this.add(roundBox(rect, 0));
  }

  clear() {
    for (const patch of this.view.removeChildren()) patch.destroy();
    this.group = null;
  }

  private add(shape: Shape) {
    const { group, color } = this;
    if (group && group.count < groupSize && group.patch.tint === color) {
      group.shape = together(group.shape, shape);
      group.count++;
    } else {
      const patch = this.view.addChild(new Patch());
      patch.tint = color;
      this.group = { patch, shape, count: 1 };
    }
    this.group!.patch.show(Texture.WHITE, this.group!.shape);
  }
}
