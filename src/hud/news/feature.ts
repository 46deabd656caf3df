/*
 * Adds the news to the menu: a tap requests the entries and opens the view with the reply. The
 * server's push lights `msgDot`, from which the entry's dot is worked out; opening the view sets
 * it back to 0.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

/** What other players have done to the player's town. */
export const news: Feature = {
  name: "news",
  entries: [
    {
      name: "m_news",
      place: "menu",
      order: 30,
      icon: "image/main/main_icon_menu_news",
      text: "ui_set_enter3",
      dot: "news",
      onTap: () => openWithReply(ServerMsg.news_show, ViewType.NewsView),
    },
  ],
  dots: { news: () => Boolean(LoginData.msgDot) },
  pushes: { "msg:dot": () => DataProxy.light(LoginData, "msgDot") },
};
