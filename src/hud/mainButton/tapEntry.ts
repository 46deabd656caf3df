import type { EntryButton, EntryGroup, EntryLock } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";

/** Returns the flow that the tap begins, if any. */
export function tapEntry(entry: EntryButton | EntryGroup): unknown {
  endFinger();
  if (entry.onTap) return entry.onTap();
  if (entry.goto !== undefined) return DataProxy.gotoAimNew(entry.goto);
  openView(entry.view);
}

/** Tells at which prestige a locked feature opens, if the server has said so. */
export function showLockToast({ key, text }: Pick<EntryLock, "key" | "text">) {
  const prestige = LoginData.mainSystemUnlock[key];
  if (prestige) TipDefeat.show(i18n.t("tips23", { 1: prestige, 2: i18n.t(text) }));
}
