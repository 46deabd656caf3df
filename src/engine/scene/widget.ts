import { Component } from "./component.ts";
import type { Node } from "./node.ts";

/** Distances from the parent's edges; two opposite ones stretch the node between them. */
export interface Margins {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  /** Distances of the node's middle from the parent's. */
  centerX?: number;
  centerY?: number;
}

/** The margins of a node that fills its parent. */
export const fill: Margins = { left: 0, right: 0, top: 0, bottom: 0 };

/**
 * Keeps a node at its distances from the edges of its parent, whatever size that takes. The margins can be tweened:
 * `tween(widget.margins, widget).to(0.3, { top: 20 })` moves the node.
 */
export class Widget extends Component {
  /** The margins without the proxy that watches them. */
  #values: Margins = {};
  #margins: Margins = this.#values;
  #parent: Node | null = null;
  #follow = () => this.align();

  get margins(): Margins {
    return this.#margins;
  }
  set margins(values: Margins) {
    const set = (target: Margins, key: string | symbol, value: unknown) => {
      Reflect.set(target, key, value);
      this.align();
      return true;
    };
    this.#values = { ...values };
    this.#margins = new Proxy(this.#values, { set });
    this.align();
  }

  /** Adjusts the margins so that the node stays where it is under its new parent. */
  fitTo(parent: Node) {
    const { x, y, width, height, scaleX, scaleY, anchorX, anchorY } = this.node;
    const outer = parent.box;
    const left = x - width * scaleX * anchorX - outer.x;
    const bottom = y - height * scaleY * anchorY - outer.y;
    const right = outer.width - left - width * scaleX;
    const top = outer.height - bottom - height * scaleY;
    const now = { left, right, top, bottom, centerX: (left - right) / 2, centerY: (bottom - top) / 2 };
    for (const key of Object.keys(this.#values) as (keyof Margins)[]) {
      if (this.#values[key] !== undefined) this.#values[key] = now[key];
    }
  }

  override onEnable() {
    this.#parent = this.node.parent;
    this.#parent?.resized.on(this.#follow);
    this.align();
  }

  override onDisable() {
    this.#parent?.resized.off(this.#follow);
  }

  override onBoxChanged() {
    this.align();
  }

  align() {
    const { parent } = this.node ?? {};
    if (!parent) return;
    const { left, right, top, bottom, centerX, centerY } = this.#margins;
    const outer = parent.box;
    const { node } = this;
    node.resize(
      left !== undefined && right !== undefined ? (outer.width - left - right) / (node.scaleX || 1) : node.width,
      top !== undefined && bottom !== undefined ? (outer.height - top - bottom) / (node.scaleY || 1) : node.height,
    );
    const width = node.width * node.scaleX;
    const height = node.height * node.scaleY;
    const { anchorX, anchorY } = node;
    if (left !== undefined) node.x = outer.x + left + width * anchorX;
    else if (right !== undefined) node.x = outer.x + outer.width - right - width * (1 - anchorX);
    else if (centerX !== undefined) node.x = outer.x + outer.width / 2 + centerX + width * (anchorX - 0.5);
    if (bottom !== undefined) node.y = outer.y + bottom + height * anchorY;
    else if (top !== undefined) node.y = outer.y + outer.height - top - height * (1 - anchorY);
    else if (centerY !== undefined) node.y = outer.y + outer.height / 2 + centerY + height * (anchorY - 0.5);
  }
}
