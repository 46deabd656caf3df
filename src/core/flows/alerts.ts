import type { AlertOptions } from "../kit/dialogs/ComAlert.tsx";
import { ViewType } from "../tables/ViewType.ts";
import type { LayerType } from "../view/layers.ts";
import { UIView } from "../view/UIView.tsx";

interface Alert {
  options: AlertOptions;
  layer: LayerType;
  isAnswered?: boolean;
}

/** The alert that shows, and those that wait for it. */
const alerts: Alert[] = [];

/** Queues an alert, unless one with the same text is waiting or on screen and not answered yet. */
export function showAlert(options: AlertOptions, layer: LayerType) {
  if (alerts.some((alert) => !alert.isAnswered && alert.options.desc === options.desc)) return;
  alerts.push({ options, layer });
  if (alerts.length === 1) showFirst();
}

function showFirst() {
  const alert = alerts[0]!;
  const { options, layer } = alert;
  // A callback may ask the same question again, as a retry that fails at once does.
  const answer = (callback?: () => void) => () => {
    alert.isAnswered = true;
    callback?.();
  };
  const next = () => {
    alerts.shift();
    if (alerts.length) showFirst();
  };
  UIView._ins.showView(ViewType.ComAlert, layer, {
    data: {
      ...options,
      confirmCallback: answer(options.confirmCallback),
      cancelCallback: answer(options.cancelCallback),
      closeCallback: answer(options.closeCallback),
    },
    afterClosing: true,
    closeCall: next,
    failCall: () => {
      next();
      options.closeCallback?.();
    },
  });
}
