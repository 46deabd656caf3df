import { NineSliceSprite, Sprite as PixiSprite, Texture } from "pixi.js";
import { Component } from "./component.ts";
import { greyFilter } from "./grey.ts";
import { hasPicture, loadedPicture, loadPicture, type Picture, pictureSize } from "./pictures.ts";

/** A picture drawn at any size without scaling the node's children. */
class Quad extends PixiSprite {
  drawWidth = 0;
  drawHeight = 0;

  private drawn = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  override get visualBounds() {
    const box = this.drawn;
    box.minX = -this._anchor._x * this.drawWidth;
    box.maxX = box.minX + this.drawWidth;
    box.minY = -this._anchor._y * this.drawHeight;
    box.maxY = box.minY + this.drawHeight;
    return box;
  }

  protected override updateBounds() {
    const { minX, maxX, minY, maxY } = this.visualBounds;
    this._bounds.set(minX, minY, maxX, maxY);
  }

  resize(width: number, height: number) {
    this.drawWidth = width;
    this.drawHeight = height;
    this.onViewUpdate();
  }
}

/**
 * Shows a picture, given by its path. The node takes the picture's size unless it was given one (`width` or `height`);
 * a nine-sliced picture then keeps its corners, any other is stretched. The picture asked for last wins, however late
 * an earlier one arrives; until the first is there, nothing shows.
 */
export class Sprite extends Component {
  private _src = "";
  private _color = 0xffffff;
  private _grey = false;
  private quad: Quad | NineSliceSprite | null = null;
  private picture: Picture | null = null;
  /** True keeps the node's size when a picture is set. */
  fixedSize = false;

  get src() {
    return this._src;
  }
  set src(path: string) {
    if (path === this._src) return;
    this._src = path;
    if (!path) {
      this.picture = null;
      this.draw();
      return;
    }
    if (this.node && hasPicture(path)) this.takeSize(pictureSize(path));
    const known = loadedPicture(path);
    if (known) this.show(known);
    else
      loadPicture(path).then(
        (picture) => {
          if (this._src === path && this.node?.isValid !== false) this.show(picture);
        },
        (error) => console.warn("set sprite error", this.node?.name, path, error),
      );
  }

  /** Tints the picture; the children take the tint too. */
  get color() {
    return this._color;
  }
  set color(value: number) {
    this._color = value;
    if (this.quad) this.quad.tint = value;
  }

  /** Greyed with all children. */
  get grey() {
    return this._grey;
  }
  set grey(value: boolean) {
    this._grey = value;
    if (this.node) this.node.view.filters = value ? greyFilter() : [];
  }

  /** Called after each change of the picture. */
  onPicture: (() => void) | null = null;

  get pictureSize() {
    return this.picture && { width: this.picture.width, height: this.picture.height };
  }

  override attach(node: Component["node"]) {
    if (node.width || node.height) this.fixedSize = true;
    super.attach(node);
    if (this.picture) this.show(this.picture);
    else this.draw();
  }

  override onBoxChanged() {
    this.draw();
  }

  private takeSize({ width, height }: { width: number; height: number }) {
    if (!this.fixedSize) this.node.resize(width, height);
  }

  private show(picture: Picture) {
    this.picture = picture;
    if (!this.node) return;
    this.takeSize(picture);
    this.draw();
    this.onPicture?.();
  }

  private draw() {
    if (!this.node) return;
    const { node, picture } = this;
    const sliced = Boolean(picture?.slice);
    if (!this.quad || sliced !== this.quad instanceof NineSliceSprite) {
      this.quad = sliced ? new NineSliceSprite(Texture.EMPTY) : new Quad(Texture.EMPTY);
      node.replaceView(this.quad);
      this.quad.tint = this._color;
      this.grey = this._grey;
    }
    const { quad } = this;
    quad.texture = picture?.texture ?? Texture.EMPTY;
    quad.anchor.set(node.anchorX, 1 - node.anchorY);
    if (quad instanceof NineSliceSprite) {
      const { left, top, right, bottom } = picture!.slice!;
      Object.assign(quad, { leftWidth: left, topHeight: top, rightWidth: right, bottomHeight: bottom });
      quad.width = node.width;
      quad.height = node.height;
    } else {
      quad.resize(node.width, node.height);
    }
  }
}
