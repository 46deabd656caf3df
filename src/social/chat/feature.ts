/*
 * Registers the chat with the rest of the game: its gate button, red point, jump targets, pushes
 * and the handling of world messages in sign-in data. The model is imported as `model` because the
 * feature itself is exported as `chat`.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { chat as model } from "./ChatProxy.ts";
import type { ChatView } from "./ChatView.tsx";
import { chatPushes } from "./pushes.ts";
import { addPrivate, catchUp, isAnyChatShown, openChat } from "./requests.ts";

async function toWorldChannel({ done, opened }: Trip) {
  await openChat();
  opened?.();
  done?.();
}

/**
 * The panel opens on the world channel, and the guild channel is selected afterwards. `done` is
 * called before that, so the trip does not wait for the guild's history.
 */
async function toGuildChannel({ done, opened }: Trip) {
  await openChat();
  opened?.();
  done?.();
  await UIView._ins.getViewComponent<ChatView>(ViewType.ChatView)?.selectGuild();
}

/** The world, guild and private channels. */
export const chat: Feature = {
  name: "chat",
  entries: [
    {
      name: "chatNode",
      place: "middle",
      order: 10,
      item: "ChatGate",
      // Hidden during the guide and while the menu is hidden.
      isShown: () => !DataProxy.isGuide() && !Global.isMenuHide,
    },
  ],
  dots: { chat: () => model.redPoint },
  goto: {
    chat: toWorldChannel,
    chat_guild: toGuildChannel,
  },
  pushes: chatPushes,
  reconnected: catchUp,
  ignoreLoading: [ServerMsg.chat_read_private_msg],
  services: { addPrivate },
  defaults: {
    worldChatMsg: [
      {
        at: 1626348165,
        content: null,
        gender: 1,
        headImg: "12",
        isVip: 1,
        name: "123123",
        prestige: 545,
        type: 1,
        uid: 315,
      },
    ],
  },
  takes: {
    worldChatMsg: () => {
      // A sign-in or re-entry follows an absence, so the world's history is fetched again.
      model.firstShow = true;
      EventCenter.dispatchEvent(EventConst.RefreshChatGate);
      // With no chat on screen nothing is fetched now; the flag set above stays for later.
      return isAnyChatShown() ? catchUp() : undefined;
    },
  },
};
