import { EventCenter } from "#core/EventCenter.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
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
