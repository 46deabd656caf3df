import { Field } from "#core/kit/index.ts";
import type { BaseItem } from "#core/view/BaseItem.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { type Children, Node } from "#engine";

interface Props<Data> {
  item: new () => BaseItem<Data>;
  height: number;
  ref: (list: BaseList<Data>) => void;
  /** Lies over the list, such as its empty state. */
  children?: Children;
}

/** A list of rows 590 wide, on the darker ground of a dialog 680 wide. */
export function ListField<Data>({ item, height, ref, children }: Props<Data>) {
  return (
    <Field width={630}>
      <Node size={[590, height]}>
        <BaseList ref={(list) => ref(list as BaseList<Data>)} item={item} spacing={10} size={[590, height]} />
        {children}
      </Node>
    </Field>
  );
}
