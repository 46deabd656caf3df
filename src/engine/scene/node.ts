import type { Container } from "pixi.js";
import { DrawMode } from "../draw/drawModes.ts";
import { Patch } from "../draw/patch.ts";
import type { TouchListener } from "../input/touch.ts";
import type { NodeProps } from "../jsx-runtime.ts";
import {
  apply,
  applyInverse,
  boxAround,
  concat,
  cornersOf,
  identity,
  inPolygon,
  inRect,
  invert,
  isFlat,
  type Matrix,
  type Rect,
  type Size,
  type Vec2,
} from "../math.ts";
import { Signal } from "../signal.ts";
import { clock } from "../time/clock.ts";
import type { Component, ComponentClass } from "./component.ts";
import { Widget } from "./widget.ts";

export type Subject = string | number | boolean | undefined;

/**
 * A node of the scene graph: it has a position in its parent's space, components and children.
 *
 * x and y give the node's anchor point relative to the parent's, y upwards. Angles are degrees counter-clockwise.
 * Children inherit scale, angle, opacity and colour, but not anchor and size. Later children are drawn in front of
 * earlier ones, children of a higher `order` in front of all lower ones.
 */
export class Node {
  /** For the compiler only: the props of the element. */
  declare readonly attributes: NodeProps & { ref?(made: Node): void };
  name = "";
  parent: Node | null = null;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  /** What the renderer draws; only the engine touches it. */
  view = new Patch();
  touchListeners: TouchListener[] | null = null;
  /** Whether any node has ever had a hover listener. */
  static hasHover = false;
  /** Tests whether a stage point lies in the area that the children are clipped to; null clips nothing. */
  clip: ((place: Vec2) => boolean) | null = null;
  /** A polygon in the node's space that replaces its box as the touch area. */
  outline: Vec2[] | null = null;
  /** Emitted after the width or height has changed. */
  readonly resized = new Signal();
  /** Since when it has shown its subject instead of another. */
  subjectSince = Number.NEGATIVE_INFINITY;
  isValid = true;
  /** One of its callbacks has thrown, so a view around it may lack its usual way out. */
  hasFailed = false;
  /** Whether the node and all its ancestors, up to the stage, are active. */
  activeInTree = false;
  private _subject: Subject = undefined;
  private _active = true;
  private _angle = 0;
  private _opacity = 255;
  private _order = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _squeeze = 1;
  private greyness: DrawMode | null = null;
  private hasOrder = false;
  /** The key used in the parent's last sort. */
  private rank = 0;
  private hasPatch = false;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;

  constructor(name = "") {
    this.name = name;
  }

  /**
   * What the buttons in it are about, such as the id of a row's entry. A quick tap that was meant for one subject does
   * nothing to the next.
   */
  get subject() {
    return this._subject;
  }
  set subject(value: Subject) {
    if (value === this._subject) return;
    if (this._subject !== undefined) this.subjectSince = clock.now;
    this._subject = value;
  }

  // --- Transform ---

  get x() {
    return this.view.position.x;
  }
  set x(value: number) {
    this.view.position.x = value;
  }

  get y() {
    return 0 - this.view.position.y;
  }
  set y(value: number) {
    this.view.position.y = 0 - value;
  }

  get position(): Vec2 {
    return { x: this.x, y: this.y };
  }
  set position({ x, y }: Vec2) {
    this.view.position.set(x, 0 - y);
  }

  get scaleX() {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this._scaleX = value;
    this.view.scale.x = value * this._squeeze;
  }

  get scaleY() {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this._scaleY = value;
    this.view.scale.y = value * this._squeeze;
  }

