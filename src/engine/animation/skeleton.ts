import type { Patch } from "../draw/patch.ts";
import { Quads } from "../draw/quads.ts";
import { Node } from "../scene/node.ts";
import { Player } from "./player.ts";
import { Bone, nothing, type SkeletonModel, skeletons } from "./skeletonModel.ts";

const origin = new Bone();
/** In seconds. */
const firstPause = 5;

/**
 * A figure of moving parts, named by its path: `<Skeleton src="spine/common/gift" animation="idle" />`. Its origin is
 * the node's anchor point. An animation requested before the figure has loaded starts when loading ends.
 */
export class Skeleton extends Player<Bone, string> {
  /** Called with the events that the art has put into its animations. */
  onEvent: ((name: string) => void) | null = null;
  protected things: Bone[] = [];
  private model: SkeletonModel | null = null;
  private quads = new Quads(0);
  private patch: Patch | null = null;
  private _src = "";
  private _skin = "";
  /** The skeleton that this component holds a reference to. */
  private held = "";
  /** The next try, after a failure. */
  private retry: (() => void) | null = null;
  private points = new Map<string, Node>();
  private ownSize = true;

  get src() {
    return this._src;
  }
  set src(path: string) {
    if (path === this._src && this.held === path) return;
    this.release();
    this._src = path;
    this.model = null;
    if (path) this.load(path);
    else this.patch?.clear();
  }

  /** After a failure it shows nothing, and tries again, at growing intervals, while its node shows. */
  private load(path: string, pause = firstPause) {
    this.held = path;
    const arrived = (model: SkeletonModel) => this._src === path && this.take(model);
    skeletons.take(path).then(arrived, (error) => {
      console.warn("load skeleton error", path, error);
      if (this._src !== path) return;
      this.held = "";
      this.take(nothing);
      if (this.retry) this.unschedule(this.retry);
      this.retry = () => this._src === path && !this.held && this.load(path, 2 * pause);
      this.scheduleOnce(this.retry, pause);
    });
  }

  get skin() {
    return this._skin;
  }
  set skin(name: string) {
    if (name === this._skin) return;
    this._skin = name;
    this.renew();
  }

  /** An animation that is looped from now on. */
  get animation() {
    return this.playing() ?? "";
  }
  set animation(name: string) {
    this.play(name, { loop: true, restart: false });
  }

  /**
   * A node that follows a part. What is added to it moves with the part, in front of the figure, and can be tapped.
   * It shows once the figure has loaded; in one without such a part it stays at the origin.
   */
  point(part: string): Node {
    let point = this.points.get(part);
    if (!point) {
      point = this.node.add(new Node(part.slice(part.lastIndexOf("/") + 1)));
      point.active = false;
      this.points.set(part, point);
      this.moved();
    }
    return point;
  }

  override attach(node: Node) {
    if (node.width || node.height) this.ownSize = false;
    this.patch = node.newPatch();
    super.attach(node);
    if (this.model) this.take(this.model);
  }

  override end() {
    super.end();
    this.release();
  }

  private release() {
    if (this.held) skeletons.drop(this.held);
    this.held = "";
    this._src = "";
  }

  private take(model: SkeletonModel) {
    this.model = model;
    if (!this.patch || !this.node.isValid) return;
    const { parts, box, color = 0xffffff } = model.data;
    this.things = parts.map(() => new Bone());
    this.quads = new Quads(0);
    this.patch.tint = color;
    if (box.width && box.height && this.ownSize) {
      this.node.resize(box.width, box.height);
      this.node.anchorX = 0 - box.x / box.width;
      this.node.anchorY = 0 - box.y / box.height;
    }
    this.renew();
  }

  protected override motionOf(name: string) {
    return this.model?.motion(name) ?? null;
  }

  protected override settle() {
    this.model?.rest(this.things, this._skin);
  }

  protected override tell(event: string) {
    this.onEvent?.(event);
  }

  protected override moved() {
    const { model, patch, things } = this;
    if (!model || !patch) return;
    const { parts } = model.data;
    let count = 0;
    for (let index = 0; index < parts.length; index++) {
      const { parent } = parts[index]!;
      const bone = things[index]!;
      bone.stand(parent === undefined ? origin : things[parent]!);
      if (bone.picture && bone.alpha > 0) count++;
    }
    // Changing the number of quads costs the renderer more than drawing a few invisible ones.
    model.most = Math.max(model.most, count);
    if (model.most > this.quads.alphas.length) this.quads = new Quads(model.most);
    const { quads } = this;
    let place = 0;
    for (let index = 0; index < parts.length; index++) {
      const { picture, alpha } = things[index]!;
      if (!picture || alpha === 0) continue;
      const { anchor } = parts[index]!;
      quads.put(place++, picture, things[index]!, anchor?.[0] ?? 0.5, anchor?.[1] ?? 0.5, alpha);
    }
    quads.end(place);
    patch.show(model.sheet, quads);
    for (const [name, point] of this.points) follow(point, things[model.names.indexOf(name)]);
  }
}

function follow(point: Node, { a, b, c, d, tx, ty, alpha } = origin) {
  point.position = { x: tx, y: ty };
  point.angle = (Math.atan2(b, a) * 180) / Math.PI;
  point.scaleX = Math.hypot(a, b);
  point.scaleY = Math.hypot(c, d) * Math.sign(a * d - b * c);
  point.opacity = alpha * 255;
  point.active = alpha > 0;
}
