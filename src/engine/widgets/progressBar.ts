import { pictureSize } from "../draw/pictures.ts";
import { Sprite } from "../draw/sprite.ts";
import { clamp } from "../math.ts";
import { Component } from "../scene/component.ts";
import { Node } from "../scene/node.ts";

/**
 * A progress bar: `<ProgressBar track="image/…" bar="image/…" size={[300, 36]} progress={0.4} />`. It can be tweened:
 * `tween(bar).to(0.5, { progress: 1 })`.
 */
export class ProgressBar extends Component {
  /** The picture of the track behind the bar; without one only the bar shows. */
  track = "";
  /** The gap between the edges of track and bar; by default derived from the pictures' heights. */
  inset: number | null = null;
  /** The side towards which the bar grows. */
  direction: "right" | "left" | "up" | "down" = "right";
  private _bar = "";
  private _progress = 0;
  private sprite: Sprite | null = null;

  /** The picture of the bar. A nine-sliced one keeps its ends however short it is; any other is cropped. */
  get bar() {
    return this._bar;
  }
  set bar(path: string) {
    this._bar = path;
    if (this.sprite) this.sprite.src = path;
    this.draw();
  }

  /** From 0 to 1; values outside are shown clamped. */
  get progress() {
    return this._progress;
  }
  set progress(value: number) {
    this._progress = value;
    this.draw();
  }

  override attach(node: Node) {
    if (this.track) {
      const track = new Sprite();
      track.src = this.track;
      node.addComponent(track);
    }
    this.sprite = new Sprite();
    this.sprite.fixedSize = true;
    this.sprite.src = this._bar;
    this.sprite.onPicture = () => this.draw();
    const bar = new Node("bar");
    bar.addComponent(this.sprite);
    node.add(bar);
    super.attach(node);
    this.draw();
  }

  override onBoxChanged() {
    this.draw();
  }

  private draw() {
    const { node, sprite, direction } = this;
    if (!node?.isValid || !sprite) return;
    const upright = direction === "up" || direction === "down";
    const track = pictureSize(this.track);
    const own = pictureSize(this._bar);
    const inset = this.inset ?? (this.track ? (upright ? track.width - own.width : track.height - own.height) / 2 : 0);
    const box = node.box;
    const full = (upright ? box.height : box.width) - inset * 2;
    const thick = (upright ? box.width : box.height) - inset * 2;
    const share = clamp(this._progress, 0, 1);
    const backwards = direction === "left" || direction === "down";
    const bar = sprite.node;
    bar.active = share > 0;
    sprite.fillType = sprite.isSliced ? "none" : upright ? "vertical" : "horizontal";
    sprite.fillStart = backwards ? 1 : 0;
    sprite.fillRange = backwards ? -share : share;
    // A round bar is never shorter than it is thick.
    const length = sprite.isSliced ? Math.max(full * share, thick) : full;
    bar.resize(upright ? thick : length, upright ? length : thick);
    const shift = (backwards ? 1 : -1) * ((full - length) / 2);
    bar.x = box.x + box.width / 2 + (upright ? 0 : shift);
    bar.y = box.y + box.height / 2 + (upright ? shift : 0);
  }
}
