import type { Component } from "./component.ts";
import { Node } from "./node.ts";

/**
 * Keeps nodes, or components with their nodes, for their next use. What was put back is off its parent, so nothing of it
 * runs or shows. It keeps its state, and tweens that still run go on when it is added somewhere again.
 */
export class Pool<T extends Node | Component> {
  private resting: T[] = [];

  /** `make` gives a new one when none rests here. */
  constructor(private make: () => T) {}

  get size() {
    return this.resting.length;
  }

  take(): T {
    // One that has ended here is of no use any more.
    this.resting = this.resting.filter(({ isValid }) => isValid);
    return this.resting.pop() ?? this.make();
  }

  /** Takes one back, unless it has ended or rests here already. */
  put(one: T) {
    if (!one.isValid || this.resting.includes(one)) return;
    const node = one instanceof Node ? one : one.node;
    node.detach();
    this.resting.push(one);
  }
}
