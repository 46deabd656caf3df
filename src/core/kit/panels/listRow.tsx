import { Node } from "#engine";
import { BaseItem } from "../../view/BaseItem.ts";

/**
 * Makes a row class for `BaseList` from a function, which draws the row anew for each entry:
 * `item={listRow([540, 150], (task: Task) => <TaskRow … />)}`.
 */
export function listRow<Data>(
  size: [width: number, height: number],
  draw: (data: Data, index: number) => Node,
): new () => BaseItem<Data> {
  return class extends BaseItem<Data> {
    override render() {
      return <Node name="Row" size={size} />;
    }

    override onData() {
      this.node.removeChildren();
      this.node.subject = this.node.add(draw(this.data, this.itemID)).subject;
    }
  };
}
