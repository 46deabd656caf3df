/*
 * Joins the chat's push handlers with those for friends. For a push with fields, `content` gives
 * their names and types, and `run` acts on them.
 */
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { chatPushes } from "./chat/pushes.ts";
import { takeFriends } from "./friends/FriendProxxy.ts";

export const pushes: Feature["pushes"] = {
  ...chatPushes,

  "friend:dot": {
    content: { donateDot: "number", requestDot: "number" },
    run: ({ donateDot, requestDot }) => takeFriends({ donateDot, requestDot }),
  },
  "friend:request": {
    content: { uid: "number", requestDot: "number" },
    // An answer changes the list of friends too, so the open view is read anew.
    run: () => {
      // A closed view needs no request here, because the `friend` target in goto.ts asks for the
      // list before it opens the view.
      if (UIView._ins.isShow(ViewType.FriendView)) HttpServer._ins.getReq(ServerMsg.friend_show, {}, () => {});
    },
  },
};
