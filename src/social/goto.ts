/*
 * Maps navigation targets to the social views: the chat, the chat switched to its guild, and the
 * list of friends.
 */
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { ChatView } from "./chat/ChatView.tsx";
import { openChat } from "./chat/requests.ts";

export const goto: Feature["goto"] = {
  chat: ({ done, opened }) => {
    openChat(opened);
    done?.();
  },
  chat_guild: ({ done, opened }) => {
    // Stands in for `opened`, so the guild is selected before the caller's own callback runs.
    // Without a chat view the selection is skipped.
    const select = () => {
      UIView._ins.getViewComponent<ChatView>(ViewType.ChatView)?.selectGuild();
      opened?.();
    };
    openChat(select, done);
  },
  friend: ({ done }) => {
    // The reply is the view's data, so the view opens only when it has come; `done` does not wait
    // for that.
    HttpServer._ins.getReq(ServerMsg.friend_show, {}, (reply) => openView(ViewType.FriendView, reply));
    done?.();
  },
};
