import type { Component } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ViewType } from "../tables/ViewType.ts";
import { nodeIn } from "./hands.ts";
import { UIView } from "./UIView.tsx";

const items = new Map<string, Component>();
const waiting = new Map<string, (item: never) => void>();

/** A node of the main screen by its name, shown or not. */
export const entryNode = (name: string) => nodeIn(UIView._ins.getView(ViewType.MainButton), name);

/** Applies every entry's rule now instead of at the next second. */
export const refreshEntries = () => EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);

/** The component of an `EntryItem`; null until the entry has been shown once. */
export function entryItem<Item extends Component>(name: string): Item | null {
  const item = items.get(name);
  return item?.isValid ? (item as Item) : null;
}

/** Calls back with an entry's component, now or when it has loaded. Only the latest waiting callback is kept. */
export function withEntryItem<Item extends Component>(name: string, callback: (item: Item) => void) {
  const item = entryItem<Item>(name);
  if (item) callback(item);
  else waiting.set(name, callback);
  refreshEntries();
}

/** For the main screen, when an entry's component has loaded. */
export function setEntryItem(name: string, item: Component) {
  items.set(name, item);
  const callback = waiting.get(name);
  waiting.delete(name);
  callback?.(item as never);
}