  /** Both scales at once; reading gives the horizontal one. */
  get scale() {
    return this._scaleX;
  }
  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }

  /** An extra, purely visual scale: it affects neither positions, touches nor `scale`. */
  get squeeze() {
    return this._squeeze;
  }
  set squeeze(value: number) {
    this._squeeze = value;
    this.scaleX = this._scaleX;
    this.scaleY = this._scaleY;
  }

  get angle() {
    return this._angle;
  }
  set angle(value: number) {
    this._angle = value;
    this.view.angle = 0 - value;
  }

  get opacity() {
    return this._opacity;
  }
  set opacity(value: number) {
    this._opacity = value;
    this.view.alpha = Math.min(Math.max(value / 255, 0), 1);
  }

  /** Draws the node and its children in greyscale. */
  get grey() {
    return this.greyness !== null;
  }
  set grey(value: boolean) {
    if (value === this.grey || !this.isValid) return;
    if (this.greyness) this.view.removeEffect(this.greyness);
    this.greyness = value ? new DrawMode("grey") : null;
    if (this.greyness) this.view.addEffect(this.greyness);
  }

  /**
   * Makes the node its own render group: moving it is cheap however much it holds, and a change inside rebuilds only
   * the group, not the whole screen. Good for maps and busy panels.
   */
  get apart() {
    return this.view.isRenderGroup;
  }
  set apart(value: boolean) {
    this.view.isRenderGroup = value;
  }

  get width() {
    return this._width;
  }
  set width(value: number) {
    this.resize(value, this._height);
  }

  get height() {
    return this._height;
  }
  set height(value: number) {
    this.resize(this._width, value);
  }

  resize(width: number, height: number) {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.boxChanged();
    this.resized.emit();
  }

  get anchorX() {
    return this._anchorX;
  }
  set anchorX(value: number) {
    this._anchorX = value;
    this.boxChanged();
  }

  get anchorY() {
    return this._anchorY;
  }
  set anchorY(value: number) {
    this._anchorY = value;
    this.boxChanged();
  }

  private boxChanged() {
    for (const component of this.components) component.onBoxChanged();
    this.parent?.childrenChanged();
  }

  /** A child was added, removed, switched, reordered or resized. */
  private childrenChanged() {
    for (const component of this.components) component.onChildrenChanged?.();
  }

  // --- Spaces ---

  /** The transform from this node's space to its parent's. */
  get matrix(): Matrix {
    const { scaleX, scaleY, _angle } = this;
    const turn = (_angle * Math.PI) / 180;
    const cos = _angle ? Math.cos(turn) : 1;
    const sin = _angle ? Math.sin(turn) : 0;
    return { a: cos * scaleX, b: sin * scaleX, c: -sin * scaleY, d: cos * scaleY, tx: this.x, ty: this.y };
  }

  get worldMatrix(): Matrix {
    let matrix = identity();
    // The stage's own transform only fits it to the screen.
    for (let node: Node | null = this; node && !isStage(node); node = node.parent) matrix = concat(node.matrix, matrix);
    return matrix;
  }

  /** Converts a point from this node's space (origin at its anchor) to the stage's (origin at the lower left). */
  toWorld(point: Vec2 = { x: 0, y: 0 }): Vec2 {
    return apply(this.worldMatrix, point);
  }

  toLocal(world: Vec2): Vec2 {
    return applyInverse(this.worldMatrix, world);
  }

  /** The node's box in its own space. */
  get box(): Rect {
    const { width, height } = this;
    return { x: -width * this._anchorX, y: -height * this._anchorY, width, height };
  }

  /** The node's axis-aligned bounding box on the stage. */
  get worldBox(): Rect {
    return this.boxUnder(this.worldMatrix);
  }

  /** The same in the parent's space. */
  get boxInParent(): Rect {
    return this.boxUnder(this.matrix);
  }

  private boxUnder(matrix: Matrix) {
    return boxAround(cornersOf(this.box).map((corner) => apply(matrix, corner)));
  }

  /** Whether a stage point lies in the node's box, or in its `outline`. */
  hit(world: Vec2): boolean {
    const matrix = this.worldMatrix;
    if (isFlat(matrix)) return false;
    const point = applyInverse(matrix, world);
    return this.outline ? inPolygon(point, this.outline) : inRect(point, this.box);
  }

  // --- Tree ---

  get active() {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    this.view.visible = value;
    this.parent?.childrenChanged();
    this.updateActivity();
  }

  get order() {
    return this._order;
  }
  set order(value: number) {
    if (value === this._order) return;
    this._order = value;
    if (!this.parent) return;
    this.parent.hasOrder = true;
    this.parent.sort();
  }

  /** Adds a child, in front unless an index is given. A node that has a parent is moved, and disabled meanwhile. */
  add(child: Node, index = this.children.length): Node {
    if (!this.isValid) {
      // A late callback may add to a node that has been destroyed.
      child.destroy();
      return child;
    }
    const place = child.parent === this ? Math.min(index, this.children.length - 1) : index;
    child.detach();
    child.parent = this;
    this.view.addChildAt(child.view, this.ownViews + place);
    this.children.splice(place, 0, child);
    this.hasOrder ||= child._order !== 0;
    if (this.hasOrder) this.sort();
    this.childrenChanged();
    child.updateActivity();
    return child;
  }

  /** The number of display objects of this node's components; they are drawn behind the children. */
  private get ownViews() {
    return this.view.children.length - this.children.length;
  }

  /** Reparents a node, keeping its position, angle and size on the screen; its margins are adjusted to match. */
  adopt(child: Node) {
    const [before, here] = [child.worldMatrix, this.worldMatrix];
    child.position = this.toLocal({ x: before.tx, y: before.ty });
    if (!isFlat(before) && !isFlat(here)) {
      const { a, b, c, d } = concat(invert(here), before);
      // Keep a flipped figure mirrored rather than rotated by 180 degrees.
      const flip = Math.sign(a * d - b * c);
      const up = Math.sign(child.scaleY);
      const across = flip * up;
      child.angle = (Math.atan2(b * across, a * across) * 180) / Math.PI + 0;
      child.scaleX = across * Math.hypot(a, b);
      child.scaleY = up * Math.hypot(c, d);
    }
    child.getComponent(Widget)?.fitTo(this);
    this.add(child);
  }

  /** Detaches the node from its parent without destroying it; it may be added again. */
  detach() {
    const { parent } = this;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.view.removeChild(this.view);
    this.parent = null;
    parent.childrenChanged();
    this.updateActivity();
  }

  /** The index among the parent's children; setting it moves the node there. */
  get index() {
    return this.parent ? this.parent.children.indexOf(this) : -1;
  }
  set index(value: number) {
    const { parent } = this;
    if (!parent || this.index === value) return;
    parent.children.splice(this.index, 1);
    parent.children.splice(value, 0, this);
    parent.sort();
  }

  toFront() {
    if (this.parent) this.index = this.parent.children.length - 1;
  }

  /** Sorts the children stably; `by` replaces their `order` for this call. */
  sort(by: (child: Node) => number = (child) => child._order) {
    const { children, view, ownViews } = this;
    for (const child of children) child.rank = by(child);
    children.sort((a, b) => a.rank - b.rank);
    const views = view.children;
    let isSame = true;
    for (let index = 0; index < children.length; index++) {
      const next = children[index]!.view;
      if (views[ownViews + index] === next) continue;
      views[ownViews + index] = next;
      isSame = false;
    }
    if (isSame) return;
    const group = view.renderGroup ?? view.parentRenderGroup;
    if (group) group.structureDidChange = true;
    this.childrenChanged();
  }

  /** The node at a path of names below this one, such as "View/BtnOk". */
  find(path: string): Node | null {
    let node: Node | undefined = this;
    for (const name of path.split("/")) node = node?.children.find((child) => child.name === name);
    return node ?? null;
  }

  contains(node: Node | null): boolean {
    for (let at = node; at; at = at.parent) if (at === this) return true;
    return false;
  }

  /** Every node below this one and itself, front ones last. */
  *walk(): Generator<Node> {
    yield this;
    for (const child of this.children) yield* child.walk();
  }

  removeChildren() {
    for (const child of [...this.children]) child.destroy();
  }

  /** Destroys the node with its components and children. None of their callbacks is called afterwards. */
  destroy() {
    if (!this.isValid) return;
    this.detach();
    this.end();
  }

  private end() {
    this.isValid = false;
    for (const component of [...this.components]) component.end();
    for (const child of this.children) child.end();
    this.children.length = 0;
    this.view.destroy({ children: true });
    // Late callbacks may still move or fade a destroyed node.
    this.view = nowhere;
  }

  /** Listens to touches; see `TouchListener`. */
  onTouch(listener: TouchListener) {
    (this.touchListeners ??= []).push(listener);
    if (listener.hover) Node.hasHover = true;
  }

  offTouch(listener: TouchListener) {
    this.touchListeners = this.touchListeners?.filter((other) => other !== listener) ?? null;
  }

  // --- Components ---

  /** Adds a component, given as an instance or as a class. */
  addComponent<C extends Component>(source: C | (new () => C)): C {
    const component = typeof source === "function" ? new source() : source;
    this.components.push(component);
    component.attach(this);
    return component;
  }

  getComponent<C extends Component>(type: ComponentClass<C>): C | null {
    return (this.components.find((component) => component instanceof type) as C | undefined) ?? null;
  }

  /** The first component of this class on the node or below it. */
  findComponent<C extends Component>(type: ComponentClass<C>): C | null {
    for (const node of this.walk()) {
      const found = node.getComponent(type);
      if (found) return found;
    }
    return null;
  }

  findComponents<C extends Component>(type: ComponentClass<C>): C[] {
    return [...this.walk()].flatMap((node) => node.components.filter((found): found is C => found instanceof type));
  }

  /**
   * A patch for a component to draw with. The first caller gets the node's own, whose colour and blend mode the
   * children inherit; later callers get one between that and the children.
   */
  newPatch(): Patch {
    if (this.hasPatch) return this.addView(new Patch());
    this.hasPatch = true;
    return this.view;
  }

  /** Adds a drawing object of a component, in front of the earlier ones and behind the children. */
  addView<V extends Container>(view: V): V {
    return this.view.addChildAt(view, this.ownViews);
  }

  private updateActivity() {
    const active = this._active && this.isValid && (this.parent ? this.parent.activeInTree : isStage(this));
    if (active === this.activeInTree) return;
    this.activeInTree = active;
    for (const component of [...this.components]) component.updateActivity();
    // A hook may have added, removed or switched children.
    for (const child of [...this.children]) if (child.parent === this) child.updateActivity();
  }

  /** Makes this node the root of the active tree. */
  becomeStage() {
    stages.add(this);
    this.updateActivity();
  }
}

const nowhere = new Patch();
const stages = new WeakSet<Node>();
const isStage = (node: Node) => stages.has(node);

export type { Size };
