import type { Size } from "../math.ts";
import { Component } from "../scene/component.ts";
import type { Patch } from "./patch.ts";
import { dropPicture, loadedPicture, type Picture, pictureSize, takePicture } from "./pictures.ts";
import { nineSliced, sector, stretched, stripe } from "./shapes.ts";

/** How much of a picture shows: all of it, a stripe across or upwards, or a sector around its middle. */
export type FillType = "none" | "horizontal" | "vertical" | "radial";

/** In seconds. */
const firstPause = 5;

/**
 * Shows a picture, given by its path. The node takes the picture's size unless it was given one (`width` or `height`);
 * a nine-sliced picture then keeps its corners, any other is stretched. The picture set last wins, even if an earlier
 * one loads later; nothing shows until the first has loaded.
 */
export class Sprite extends Component {
  private _src = "";
  private _color = 0xffffff;
  private patch: Patch | null = null;
  private picture: Picture | null = null;
  private gridPositions: Float32Array | undefined;
  /** True keeps the node's size when a picture is set. */
  fixedSize = false;
  /** A box that every picture is scaled to fit, keeping its aspect ratio. */
  fit: [width: number, height: number] | null = null;

  get src() {
    return this._src;
  }
  set src(path: string) {
    if ((path === this._src && !this.isMissing) || this.node?.isValid === false) return;
    this._src = path;
    if (this.awaited) dropPicture(this.awaited);
    this.awaited = "";
    if (path) {
      if (this.node) this.takeSize(pictureSize(path));
      this.load(path);
      return;
    }
    this.picture = null;
    this.release();
    this.draw();
  }

  /** Whether its picture has failed to load. */
  private get isMissing() {
    return this._src !== "" && this._src !== this.awaited && this._src !== this.used;
  }

  /** After a failure it tries again, at growing intervals, while it shows. */
  private load(path: string, pause = firstPause) {
    this.awaited = path;
    const arrived = (picture: Picture) => {
      if (this.awaited !== path) return;
      this.release();
      this.used = path;
      this.awaited = "";
      this.show(picture);
    };
    const taken = takePicture(path);
    const known = loadedPicture(path);
    if (known) arrived(known);
    else
      taken.then(arrived, (error) => {
        console.warn("set sprite error", this.node?.name, path, error);
        if (this.awaited !== path) return;
        this.awaited = "";
        if (this.retry) this.unschedule(this.retry);
        this.retry = () => this._src === path && this.isMissing && this.load(path, 2 * pause);
        this.scheduleOnce(this.retry, pause);
      });
  }

  /** The pictures that this sprite holds references to: the one shown, and the next while it loads. */
  private used = "";
  private awaited = "";
  /** The next try, after a failure. */
  private retry: (() => void) | null = null;

  private release() {
    if (this.used) dropPicture(this.used);
    this.used = "";
  }

  override end() {
    super.end();
    this.release();
    if (this.awaited) dropPicture(this.awaited);
    this.awaited = "";
  }

  /** Tints the picture; the children take the tint too. */
  get color() {
    return this._color;
  }
  set color(value: number) {
    this._color = value;
    if (this.patch) this.patch.tint = value;
  }

  private _fillType: FillType = "none";
  private _fillStart = 0;
  private _fillRange = 1;

  get fillType() {
    return this._fillType;
  }
  set fillType(value: FillType) {
    this._fillType = value;
    this.draw();
  }

  /**
   * Where the visible part starts: a fraction of the width from the left, of the height from the bottom, or of a turn
   * counter-clockwise from the top.
   */
  get fillStart() {
    return this._fillStart;
  }
  set fillStart(value: number) {
    this._fillStart = value;
    this.draw();
  }

  /** The length of the visible part, as a fraction of the whole; a negative range runs the other way. */
  get fillRange() {
    return this._fillRange;
  }
  set fillRange(value: number) {
    this._fillRange = value;
    this.draw();
  }

  /** Called after each change of the picture. */
  onPicture: (() => void) | null = null;

  get pictureSize() {
    return this.picture && { width: this.picture.width, height: this.picture.height };
  }

  /** Whether the picture keeps its corners when it is stretched. */
  get isSliced() {
    return Boolean(this.picture?.slice);
  }

  override attach(node: Component["node"]) {
    if (node.width || node.height) this.fixedSize = true;
    this.patch = node.newPatch();
    this.patch.tint = this._color;
    super.attach(node);
    if (this.picture) this.show(this.picture);
    else if (this._src) this.takeSize(pictureSize(this._src));
  }

  override onBoxChanged() {
    this.draw();
  }

  /** The size that the last picture gave the node. */
  private taken: Size | null = null;

  private takeSize(size: Size) {
    const { node, taken, fit } = this;
    if (fit) {
      const scale = Math.min(fit[0] / size.width, fit[1] / size.height);
      node.resize(size.width * scale, size.height * scale);
      return;
    }
    // If the node was resized since, it keeps that size.
    if (taken && (node.width !== taken.width || node.height !== taken.height)) this.fixedSize = true;
    if (this.fixedSize) return;
    this.taken = { width: size.width, height: size.height };
    node.resize(size.width, size.height);
  }

  private show(picture: Picture) {
    this.picture = picture;
    if (!this.node) return;
    this.takeSize(picture);
    this.draw();
    this.onPicture?.();
  }

  private draw() {
    const { node, patch, picture } = this;
    if (!patch || !node?.isValid) return;
    if (picture) patch.show(picture.texture, this.shape(picture));
    else patch.clear();
  }

  private shape(picture: Picture) {
    const { texture, slice } = picture;
    const { box } = this.node;
    const { _fillType: type, _fillStart: start, _fillRange: range } = this;
    if (type === "radial") return sector(box, texture, start, range);
    if (type !== "none") return stripe(box, texture, type, start, range);
    if (!slice) return stretched(box, texture);
    const shape = nineSliced(box, texture, picture, slice, this.gridPositions);
    this.gridPositions = shape.positions;
    return shape;
  }
}
