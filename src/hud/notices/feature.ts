/*
 * Adds the announcements to the menu, before the news with its higher `order`. A tap requests them
 * and opens the view with the reply; the push lights `noticeDot`, which the entry's dot reads and
 * the view clears.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

/** The operator's announcements. */
export const notices: Feature = {
  name: "notices",
  entries: [
    {
      name: "m_notice",
      place: "menu",
      order: 20,
      icon: "image/main/main_icon_menu_notice",
      text: "ui_set_enter2",
      dot: "notice",
      onTap: () => openWithReply(ServerMsg.notice_show, ViewType.NoticeView),
    },
  ],
  dots: { notice: () => Boolean(LoginData.noticeDot) },
  pushes: { "notice:dot": () => DataProxy.light(LoginData, "noticeDot") },
};
