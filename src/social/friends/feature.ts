/*
 * Registers the friends view with the core: its menu entry, its dots, the way to open it and its
 * pushes. The dots read `LoginData.friend`, which `takeFriends` updates from replies and from the
 * `friend:dot` push.
 */
import type { Feature } from "#core/feature.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { takeFriends } from "./FriendProxxy.ts";

/** The friends and their gifts, and the player card. */
export const friends: Feature = {
  name: "friends",
  entries: [
    {
      name: "m_friend",
      place: "menu",
      order: 60,
      icon: "image/main/main_icon_menu_friend",
      text: "friend1",
      dot: "friend",
      goto: "friend",
    },
  ],
  dots: {
    // The menu's dot stands for gifts and requests together, while the one on the notifications
    // tab stands for requests alone.
    friend: () => Boolean(LoginData.friend.donateDot || LoginData.friend.requestDot),
    friendRequest: () => Boolean(LoginData.friend.requestDot),
  },
  goto: {
    friend: async ({ done }) => {
      // Called before the request, so the caller does not wait for the reply.
      done?.();
      openView(ViewType.FriendView, await ask("/friend/show", {}));
    },
  },
  pushes: {
    "friend:dot": {
      content: { donateDot: "number", requestDot: "number" },
      run: takeFriends,
    },
    "friend:request": { content: { uid: "number", requestDot: "number" } },
  },
};
