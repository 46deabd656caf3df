import { Component, instantiate } from "#engine";
import { BaseItem } from "./BaseItem.ts";

/** Has one child for each entry of a list: `<BaseContent item={RewardItem} components={[use(Layout, …)]} />`. */
export class BaseContent<Data = unknown> extends Component {
  /** The class of the children. */
  item!: new () => BaseItem<Data>;

  /** Shows a list. Children are made when they are needed, and hidden when they are not. */
  setData(list: Data[]) {
    const { node } = this;
    for (let made = node.children.length; made < list.length; made++) node.add(instantiate(this.item).node);
    for (const [index, child] of [...node.children].entries()) {
      child.active = index < list.length;
      const row = child.getComponent(BaseItem);
      if (!row || !child.active) continue;
      row.itemID = index;
      row.data = list[index];
    }
  }
}
