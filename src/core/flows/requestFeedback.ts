/*
 * Gives the network code its means to reach the player: a loading mask, toasts, error reports and
 * two alerts. Confirming an alert leaves the running game, either by quitting or by restarting it.
 */
import type { RequestFeedback } from "../net/HttpServer.ts";
import { errorLogNew } from "../net/logs.ts";
import { platform } from "../platform.ts";
import { i18n } from "../text/i18n.ts";
import { LayerType } from "../view/layers.ts";
import { TipDefeat } from "../view/toasts/TipDefeat.tsx";
import { UIView } from "../view/UIView.tsx";
import { ViewManager } from "./ViewManager.ts";

export const requestFeedback: RequestFeedback = {
  // `UIView._ins` is read at each call, so this object can be created before the view exists.
  showMask: () => UIView._ins.showHttpLoading(i18n.t("ui_main58"), 1000),
  hideMask: () => UIView._ins.hideHttpLoading(),
  toast: (text) => TipDefeat.show(text),
  report: errorLogNew,
  demandUpdate() {
    const options = {
      desc: i18n.t("Bubble_17"),
      confirmBtnLabel: i18n.t("ui_set33"),
      confirmCallback: () => platform.quitGame(),
      closeBtn: true,
    };
    // The layer is named here, whereas other callers of `showAlert` may leave it out.
    ViewManager._ins.showAlert(options, LayerType.serverLayer);
  },
  demandSignIn() {
    const options = {
      desc: i18n.t("ui_set24"),
      confirmBtnLabel: i18n.t("ui_set34"),
      confirmCallback: () => platform.restart(),
      closeBtn: true,
    };
    ViewManager._ins.showAlert(options, LayerType.serverLayer);
  },
};
