/*
 * Puts the mailbox into the menu. A tap requests the mail list and opens the view with the reply.
 * The entry's dot reads LoginData.mailDot, the same flag that the push handler names to DataProxy.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

/** The player's mailbox. */
export const mail: Feature = {
  name: "mail",
  entries: [
    {
      name: "m_mails",
      place: "menu",
      order: 40,
      icon: "image/main/main_icon_menu_mail",
      text: "ui_set_enter4",
      dot: "mail",
      onTap: () => openWithReply(ServerMsg.mail_show, ViewType.MailView),
    },
  ],
  dots: { mail: () => Boolean(LoginData.mailDot) },
  pushes: { "shop:mailDot": () => DataProxy.light(LoginData, "mailDot") },
};
