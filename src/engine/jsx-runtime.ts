import type { TouchListener } from "./input/touch.ts";
import type { Size, Vec2 } from "./math.ts";
import { Component } from "./scene/component.ts";
import { Node } from "./scene/node.ts";
import { type Margins, Widget } from "./scene/widget.ts";

/**
 * Node trees as TSX. An element makes its node at once:
 *
 * - `<Node x={10}>` makes a plain node,
 * - `<Label string="…" y={10} />` makes a node with that component; attributes go to the node or to the component,
 * wherever they belong, and `ref` receives the component,
 * - `<MailItem />`, a component with a `render` of its own, makes the tree that it renders,
 * - `<Dialog>`, a function, makes what it returns.
 */
export interface NodeProps {
  name?: string;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  size?: [width: number, height: number];
  anchor?: [x: number, y: number];
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  order?: number;
  active?: boolean;
  /** Its own render group, so that moving it is cheap; for maps and the like. */
  apart?: boolean;
  /** Drawn in greyscale, with all children. */
  grey?: boolean;
  subject?: Node["subject"];
  /** A polygon that replaces the node's box as its touch area. */
  outline?: Vec2[];
  /** Distances that the node keeps from its parent's edges. */
  margins?: Margins;
  touch?: TouchListener;
  /** Further components of the same node, made by `use`. */
  components?: Component[];
  children?: Children;
}

type Child = Node | null | undefined | false | "";
export type Children = Child | Children[];

const nodeKeys: ReadonlySet<string> = new Set<keyof NodeProps>([
  ...([
    "name",
    "active",
    "apart",
    "grey",
    "order",
    "outline",
    "opacity",
    "subject",
    "x",
    "y",
    "width",
    "height",
  ] as const),
  ...(["scale", "scaleX", "scaleY", "angle"] as const),
]);

type ComponentType = new () => Component;
type FunctionType = (props: never) => Node;

/** Makes a component with its properties, for the `components` of an element. */
export function use<C extends Component>(type: new () => C, props: OwnProps<C> = {}): C {
  return Object.assign(new type(), props);
}

/** Makes the tree of a component class. */
export const instantiate = <C extends Component>(type: new () => C): C => {
  const component = new type();
  (component.render?.() ?? new Node()).addComponent(component);
  return component;
};

export function jsx(type: typeof Node | ComponentType | FunctionType, props: Record<string, unknown>): Node {
  if (type !== Node && !(type.prototype instanceof Component)) return (type as (props: unknown) => Node)(props);
  const { ref, children, components, margins, touch, size, anchor, ...rest } = props as NodeProps & { ref?: unknown };
  const component = type === Node ? null : new (type as ComponentType)();
  const node = component?.render?.() ?? new Node();
  const own: Record<string, unknown> = {};
  if (size) node.resize(...size);
  if (anchor) [node.anchorX, node.anchorY] = anchor;
  for (const [key, value] of Object.entries(rest)) {
    if (value === undefined) continue;
    if (nodeKeys.has(key)) (node as unknown as Record<string, unknown>)[key] = value;
    else own[key] = value;
  }
  if (component) {
    // A component with `render` may use its tree in its setters; a plain one gets all properties first and is drawn
    // once.
    if (component.render) {
      node.addComponent(component);
      Object.assign(component, own);
    } else {
      Object.assign(component, own);
      node.addComponent(component);
    }
  }
  if (margins) node.addComponent(use(Widget, { margins }));
  if (touch) node.onTouch(touch);
  for (const further of components ?? []) node.addComponent(further);
  addAll(node, children);
  (ref as ((made: unknown) => void) | undefined)?.(component ?? node);
  return node;
}

function addAll(node: Node, children: Children) {
  if (Array.isArray(children)) for (const child of children) addAll(node, child);
  else if (children) node.add(children);
}

export const jsxs = jsx;
export const jsxDEV = jsx;

/** Children without a node of their own, for functions that return several. */
export const Fragment = ({ children }: { children?: Children }) => children as unknown as Node;

/** A component's settable properties: everything but its lifecycle hooks. */
export type OwnProps<C extends Component> = Partial<Omit<C, keyof Component>>;

/** The attributes of a component's element. */
export type Attributes<C extends Component> = OwnProps<C> & NodeProps & { ref?(made: C): void };

export declare namespace JSX {
  type Element = Node;
  type ElementClass = Component | Node;
  type ElementType = typeof Node | ComponentType | FunctionType;
  interface ElementChildrenAttribute {
    children: unknown;
  }
  interface ElementAttributesProperty {
    attributes: unknown;
  }
}

export type { Size };
