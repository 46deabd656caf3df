import type { PlainView, ViewData, ViewTaking } from "../declared.ts";
import { HttpServer } from "../net/HttpServer.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import type { ViewType } from "../tables/ViewType.ts";
import { LayerType } from "./layers.ts";
import { type OpenOptions, UIView } from "./UIView.tsx";

/** A view that was asked for. Both promises always settle, so an async flow may wait for them. */
export interface Opening {
  /** Whether the view has opened; false when it was refused or could not be made. */
  opened: Promise<boolean>;
  /** The view has gone again, or has not come at all. */
  closed: Promise<void>;
}

interface Options extends OpenOptions {
  layer?: LayerType;
}

/**
 * Opens a view on its usual layer, after its closing if it is just closing. A flow may wait for its end:
 *
 *     await openView(ViewType.WitchView, card).closed;
 */
export function openView(name: PlainView, data?: undefined, options?: Options): Opening;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, options?: Options): Opening;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, options: Options = {}): Opening {
  const { layer = LayerType.uiLayer, openCall, closeCall, failCall, ...rest } = options;
  let tellOpened = (_isOpen: boolean) => {};
  let tellClosed = () => {};
  const opened = new Promise<boolean>((resolve) => (tellOpened = resolve));
  const closed = new Promise<void>((resolve) => (tellClosed = resolve));
  UIView._ins.showView(name, layer, {
    afterClosing: true,
    ...rest,
    data,
    openCall: () => {
      tellOpened(true);
      openCall?.();
    },
    closeCall: () => {
      // Closed before it has opened.
      tellOpened(false);
      tellClosed();
      closeCall?.();
    },
    failCall: () => {
      tellOpened(false);
      tellClosed();
      failCall?.();
    },
  });
  return { opened, closed };
}

/** Sends a request and opens a view with the reply. */
export function openWithReply<P extends Path>(path: P, name: NoInfer<ViewTaking<Reply<P>>>, done?: () => void) {
  HttpServer._ins.getReq(path, {} as Params<P>, (reply) => {
    openView<ViewType>(name, reply as never);
    done?.();
  });
}
