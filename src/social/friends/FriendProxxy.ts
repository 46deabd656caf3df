import type { FriendBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { FriendData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** True when friends were added or removed. */
    RefreshFriendList: boolean | undefined;
  }
}

export const friend = {
  /** Fetched whenever the friends view opens. Its two dots come with the login, so they are in `LoginData.friend`. */
  FriendData: {
    friendLimit: 50,
    donateCnt: 0,
    donateLimit: 50,
    friendList: [],
    friendRequests: [],
  } as Omit<FriendData, keyof FriendBlock>,
  isNotificationsTabShown: false,
};

/** Takes those fields of the record that a reply or push has, and redraws the dots. */
export function takeFriends(reply: Partial<FriendData>) {
  copyPresent(friend.FriendData, reply, ["friendLimit", "donateCnt", "donateLimit", "friendList", "friendRequests"]);
  copyPresent(LoginData.friend, reply, ["donateDot", "requestDot"]);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** For when something has changed the lists of the open view. */
export async function rereadFriends() {
  if (UIView._ins.isShow(ViewType.FriendView)) await ask("/friend/show", {});
}

function copyPresent<T>(to: T, from: Partial<NoInfer<T>>, keys: (keyof T)[]) {
  for (const key of keys) to[key] = from[key] ?? to[key];
}
