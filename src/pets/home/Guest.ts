import { loadPrefab } from "#core/view/prefabs.ts";
import { Component, instantiate } from "#engine";

interface GuestComponent extends Component {
  init?(id: number): void;
}

/** Holds a component of another feature, which is loaded by its class name as views are. */
export class Guest extends Component {
  item = "";
  guest: GuestComponent | null = null;
  onReady: (() => void) | null = null;

  override onLoad() {
    void this.load();
  }

  private async load() {
    const type = await loadPrefab(this.item).catch(() => null);
    if (!type || !this.isValid) return;
    this.guest = instantiate(type);
    this.node.add(this.guest.node);
    this.onReady?.();
  }
}
