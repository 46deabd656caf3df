import type { EntryButton, EntryGroup } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";

/** Returns the flow that the tap begins, if any. */
export function tapEntry(entry: EntryButton | EntryGroup): unknown {
  endFinger();
  if (entry.onTap) return entry.onTap();
  if (entry.goto !== undefined) return DataProxy.gotoAimNew(entry.goto);
  openView(entry.view);
}
