import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { chatPushes } from "./chat/pushes.ts";
import { friend, takeFriends } from "./friends/FriendProxxy.ts";

export const pushes: Feature["pushes"] = {
  ...chatPushes,

  "friend:dot": {
    content: { donateDot: "number", requestDot: "number" },
    run: ({ donateDot, requestDot }) => takeFriends({ donateDot, requestDot }),
  },
  "friend:request": {
    content: { uid: "number", requestDot: "number" },
    run: (request) => {
      if (!UIView._ins.isShow(ViewType.FriendView)) return;
      // The server keeps one notification for each sender; an older one would still show its buttons.
      const others = friend.FriendData.friendRequests.filter(({ uid }) => uid !== request.uid);
      friend.FriendData.friendRequests = [request, ...others];
      if (friend.isNotificationsTabShown) EventCenter.dispatchEvent(EventConst.RefreshRequestList);
      else takeFriends({ requestDot: request.requestDot });
    },
  },
};
