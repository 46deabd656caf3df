import { DataProxy } from "#core/flows/DataProxy.ts";
import { isDotLit } from "#core/plugins.ts";

/** The entries that the menu button's dot can stand for, the most urgent first. */
const shortcuts = [
  { dot: "notice", entry: "m_notice", picture: "notice" },
  { dot: "news", entry: "m_news", picture: "news" },
  { dot: "mail", entry: "m_mails", picture: "mail" },
  { dot: "friend", entry: "m_friend", picture: "friend" },
  { dot: "card", entry: "m_hall", picture: "merge" },
];
const ranking = { dot: "rank", entry: "m_rank", picture: "rank" };

export const pendingInMenu = () => shortcuts.find(({ dot }) => isDotLit(dot)) ?? ranking;

/** The staff hall alone does not light the menu button. */
export const isMenuLit = () => !DataProxy.isGuide() && ["rank", "notice", "news", "mail", "friend"].some(isDotLit);
