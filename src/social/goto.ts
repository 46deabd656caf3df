import { DataProxy } from "#core/data/DataProxy.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import type { Component } from "#engine";

/** What others ask of the open chat. */
interface Chat extends Component {
  selectGuild(): void;
}

function openChat(opened?: () => void, done?: () => void) {
  HttpServer._ins.getReq(ServerMsg.chat_show_world_msg, { showWorldMsg: true }, (reply) => {
    const { jigsaws } = reply;
    if (jigsaws) DataProxy.dealLoginData({ jigsaws });
    openView(ViewType.ChatView, reply, opened);
    done?.();
  });
}

export const goto: Feature["goto"] = {
  chat: ({ done, opened }) => {
    openChat(opened);
    done?.();
  },
  chat_guild: ({ done, opened }) => {
    const select = () => {
      UIView._ins.getViewComponent<Chat>(ViewType.ChatView)?.selectGuild();
      opened?.();
    };
    openChat(select, done);
  },
  friend: ({ done }) => {
    HttpServer._ins.getReq(ServerMsg.friend_show, {}, (friend) => {
      DataProxy.dealLoginData({ friend });
      openView(ViewType.FriendView);
    });
    done?.();
  },
};
