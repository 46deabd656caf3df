import { clock, guard } from "#engine";
import type { AlertOptions } from "../kit/dialogs/ComAlert.tsx";
import { ViewType } from "../tables/ViewType.ts";
import type { LayerType } from "../view/layers.ts";
import { openView } from "../view/openView.ts";
import { UIView } from "../view/UIView.tsx";

interface Alert {
  options: AlertOptions;
  layer: LayerType;
  isAnswered?: boolean;
}

/** The alert that shows, and those that wait for it. */
const alerts: Alert[] = [];

/** Queues an alert, unless one with the same text is waiting or on screen and not answered yet. */
export async function showAlert(options: AlertOptions, layer: LayerType) {
  // What has opened over the alert must not hide that it is to be answered first.
  UIView._ins.raiseView(ViewType.ComAlert);
  if (alerts.some((alert) => !alert.isAnswered && alert.options.desc === options.desc)) return;
  alerts.push({ options, layer });
  if (alerts.length > 1) return;
  for (let first: Alert | undefined; (first = alerts[0]); alerts.shift()) await show(first);
}

async function show(alert: Alert) {
  const { options, layer } = alert;
  // A callback may ask the same question again, as a retry that fails at once does.
  const answer = (callback?: () => void) => () => {
    alert.isAnswered = true;
    callback?.();
  };
  const data = {
    ...options,
    confirmCallback: answer(options.confirmCallback),
    cancelCallback: answer(options.cancelCallback),
    closeCallback: answer(options.closeCallback),
  };
  // The view stack shows one of its own when a file is missing.
  while (UIView._ins.isShow(ViewType.ComAlert)) await clock.wait(200);
  const { opened, closed } = openView(ViewType.ComAlert, data, { layer });
  if (await opened) await closed;
  else guard(data.closeCallback);
}
