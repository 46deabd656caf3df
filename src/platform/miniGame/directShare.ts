/*
 * Reacts to the host's report about a card for one friend: it notifies the open data context,
 * claims the reward from the server and, once the reply is there, refreshes the red points and the
 * sharing view.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { platform } from "../platform.ts";

/** Claims the reward for a card sent to one friend, while today's limit allows. */
export function payDirectShare({ success }: { success: boolean }) {
  // A report counts only while the sharing view is open, and a remaining count of 0 ends it before
  // any request.
  if (!success || !UIView._ins.isShow(ViewType.ShareToFriendView) || LoginData.dailyRemain.directShare <= 0) return;
  platform.api.getOpenDataContext?.().postMessage({ viewType: "shareFriendSetShare" });
  claim(
    ServerMsg.invite_direct_share,
    {},
    {
      quiet: true,
      onReply: () => {
        EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        EventCenter.dispatchEvent(EventConst.RefreshShareToFriendView, true);
      },
    },
  );
}
