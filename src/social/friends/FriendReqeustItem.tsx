/*
 * Draws one notification: a waiting request gets buttons to accept and refuse, and the others show
 * only their notice. Both buttons go through `answer`, which differs only in the path it sends to.
 * The reply reaches `takeAnswer`, which stores it in the shared friend record and then dispatches
 * the events on which the open lists redraw.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ComHead, colours, ItemRow, type LabelProps, Line, Name, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite } from "#engine";
import { takeFriends } from "./FriendProxxy.ts";
import type { FriendData, FriendRequestEntry } from "./wire.ts";
import { FriendRequestStatus, isWaiting } from "./wireStates.ts";

/**
 * Used for a status that has no entry in `notices`, such as `FriendRequestStatusDel`.
 */
const ended: LabelProps = { text: "friend23", color: colours.yellowEdge };
const notices: Partial<Record<FriendRequestStatus, LabelProps>> = {
  [FriendRequestStatus.FriendRequestStatusWaiting]: { text: "friend20", color: colours.blueEdge },
  [FriendRequestStatus.FriendRequestStatusAccept]: { text: "friend21", color: colours.greenEdge },
  [FriendRequestStatus.FriendRequestStatusReject]: { text: "friend22", color: colours.redEdge },
};

/**
 * The reply must be stored before the events go out, because the handlers in `FriendView` read
 * `friend.FriendData` and not the reply.
 */
function takeAnswer(reply: Partial<FriendData>) {
  takeFriends(reply);
  // Accepting returns a `friendList` and refusing does not, so only an accepted request refreshes
  // the friends. `true` says that the list has gained or lost somebody.
  if (reply.friendList) EventCenter.dispatchEvent(EventConst.RefreshFriendList, true);
  EventCenter.dispatchEvent(EventConst.RefreshRequestList);
}

/** A friend request, or the news of an answer or an ended friendship. */
export class FriendReqeustItem extends BaseItem<FriendRequestEntry> {
  override render() {
    return <Node name="FriendReqeustItem" size={[600, 160]} />;
  }

  override onData() {
    const { data } = this;
    this.node.subject = data.uid;
    // Without a waiting request the row gets no action, so an answered one cannot be answered
    // again from here.
    const buttons = isWaiting(data) ? (
      <Node size={[140, 140]}>
        <TextButton
          name="BtnAccept"
          text="friend11"
          isSmall
          size={[140, 64]}
          y={34}
          onClick={() => this.answer(ServerMsg.friend_accept)}
        />
        <TextButton
          name="BtnRefuse"
          text="friend12"
          colour="red"
          isSmall
          size={[140, 64]}
          y={-32}
          onClick={() => this.answer(ServerMsg.friend_reject)}
        />
      </Node>
    ) : undefined;
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={[600, 160]} tile={<ComHead name="Head" number="petScore" y={8} data={data} />} action={buttons}>
        <Name string={ReplaceCharEx(data.name, 22, "...")} fontSize={30} />
        <Line {...(notices[data.status] ?? ended)} fontSize={24} />
        <Line string={showNowTime(data.at)} fontSize={22} />
      </ItemRow>,
    );
    this.node.add(<Sprite src={genderUrl(data.gender)} fit={[32, 32]} x={-180} y={50} />);
  }

  /**
   * Changes nothing in the row itself: the buttons give way to a notice when the refreshed list
   * brings the new status.
   */
  private answer(path: typeof ServerMsg.friend_accept | typeof ServerMsg.friend_reject) {
    submit(path, { fid: this.data.uid }, { onReply: takeAnswer });
  }
}
