import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { isOwn } from "#core/net/isOwn.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ChatType } from "./ChatType.ts";
import { preview } from "./preview.ts";

/** Lines that their writer sees only when they come back; all others show at once. */
const posts = [ChatType.WorldMsgPetMating, ChatType.WorldMsgGuildRecruit];

export const pushes: Feature["pushes"] = {
  world: {
    content: { type: "number", name: "text?" },
    run: (line, message) => {
      const { fromUid: uid, guildName } = message;
      const isKnown = isOwn(message) && !posts.includes(line.type);
      if (!isKnown && !LoginData.blackIds.includes(uid)) preview({ ...line, uid, guildName, chatType: 1 });
    },
  },

  private: {
    content: { type: "number", name: "text", privateMsg: "record?", privateMsgList: "list?", pet: "record?" },
    run: (event, message) => {
      if (isOwn(message)) return;
      SoundManager._ins.playEffect(SoundType.msg_new);
      preview({ ...event, uid: message.fromUid, chatType: 3, msg: event.privateMsg?.content ?? "" });
      const pet = event.pet?.myPet;
      if (pet) EventCenter.dispatchEvent(EventConst.RefreshPetOfId, pet);
      if (!UIView._ins.isShow(ViewType.ChatView)) DataProxy.light(LoginData, "chatDot");
    },
  },

  "chat:dot": () => DataProxy.light(LoginData, "chatDot"),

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
