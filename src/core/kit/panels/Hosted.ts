import { Component, instantiate } from "#engine";
import { loadedPrefab, type ViewClass } from "../../view/prefabs.ts";
import { Resource } from "../../view/Resource.ts";

/**
 * Shows another feature's component, loaded by its class name when first shown: `<Hosted item="PaidVipTipBuy" />`. The
 * node takes the component's size, if that has one.
 */
export class Hosted extends Component {
  item = "";
  /** Given to the component before it is shown. */
  props: object = {};
  onLoaded: ((component: Component) => void) | null = null;
  /** Null until it has loaded. */
  component: Component | null = null;

  override onLoad() {
    // A class that is there already shows in the same frame as its surroundings.
    const type = loadedPrefab(this.item);
    if (type) this.show(type);
    else void this.load();
  }

  private async load() {
    this.show(await Resource.loadPrefab(this.item).catch(() => null));
  }

  private show(type: ViewClass | null) {
    if (!type || !this.node.isValid) return;
    this.component = Object.assign(instantiate(type), this.props);
    const { node } = this.component;
    this.node.add(node);
    if (node.width > 0) this.node.resize(node.width, node.height);
    this.onLoaded?.(this.component);
  }
}
