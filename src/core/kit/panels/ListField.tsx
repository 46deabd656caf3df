import { clamp, Node, type NodeProps } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import type { BaseItem } from "../../view/BaseItem.ts";
import { BaseList } from "../../view/BaseList.tsx";
import { Field } from "./Dialog.tsx";
import { Empty } from "./rows.tsx";

/** A short list still makes a dialog, not a strip. */
const leastHeight = 300;

interface Props<Data> extends Omit<NodeProps, "size" | "height" | "children"> {
  item: new () => BaseItem<Data>;
  /** The greatest size of the list; the ground is 40 wider, unless `width` is given. */
  size: [width: number, height: number];
  /** Keeps the full height however few rows there are: for lists that share their place with other pages. */
  fixed?: boolean;
  spacing?: number;
  /** Lays the items out side by side as well. */
  isGrid?: boolean;
  listName?: string;
  /** The key of the text that shows while the list is empty. */
  empty?: TextKey;
  ref: (list: BaseList<Data>) => void;
}

/** A scrolling list of rows on the darker ground of a dialog. */
export function ListField<Data>(props: Props<Data>) {
  const { item, size, spacing = 10, isGrid, fixed, listName = "List", empty, ref, ...place } = props;
  const emptyNode = empty ? <Empty name="Empty" text={empty} active={false} /> : null;
  let list!: BaseList<Data>;
  const frame = (
    <Node size={size}>
      <BaseList<Data>
        name={listName}
        ref={(made) => (list = made)}
        item={item}
        layoutType={isGrid ? "grid" : "vertical"}
        spacing={spacing}
        spacingX={spacing}
        spacingY={spacing}
        size={size}
        emptyNode={emptyNode}
      />
      {emptyNode}
    </Node>
  );
  ref(list);
  if (!fixed) growWithRows(frame, list);
  return (
    <Field width={size[0] + 40} {...place}>
      {frame}
    </Field>
  );
}

/** It never shrinks: the rows must not move away under the finger that deletes them. */
function growWithRows<Data>(frame: Node, list: BaseList<Data>) {
  const most = frame.height;
  const setHeight = (height: number) => {
    for (const node of [frame, list.node]) node.height = height;
  };
  setHeight(Math.min(leastHeight, most));
  list.content.resized.on(() => {
    if (list.content.height > frame.height) setHeight(clamp(list.content.height, frame.height, most));
  });
}
