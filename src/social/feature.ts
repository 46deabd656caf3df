/*
 * Joins the chat, the main-screen entries, the pushes and the navigation into one feature for the
 * core. A new `worldChatMsg` and a reconnection both lead to `catchUp`, the former only while the
 * chat is shown.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { chat, isChatShown } from "./chat/ChatProxy.ts";
import { addPrivate, catchUp } from "./chat/requests.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";

export const social: Feature = {
  name: "social",
  goto,
  pushes,
  entries,
  dots,
  ignoreLoading: [ServerMsg.chat_read_private_msg],
  defaults,
  takes: {
    worldChatMsg: () => {
      // A sign-in or re-entry follows an absence, so the world's history is fetched again.
      chat.firstShow = true;
      EventCenter.dispatchEvent(EventConst.RefreshChatGate);
      // With the chat closed, `firstShow` stays set and nothing is requested from here.
      if (isChatShown()) catchUp();
    },
  },
  reconnected: catchUp,
  services: { addPrivate },
};
