import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { UIView } from "#core/view/UIView.tsx";
import { chatPushes } from "./chat/pushes.ts";

export const pushes: Feature["pushes"] = {
  ...chatPushes,

  "friend:dot": {
    content: { donateDot: "number", requestDot: "number" },
    run: ({ donateDot, requestDot }) => {
      Object.assign(LoginData.friend, { donateDot, requestDot });
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    },
  },
  "friend:request": {
    content: { uid: "number", requestDot: "number" },
    run: (request) => {
      if (!UIView._ins.isShow(ViewType.FriendView)) return;
      const { friend } = LoginData;
      friend.friendRequests = [request, ...(friend.friendRequests ?? [])];
      if (ComponentManager._ins.find(ViewType.FriendView, "tab2")) {
        EventCenter.dispatchEvent(EventConst.RefreshRequestList);
        return;
      }
      friend.requestDot = request.requestDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    },
  },
};
