import { ViewManager } from "#core/flows/ViewManager.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { escapeMarkup } from "#engine";

/** Asks before a change that cannot be undone. The values may be names that players wrote. */
export function askFirst(
  title: TextKey,
  text: TextKey,
  names: string[],
  confirmCallback: () => void,
  cancel: TextKey = "guild133",
) {
  const values = Object.fromEntries(names.map((name, index) => [index + 1, escapeMarkup(name)]));
  ViewManager._ins.showAlert({
    title: i18n.t(title),
    desc: i18n.t(text, values),
    confirmBtnLabel: i18n.t("guild134"),
    cancelBtnLabel: i18n.t(cancel),
    confirmCallback,
  });
}
