import { apply, boxAround, cornersOf, crossesEdge, inPolygon, overlap, type Vec2 } from "../math.ts";
import { guard } from "../time/clock.ts";
import { Component } from "./component.ts";

/** Detects collisions with other nodes that have a collider. Costs nothing while none is enabled. */
export class Collider extends Component {
  /** Switches all colliders; pairs that overlap when it is switched on again collide again. */
  static isOn = true;
  /** A polygon in the node's space; by default the node's box. */
  corners: Vec2[] | null = null;
  /** Called once on both colliders when they begin to overlap. */
  onEnter: ((other: Collider) => void) | null = null;

  override onEnable() {
    touching.set(this, new Set());
  }

  override onDisable() {
    touching.delete(this);
    for (const others of touching.values()) others.delete(this);
  }
}

/** The enabled colliders, each with the later ones that it overlapped in the last frame. */
const touching = new Map<Collider, Set<Collider>>();

export function runColliders() {
  if (touching.size === 0) return;
  const shapes = [...touching].map(([collider, others]) => {
    const { worldMatrix, box } = collider.node;
    const corners = (collider.corners ?? cornersOf(box)).map((corner) => apply(worldMatrix, corner));
    return { collider, others, corners, box: boxAround(corners) };
  });
  const met: [Collider, Collider][] = [];
  for (const [index, { collider, others, corners, box }] of shapes.entries()) {
    for (const other of shapes.slice(index + 1)) {
      if (!Collider.isOn || !overlap(box, other.box) || !meet(corners, other.corners)) others.delete(other.collider);
      else if (!others.has(other.collider)) {
        others.add(other.collider);
        met.push([collider, other.collider], [other.collider, collider]);
      }
    }
  }
  for (const [one, other] of met) if (one.isRunning) guard(() => one.onEnter?.(other));
}

const meet = (one: Vec2[], other: Vec2[]) =>
  one.some((corner, index) => inPolygon(corner, other) || crossesEdge(one.at(index - 1)!, corner, other)) ||
  other.some((corner) => inPolygon(corner, one));
