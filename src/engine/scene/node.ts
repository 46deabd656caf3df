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
import type { Component, ComponentClass } from "./component.ts";
import { Widget } from "./widget.ts";

/**
 * A place in the scene: it stands in its parent's space, carries components and children, and is drawn with them.
 *
 * x and y give the node's anchor point, seen from the parent's anchor point, y upwards. Angles turn counter-clockwise,
 * in degrees. Scale, angle, opacity and colour reach the children, anchor and size don't. Later children are drawn in
 * front of earlier ones, children of a higher `order` in front of all lower ones.
 */
export class Node {
  /** For the compiler only: what the element takes. */
  declare readonly attributes: NodeProps & { ref?(made: Node): void };
  name = "";
  parent: Node | null = null;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  /** What the renderer draws; only the engine touches it. */
  view = new Patch();
  touchListeners: TouchListener[] | null = null;
  /** Whether any node has ever listened to the mouse passing over it. */
  static hasHover = false;
  /** Whether a place on the stage lies in the part of this node that shows its children; null shows all. */
  clip: ((place: Vec2) => boolean) | null = null;
  /** Corners, in the node's space, of the area that takes fingers instead of its box. */
  outline: Vec2[] | null = null;
  /** Sent after the width or height has changed. */
  readonly resized = new Signal();
  isValid = true;
  /** Whether the node and all its ancestors, up to the stage, are active. */
  activeInTree = false;
  private _active = true;
  private _angle = 0;
  private _opacity = 255;
  private _order = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _squeeze = 1;
  private greyness: DrawMode | null = null;
  private hasOrder = false;
  /** What the parent's last sorting went by. */
  private rank = 0;
  private hasPatch = false;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;

  constructor(name = "") {
    this.name = name;
  }

  // --- Place ---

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

  /** A further scale, for the eye alone: places, touches and the node's own scale know nothing of it. */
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

  /** Draws the node and its children without colours. */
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
   * Draws the node apart from all others: moving it costs nothing, however much it holds, and changes in it cost as much
   * as it is large, not as the whole screen is. Good for maps, and for panels in which much happens.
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

  /** A child came, went, was switched, moved within the order or took another size. */
  private childrenChanged() {
    for (const component of this.components) component.onChildrenChanged?.();
  }

  // --- Spaces ---

  /** The map from this node's space to its parent's. */
  get matrix(): Matrix {
    const { scaleX, scaleY, _angle } = this;
    const turn = (_angle * Math.PI) / 180;
    const cos = _angle ? Math.cos(turn) : 1;
    const sin = _angle ? Math.sin(turn) : 0;
    return { a: cos * scaleX, b: sin * scaleX, c: -sin * scaleY, d: cos * scaleY, tx: this.x, ty: this.y };
  }

  get worldMatrix(): Matrix {
    let matrix = identity();
    // Where the stage itself lies is a matter of the screen.
    for (let node: Node | null = this; node && !isStage(node); node = node.parent) matrix = concat(node.matrix, matrix);
    return matrix;
  }

  /** A point of this node's space (seen from its anchor point) on the stage, whose origin is the lower left corner. */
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

  /** The upright box on the stage that holds the node's own box. */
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

  /** Whether a place on the stage lies in the node's box, or in its `outline`. */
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

  /** Adds a child, at the front unless an index is given; a node that has a parent moves here, disabled on its way. */
  add(child: Node, index = this.children.length): Node {
    if (!this.isValid) {
      // Whoever adds to what has ended meanwhile does not know it yet.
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

  /** Pictures that belong to a component of this node; they stand behind the children. */
  private get ownViews() {
    return this.view.children.length - this.children.length;
  }

  /** Adds a node of another parent so that it keeps its place, turn and size on the screen; its margins change to that. */
  adopt(child: Node) {
    const [before, here] = [child.worldMatrix, this.worldMatrix];
    child.position = this.toLocal({ x: before.tx, y: before.ty });
    if (!isFlat(before) && !isFlat(here)) {
      const { a, b, c, d } = concat(invert(here), before);
      // A figure that looks the other way is mirrored, not turned on its head.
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

  /** Takes the node off its parent; it stays whole and may be added again. */
  detach() {
    const { parent } = this;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.view.removeChild(this.view);
    this.parent = null;
    parent.childrenChanged();
    this.updateActivity();
  }

  /** The place among the parent's children; setting it moves the node there. */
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

  /** Puts the children in order, equal ones staying as they are; `by` replaces their own `order` for this once. */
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

  /** Ends the node with all that it holds. Nothing of it is called back afterwards. */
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
    // Late callbacks may still move or fade what has gone.
    this.view = nowhere;
  }

  /** Listens to fingers; see `TouchListener`. */
  onTouch(listener: TouchListener) {
    (this.touchListeners ??= []).push(listener);
    if (listener.hover) Node.hasHover = true;
  }

  offTouch(listener: TouchListener) {
    this.touchListeners = this.touchListeners?.filter((other) => other !== listener) ?? null;
  }

  // --- Components ---

  /** Adds a component, a ready one or one made here from its class. */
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
   * A patch for a component to draw with: the node's own for the first that asks, whose colour and blending reach the
   * children, and one between that and the children for any other.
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

  /** Makes this node the root of all that is alive. */
  becomeStage() {
    stages.add(this);
    this.updateActivity();
  }
}

const nowhere = new Patch();
const stages = new WeakSet<Node>();
const isStage = (node: Node) => stages.has(node);

export type { Size };
