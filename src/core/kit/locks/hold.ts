import { Component, guard, Node } from "#engine";

/** A view, a component or a node. What it holds is released when its node is hidden, moved to another parent or destroyed. */
export type Owner = Component | Node;
/** Ends a hold early. Calling it again does nothing. */
export type Release = () => void;

class Holds extends Component {
  readonly releases = new Set<Release>();

  override onDisable() {
    for (const release of [...this.releases]) guard(release);
  }
}

/**
 * Runs `undo` exactly once: when the returned function is called, or when the owner leaves the screen. An owner that
 * is not on the screen holds nothing, so `undo` runs at once.
 */
export function hold(owner: Owner, undo: () => void): Release {
  const node = owner instanceof Node ? owner : owner.node;
  if (!node.activeInTree) {
    undo();
    return () => {};
  }
  const { releases } = node.getComponent(Holds) ?? node.addComponent(Holds);
  const release = () => {
    if (releases.delete(release)) undo();
  };
  releases.add(release);
  return release;
}
