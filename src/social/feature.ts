import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { chat } from "./chat/ChatProxy.ts";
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
  // A sign-in or re-entry follows an absence, so the world's history is fetched again.
  takes: { worldChatMsg: () => (chat.firstShow = true) },
  reconnected: catchUp,
  services: { addPrivate },
};
