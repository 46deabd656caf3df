import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { takeFriends } from "./FriendProxxy.ts";
import type { GiftReply } from "./wire.ts";

/** The options of both gift requests. The energy counter moves when the reward lands. */
export const takeGifts = {
  quiet: true,
  onReply: (reply: GiftReply) => {
    takeFriends(reply);
    EventCenter.dispatchEvent(EventConst.RefreshFriendList, false);
    if (reply.tip) TipDefeat.show(reply.tip);
  },
};
