import type { BaseItem } from "#core/view/BaseItem.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { type Children, Sprite } from "#engine";

export const rowWidth = 570;

interface Props<Data> {
  item: new () => BaseItem<Data>;
  height: number;
  ref: (list: BaseList<Data>) => void;
  /** Lies over the list, such as its empty state. */
  children?: Children;
}

/** The scrolling list of a side view, on its darker ground. */
export function DialogList<Data>({ item, height, ref, children }: Props<Data>) {
  return (
    <Sprite src="image/kit/dialog_field" size={[rowWidth + 30, height + 24]}>
      <BaseList
        ref={(list) => ref(list as BaseList<Data>)}
        item={item}
        layoutType="vertical"
        spacing={10}
        size={[rowWidth, height]}
      />
      {children}
    </Sprite>
  );
}
