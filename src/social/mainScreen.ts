import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "m_friend",
    place: "bottomLeft",
    order: 10,
    icon: "image/main/friends",
    text: "friend1",
    dot: "friend",
    view: ViewType.FriendView,
    goto: "friend",
  },
];

export const dots: Feature["dots"] = {
  friend: () => Boolean(LoginData.friend.donateDot || LoginData.friend.requestDot),
};
