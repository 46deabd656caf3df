/*
 * Fetches the online reward and stores it before opening the view, because the view draws from
 * `LoginData.online`.
 */
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";

/** Shows the next online reward. */
export async function openOnline() {
  LoginData.online = (await ask("/online-reward/show", {})).online;
  return openView(ViewType.OnlineView).opened;
}
