import { type Container, Texture } from "pixi.js";
import { clamp, type Vec2 } from "../math.ts";
import { Component } from "../scene/component.ts";
import { Node } from "../scene/node.ts";
import type { Drawing } from "./drawing.ts";
import { DrawMode } from "./drawModes.ts";
import { Patch } from "./patch.ts";
import { roundBox } from "./shapes.ts";
import { Sprite } from "./sprite.ts";

/**
 * Clips its node and the children to the node's box, or to a shape in it; touches are clipped too. While it is not
 * `enabled`, everything shows.
 */
export class Mask extends Component {
  private _round = 0;
  private _src = "";
  private _inverted = false;
  /** A drawing that defines the shape; it may be on the same node. Touches still use the box. */
  stencil: Drawing | null = null;
  private patch: Patch | null = null;
  private picture: Sprite | null = null;
  private view: Container | null = null;

  /** The radius of the box's corners. */
  get round() {
    return this._round;
  }
  set round(value: number) {
    this._round = value;
    this.cut();
  }

  /** A picture whose outline is the shape, stretched to the box. Touches still use the box. */
  get src() {
    return this._src;
  }
  set src(path: string) {
    this._src = path;
    this.cut();
  }

  /** Shows what lies outside of the shape instead. */
  get inverted() {
    return this._inverted;
  }
  set inverted(value: boolean) {
    this._inverted = value;
    this.cut();
  }

  override attach(node: Node) {
    super.attach(node);
    node.clip = (place) => !this.enabled || this.isOpen(node.toLocal(place));
    this.cut();
  }

  override updateActivity() {
    super.updateActivity();
    if (this.view && this.view.visible !== this.enabled) this.cut();
  }

  override onBoxChanged() {
    this.cut();
  }

  private isOpen(point: Vec2): boolean {
    if (this.stencil) return true;
    const { x, y, width, height } = this.node.box;
    const [wide, high] = [width / 2, height / 2];
    const radius = clamp(this._round, 0, Math.min(wide, high));
    const beyond = (at: number, half: number) => Math.max(Math.abs(at) - (half - radius), 0);
    const inside = Math.hypot(beyond(point.x - x - wide, wide), beyond(point.y - y - high, high)) <= radius;
    return inside !== this._inverted;
  }

  private cut() {
    const { node } = this;
    if (!node?.isValid) return;
    const view = this.stencil?.view ?? (this._src ? this.cutPicture() : this.cutBox());
    // The previous stencil would otherwise become visible.
    if (this.view && this.view !== view) this.view.visible = false;
    this.view = view;
    view.visible = this.enabled;
    if (this.enabled) node.view.setMask({ mask: view, inverse: this._inverted });
    else node.view.mask = null;
  }

  private cutBox() {
    this.patch ??= this.node.addView(new Patch());
    this.patch.show(Texture.WHITE, roundBox(this.node.box, this._round));
    return this.patch;
  }

  private cutPicture() {
    const { width, height, anchorX, anchorY } = this.node;
    if (!this.picture) {
      this.picture = new Node("stencil").addComponent(Sprite);
      this.picture.fixedSize = true;
      this.picture.node.view.addEffect(new DrawMode("cutout"));
      this.node.addView(this.picture.node.view);
    }
    const { node } = this.picture;
    node.resize(width, height);
    Object.assign(node, { anchorX, anchorY });
    this.picture.src = this._src;
    return node.view;
  }

  override end() {
    super.end();
    this.picture?.node.destroy();
  }
}
