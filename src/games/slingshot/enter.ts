/*
 * Opens the board with fresh data. The record is asked for before the cloud starts, so a request
 * that rejects changes nothing on the screen, and it is stored before the view opens.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ask } from "#core/net/ask.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { SlingshotProxy } from "./SlingshotProxy.ts";

const cloudFromRight = 2;

/** The way in from the activity panel, behind a cloud. */
export async function enterSlingshot() {
  const record = await ask("/slingshot/show", {});
  await ViewManager._ins.behindCloud(() => {
    SlingshotProxy.takeRecord(record);
    return openView(ViewType.SlingshotView, undefined, { ignoreLoading: true }).opened;
  }, cloudFromRight);
}
