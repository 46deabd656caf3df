import type { PlainView, ViewData, ViewTaking } from "../declared.ts";
import { HttpServer } from "../net/HttpServer.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import type { ViewType } from "../tables/ViewType.ts";
import { LayerType } from "./layers.ts";
import { UIView } from "./UIView.tsx";

/** Opens a view on its usual layer, after its closing if it is just closing; `opened` is called when it is there. */
export function openView(name: PlainView, data?: undefined, opened?: () => void): void;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, opened?: () => void): void;
export function openView<View extends ViewType>(name: View, data: ViewData<View>, opened?: () => void) {
  UIView._ins.showView(name, LayerType.uiLayer, { data, openCall: opened, afterClosing: true });
}

/** Sends a request and opens a view with the reply. */
export function openWithReply<P extends Path>(path: P, name: NoInfer<ViewTaking<Reply<P>>>, done?: () => void) {
  HttpServer._ins.getReq(path, {} as Params<P>, (reply) => {
    openView<ViewType>(name, reply as never);
    done?.();
  });
}
