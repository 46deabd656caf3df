import { Texture } from "pixi.js";
import { clamp, type Vec2 } from "../math.ts";
import { Component } from "../scene/component.ts";
import { type Tween, tween } from "../time/tween.ts";
import type { Patch } from "./patch.ts";
import { outline } from "./shapes.ts";

/** A hole in the node's space. A circle is a square whose corners are rounded all the way. */
export interface Hole extends Vec2 {
  width: number;
  height: number;
  /** The radius of the corners. */
  round: number;
  /** The width of the soft edge, from the border inwards. */
  feather: number;
}

/** A round hole. */
export const circle = (x: number, y: number, radius: number, feather = 0): Hole => ({
  x,
  y,
  feather,
  round: radius,
  width: radius * 2,
  height: radius * 2,
});

/** Pixels of the gradient texture. */
const steps = 64;
let shades: Texture | null = null;

/** Steps in each rounded corner, and points around the hole. */
const bend = 10;
const points = 4 * (bend + 1);
/** Two bands between three rings of points. */
const indices = Uint16Array.from(
  Array.from({ length: points * 2 }, (_, at) => {
    const next = at % points === points - 1 ? at + 1 - points : at + 1;
    return [at, next, next + points, at, next + points, at + points];
  }).flat(),
);

/** Darkens its node except for one movable hole, and can let touches through it. */
export class HoleMask extends Component {
  /** Which touches are blocked: "none", those "outside" the hole, or "all". */
  block: "none" | "outside" | "all" = "outside";
  private _hole: Hole = circle(0, 0, 0);
  private _color = 0;
  private patch: Patch | null = null;
  private motion: Tween<Hole> | null = null;
  private arrived: (() => void) | null = null;

  get hole(): Readonly<Hole> {
    return this._hole;
  }
  /** Moves the hole at once. */
  set hole(hole: Partial<Hole>) {
    this.stop();
    this.show({ ...this._hole, ...hole });
  }

  get color() {
    return this._color;
  }
  set color(value: number) {
    this._color = value;
    if (this.patch) this.patch.tint = value;
  }

  /** Moves the hole; resolves when it arrives, or when another move replaces this one. */
  moveTo(seconds: number, hole: Partial<Hole>): Promise<void> {
    this.stop();
    const state = { ...this._hole };
    const done = new Promise<void>((resolve) => (this.arrived = resolve));
    this.motion = tween(state)
      .to(seconds, hole, "linear", () => this.show(state))
      .call(() => this.stop())
      .start();
    return done;
  }

  override attach(node: Component["node"]) {
    this.patch = node.newPatch();
    this.patch.tint = this._color;
    super.attach(node);
    node.onTouch({
      swallow: (place) => this.block === "all" || (this.block === "outside" && !this.isOpen(node.toLocal(place))),
    });
    this.show(this._hole);
  }

  override onBoxChanged() {
    this.show(this._hole);
  }

  /** Resolves a pending move, so that its caller goes on when the node is disabled or destroyed. */
  override onDisable() {
    this.stop();
  }

  private stop() {
    this.motion?.stop();
    this.motion = null;
    const { arrived } = this;
    this.arrived = null;
    arrived?.();
  }

  private isOpen(point: Vec2) {
    const { x, y, width, height } = this._hole;
    return Math.abs(point.x - x) <= width / 2 && Math.abs(point.y - y) <= height / 2;
  }

  /** Rings around the hole: within the soft edge, at its border, and out to the edges of the node. */
  private show(hole: Hole) {
    this._hole = hole;
    const { node, patch } = this;
    if (!patch || !node?.isValid) return;
    const { width, height, feather } = hole;
    const round = clamp(hole.round, 0, Math.min(width, height) / 2);
    const soft = clamp(feather, 0, Math.min(width, height) / 2);
    const { x, y, width: wide, height: high } = node.box;
    const positions = new Float32Array(points * 6);
    const uvs = new Float32Array(points * 6).fill(0.5);
    const clearest = feather > 0 ? 1 - soft / feather : 1;
    const put = (index: number, px: number, py: number, shade: number) => {
      positions[index * 2] = px;
      positions[index * 2 + 1] = -py;
      uvs[index * 2] = (shade * (steps - 1) + 0.5) / steps;
    };
    const ring = (inset: number) => {
      const [left, low] = [hole.x - width / 2 + inset, hole.y - height / 2 + inset];
      const box = { x: left, y: low, width: width - inset * 2, height: height - inset * 2 };
      return outline(box, Math.max(round - inset, 0), bend);
    };
    for (const [at, inner] of ring(soft).entries()) put(at, inner.x, inner.y, clearest);
    for (const [at, border] of ring(0).entries()) {
      put(points + at, border.x, border.y, 1);
      const far = 1e7;
      const outer = {
        x: clamp(border.x + border.across * far, x, x + wide),
        y: clamp(border.y + border.up * far, y, y + high),
      };
      put(points * 2 + at, outer.x, outer.y, 1);
    }
    patch.show((shades ??= makeShades()), { positions, uvs, indices });
  }
}

/** A white gradient from transparent to opaque. */
function makeShades() {
  const dots = new Uint8Array(steps * 4);
  for (let at = 0; at < steps; at++) dots.fill((at * 255) / (steps - 1), at * 4, at * 4 + 4);
  return Texture.from({ resource: dots, width: steps, height: 1, alphaMode: "premultiplied-alpha" });
}
