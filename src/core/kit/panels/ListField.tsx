import { Node, type NodeProps } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import type { BaseItem } from "../../view/BaseItem.ts";
import { BaseList } from "../../view/BaseList.tsx";
import { Field } from "./Dialog.tsx";
import { Empty } from "./rows.tsx";

interface Props<Data> extends Omit<NodeProps, "size" | "height" | "children"> {
  item: new () => BaseItem<Data>;
  /** The size of the list; the ground is 40 wider, unless `width` is given. */
  size: [width: number, height: number];
  spacing?: number;
  /** Begins with room for this many rows, and grows with the list up to its size. */
  fewest?: number;
  listName?: string;
  /** The key of the text that shows while the list is empty. */
  empty?: TextKey;
  ref: (list: BaseList<Data>) => void;
}

/** A scrolling list of rows on the darker ground of a dialog. */
export function ListField<Data>(props: Props<Data>) {
  const { item, size, spacing = 10, fewest, listName = "List", empty, ref, ...place } = props;
  const emptyNode = empty ? <Empty name="Empty" text={empty} active={false} /> : null;
  let list!: BaseList<Data>;
  const frame = (
    <Node size={size}>
      <BaseList<Data>
        name={listName}
        ref={(made) => (list = made)}
        item={item}
        spacing={spacing}
        size={size}
        emptyNode={emptyNode}
      />
      {emptyNode}
    </Node>
  );
  ref(list);
  if (fewest) growWithRows(frame, list, fewest);
  return (
    <Field width={size[0] + 40} {...place}>
      {frame}
    </Field>
  );
}

/** It never shrinks: the rows must not move away under the finger that deletes them. */
function growWithRows<Data>(frame: Node, list: BaseList<Data>, fewest: number) {
  const most = frame.height;
  const grow = (least: number) => {
    const rows = Math.max(fewest, list.listData.length);
    const height = Math.min(most, rows * (list.itemSize.height + list.spacing) - list.spacing);
    if (height > least) for (const node of [frame, list.node]) node.height = height;
  };
  grow(0);
  list.content.resized.on(() => grow(frame.height));
}
