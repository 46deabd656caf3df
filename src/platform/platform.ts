/*
 * Defines the functions that the game may ask of its platform and implements the three required
 * ones with the clipboard and the game's own views. Callers go through `platform.api`, so
 * assigning another object there changes the implementation for all who read it at the time of the
 * call.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { escapeMarkup } from "#engine";
import { answer } from "./host/answer.ts";
import type { CodeHostApi } from "./miniGame/CodeHostApi.ts";
import type { HostApi } from "./miniGame/HostApi.ts";
import type { QQAPI } from "./miniGame/QQAPI.ts";
import type { TTAPI } from "./miniGame/TTAPI.ts";
import type { WXAPI } from "./miniGame/WXAPI.ts";

type Everywhere = "setClipboardData" | "showToast" | "showModal";
/**
 * Makes a host's functions optional, so callers have to test for them or use `?.`.
 */
type Offered<T> = Partial<Omit<T, Everywhere | "login">>;

/** The platform's API. The optional functions exist only on mini-game hosts: `platform.api.openSetting?.()`. */
export type PlatformApi = Pick<HostApi, Everywhere> &
  Offered<HostApi> &
  Offered<CodeHostApi> &
  Offered<WXAPI> &
  Offered<TTAPI> &
  Partial<Pick<QQAPI, "createRole" | "submitOrder">>;

/** The clipboard needs https. */
const copy = async (text: string) => navigator.clipboard.writeText(text);

/** In browsers and native shells the game shows its own dialogs and toasts. */
const gameApi: PlatformApi = {
  // `copy` is async, so even a missing `navigator.clipboard` gives `answer` a rejected promise
  // instead of throwing here.
  setClipboardData: (text, success, fail) => answer(copy(text), success, fail),

  showToast: ({ title, duration }) => Toast.show(title, duration),

  // Closing the dialog counts as cancelling. The content is escaped, so characters of the markup
  // appear as plain text.
  showModal({ title, content = "", confirmText, cancelText, onConfirm, onCancel }) {
    ViewManager._ins.showAlert({
      title,
      desc: escapeMarkup(content),
      confirmBtnLabel: confirmText ?? i18n.t("ui_main9"),
      confirmCallback: onConfirm,
      cancelBtnLabel: cancelText,
      cancelCallback: onCancel,
      closeCallback: onCancel,
    });
  },
};

export const platform = { api: gameApi };
