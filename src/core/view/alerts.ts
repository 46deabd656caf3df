import type { AlertOptions } from "../kit/dialogs/ComAlert.tsx";
import { ViewType } from "../tables/ViewType.ts";
import type { LayerType } from "./layers.ts";
import { UIView } from "./UIView.tsx";

interface Alert {
  options: AlertOptions;
  layer: LayerType;
}

/** The alert that shows, and those that wait for it. */
const alerts: Alert[] = [];

/** Shows an alert after those that were asked for before it; the same question does not wait twice. */
export function showAlert(options: AlertOptions, layer: LayerType) {
  if (alerts.slice(1).some((alert) => alert.options.desc === options.desc)) return;
  alerts.push({ options, layer });
  if (alerts.length === 1) showFirst();
}

function showFirst() {
  const { options, layer } = alerts[0]!;
  const next = () => {
    alerts.shift();
    if (alerts.length) showFirst();
  };
  UIView._ins.showView(ViewType.ComAlert, layer, {
    data: options,
    afterClosing: true,
    closeCall: next,
    failCall: () => {
      next();
      options.closeCallback?.();
    },
  });
}
