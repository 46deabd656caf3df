import type { Component } from "./component.ts";
import { Node } from "./node.ts";

const nodeOf = (one: Node | Component) => (one instanceof Node ? one : one.node);

/**
 * A pool of nodes, or of components with their nodes. A returned item is detached, so it neither runs nor shows. It
 * keeps its state, and its unfinished tweens resume when it is added again.
 */
export class Pool<T extends Node | Component> {
  private resting: T[] = [];

  /** `make` creates an item when the pool is empty. */
  constructor(private make: () => T) {}

  get size() {
    return this.resting.length;
  }

  take(): T {
    // Skip items that were destroyed while in the pool.
    this.resting = this.resting.filter(({ isValid }) => isValid);
    return this.resting.pop() ?? this.make();
  }

  /** Returns an item to the pool, unless it is destroyed or already there. */
  put(one: T) {
    if (!one.isValid || this.resting.includes(one)) return;
    nodeOf(one).detach();
    this.resting.push(one);
  }

  /** Destroys the items in the pool. Its owner must do this at its end: they would hold their pictures for ever. */
  clear() {
    for (const one of this.resting.splice(0)) nodeOf(one).destroy();
  }
}
