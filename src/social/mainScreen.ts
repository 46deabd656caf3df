/*
 * Describes the social part of the main screen: a menu button for friends, a chat item in the
 * middle, and functions that read the current state to tell whether a red dot is lit.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { chat } from "./chat/ChatProxy.ts";

export const entries: Feature["entries"] = [
  {
    name: "m_friend",
    place: "menu",
    order: 60,
    icon: "image/main/main_icon_menu_friend",
    text: "friend1",
    dot: "friend",
    goto: "friend",
  },
  {
    name: "chatNode",
    place: "middle",
    order: 10,
    item: "ChatGate",
    isShown: () => !DataProxy.isGuide() && !Global.isMenuHide,
  },
];

export const dots: Feature["dots"] = {
  chat: () => chat.redPoint,
  friendRequest: () => Boolean(LoginData.friend.requestDot),
  // The menu button's dot covers both kinds of news: a request alone lights it, while
  // `friendRequest` ignores donations.
  friend: () => Boolean(LoginData.friend.donateDot || LoginData.friend.requestDot),
};
