/*
 * Declares the menu entries for notices, news, mail and settings, and works out which entry the
 * menu button's dot stands for. Notices and news set their own value in `LoginData` to 0 when
 * `openWithReply` calls back, then send `RefreshRedPoint` so that listeners draw their dots again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { MainEntry } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isDotLit } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

/** The entries that the menu button's dot can stand for, the most urgent first. */
const shortcuts = [
  { dot: "notice", entry: "m_notice", picture: "notice" },
  { dot: "news", entry: "m_news", picture: "news" },
  { dot: "mail", entry: "m_mails", picture: "mail" },
  { dot: "friend", entry: "m_friend", picture: "friend" },
  { dot: "card", entry: "m_hall", picture: "merge" },
];
const ranking = { dot: "rank", entry: "m_rank", picture: "rank" };

/**
 * The first lit dot in list order wins: with mail and friend both lit, the result is mail. With
 * none lit it is the ranking, whether that is lit or not, so callers always get an entry.
 */
export const pendingInMenu = () => shortcuts.find(({ dot }) => isDotLit(dot)) ?? ranking;

/** The staff hall alone does not light the menu button. */
export const isMenuLit = () => !DataProxy.isGuide() && ["rank", "notice", "news", "mail", "friend"].some(isDotLit);

/**
 * The value is cleared in the callback and not at the tap, so the dot stays lit until then.
 */
function onClickBtnNotice() {
  openWithReply(ServerMsg.notice_show, ViewType.NoticeView, () => {
    LoginData.noticeDot = 0;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  });
}

function onClickBtnNews() {
  openWithReply(ServerMsg.news_show, ViewType.NewsView, () => {
    LoginData.msgDot = 0;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  });
}

/**
 * `tapEntry` takes `onTap` before `view`, so an entry needs just one of them.
 */
export const menuEntries: MainEntry[] = [
  {
    name: "m_notice",
    place: "menu",
    order: 20,
    icon: "image/main/main_icon_menu_notice",
    text: "ui_set_enter2",
    dot: "notice",
    onTap: onClickBtnNotice,
  },
  {
    name: "m_news",
    place: "menu",
    order: 30,
    icon: "image/main/main_icon_menu_news",
    text: "ui_set_enter3",
    dot: "news",
    onTap: onClickBtnNews,
  },
  {
    name: "m_mails",
    place: "menu",
    order: 40,
    icon: "image/main/main_icon_menu_mail",
    text: "ui_set_enter4",
    dot: "mail",
    onTap: () => openWithReply(ServerMsg.mail_show, ViewType.MailView),
  },
  {
    name: "m_setting",
    place: "menu",
    order: 50,
    icon: "image/main/settings",
    text: "ui_set_enter5",
    view: ViewType.SettingView,
  },
];
