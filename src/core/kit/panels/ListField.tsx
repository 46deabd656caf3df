import { Node, type NodeProps } from "#engine";
import type { BaseItem } from "../../view/BaseItem.ts";
import { BaseList } from "../../view/BaseList.tsx";
import { Field } from "./Dialog.tsx";
import { Empty } from "./rows.tsx";

interface Props<Data> extends Omit<NodeProps, "size" | "height" | "children"> {
  item: new () => BaseItem<Data>;
  /** The size of the list; the ground is 40 wider, unless `width` is given. */
  size: [width: number, height: number];
  spacing?: number;
  listName?: string;
  /** The key of the text that shows while the list is empty. */
  empty?: string;
  ref: (list: BaseList<Data>) => void;
}

/** A scrolling list of rows on the darker ground of a dialog. */
export function ListField<Data>({ item, size, spacing = 10, listName = "List", empty, ref, ...place }: Props<Data>) {
  const emptyNode = empty ? <Empty name="Empty" text={empty} active={false} /> : null;
  return (
    <Field width={size[0] + 40} {...place}>
      <Node size={size}>
        <BaseList<Data> name={listName} ref={ref} item={item} spacing={spacing} size={size} emptyNode={emptyNode} />
        {emptyNode}
      </Node>
    </Field>
  );
}
