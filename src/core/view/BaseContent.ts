import { Component, instantiate, stopTweens, tween } from "#engine";
import { BaseItem } from "./BaseItem.ts";

/** Has one child for each entry of a list: `<BaseContent item={RewardItem} components={[use(Layout, …)]} />`. */
export class BaseContent<Data = unknown> extends Component {
  /** The class of the children. */
  item!: new () => BaseItem<Data>;

  /** Shows a list. Children are made when they are needed, and hidden when they are not. */
  setData(list: Data[]) {
    const { node } = this;
    while (node.children.length < list.length) node.add(instantiate(this.item).node);
    for (const [index, child] of [...node.children].entries()) {
      child.active = index < list.length;
      const row = child.getComponent(BaseItem);
      if (!row || !child.active) continue;
      row.itemID = index;
      row.data = list[index];
    }
  }

  /** Lets all children pop up one after the other, or go in the opposite order. */
  actBaseListShow(show: boolean, delay = 0, callback?: () => void) {
    const { children } = this.node;
    const last = show ? children.length - 1 : 0;
    for (const [index, child] of children.entries()) {
      stopTweens(child);
      child.active = true;
      child.scale = show ? 0 : 1;
      const turn = show ? index : children.length - 1 - index;
      tween(child)
        .delay(delay + 0.03 * turn)
        .to(0.2, { scale: show ? 1 : 0 }, show ? "backOut" : "sineIn")
        .set({ scale: 1, x: 0, opacity: 255, active: show })
        .call(() => index === last && callback?.())
        .start();
    }
    if (children.length === 0) callback?.();
  }
}
