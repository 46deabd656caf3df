/*
 * Shows the friends and the notifications on two tabs, both drawn from the shared record
 * `friend.FriendData`. `draw` first copies the view's own data into that record, and the refresh
 * methods read only from there. Replies therefore need to pass through `takeFriends` before an
 * event calls a refresh. The shared flag `isNotificationsTabShown` decides when requests are
 * reported as read and which list is measured for the meadow.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Empty, Line, Tabs, TextButton } from "#core/kit/index.ts";
import { leavesRoom } from "#core/kit/panels/leavesRoom.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Button, type Label, Node, Sprite, use } from "#engine";
import { FriendItem } from "./FriendItem.tsx";
import { friend, takeFriends } from "./FriendProxxy.ts";
import { FriendReqeustItem } from "./FriendReqeustItem.tsx";
import { takeGifts } from "./takeGifts.ts";
import type { FriendData, FriendEntry, FriendRequestEntry } from "./wire.ts";
import { canExchange, isWaiting } from "./wireStates.ts";

declare module "#core/feature.ts" {
  interface Views {
    FriendView: FriendData;
  }
}

/**
 * Shared by both lists, so that they fill the same field when the tabs change.
 */
const listLook = { layoutType: "vertical", spacing: 10, width: 600, height: 690, y: -4 } as const;

/** The friends with their gifts, and the notifications. */
export class FriendView extends BaseView<"FriendView"> {
  override readonly handlers = {
    [EventConst.RefreshFriendList]: this.refreshFriendList,
    [EventConst.RefreshRequestList]: this.refreshRequestList,
  };
  private friendsTab!: Node;
  private notificationsTab!: Node;
  private friends!: BaseList<FriendEntry>;
  private requests!: BaseList<FriendRequestEntry>;
  private count!: Label;
  private collected!: Label;
  private sendAll!: Button;
  private ignoreAll!: Button;
  /**
   * Kept as a field because `fillRoom` switches it on and off after the view is built.
   */
  private meadow = <Sprite src="image/friend/meadow" y={-262} />;
  private noFriends!: Node;
  private noRequests!: Node;

  override render() {
    this.noFriends = <Empty name="NoFriends" text="friend19" y={60} />;
    this.noFriends.add(
      <TextButton name="BtnChat" text="friend32" colour="orange" y={-210} onClick={() => this.goToChat()} />,
    );
    this.noRequests = <Empty text="friend13" />;
    return (
      <Dialog title="friend1" width={690} height={1080} onClose={() => this.close()}>
        <Tabs
          names={["friend1", "friend10"]}
          dots={[undefined, "friendRequest"]}
          width={630}
          y={410}
          onSelect={(tab) => this.tabClick(tab)}
        />
        <Sprite
          src="image/kit/dialog_field"
          size={[630, 720]}
          y={-4}
          components={[use(MenuCover, { isWhole: true })]}
        />
        {this.meadow}
        <Node name="Friends" ref={(node) => (this.friendsTab = node)}>
          <BaseList<FriendEntry> ref={(list) => (this.friends = list)} item={FriendItem} {...listLook} />
          {this.noFriends}
          <Line name="Count" ref={(label) => (this.count = label)} anchor={[0, 0.5]} x={-305} y={-415} />
          <Line name="Collected" ref={(label) => (this.collected = label)} anchor={[0, 0.5]} x={-305} y={-460} />
          <TextButton
            name="BtnSendAll"
            ref={(button) => (this.sendAll = button)}
            text="friend14"
            x={180}
            y={-440}
            onClick={() => claim(ServerMsg.friend_donate_all, {}, takeGifts)}
          />
        </Node>
        <Node name="Notifications" ref={(node) => (this.notificationsTab = node)}>
          <BaseList<FriendRequestEntry> ref={(list) => (this.requests = list)} item={FriendReqeustItem} {...listLook} />
          {this.noRequests}
          <TextButton
            name="BtnIgnoreAll"
            ref={(button) => (this.ignoreAll = button)}
            text="friend26"
            colour="blue"
            y={-440}
            onClick={() => this.onIgnoreAllBtnClick()}
          />
        </Node>
      </Dialog>
    );
  }

  /**
   * The tab flag lives outside the view and outlasts it, so each opening sets it back to the
   * friends.
   */
  override onOpen() {
    this.tabClick(0);
  }

  /**
   * `takeFriends` has to come first: the refreshes below take no data from the view and would
   * otherwise draw the previous record.
   */
  override draw() {
    takeFriends(this.data);
    this.refreshFriendList();
    this.refreshRequestList();
    this.readRequests();
  }

  /**
   * Reports the requests as read only while their tab is shown and the dot is lit. The reply puts
   * the new dots into `LoginData.friend`, and once `requestDot` is 0 further calls send nothing.
   */
  private readRequests() {
    if (friend.isNotificationsTabShown && LoginData.friend.requestDot)
      submit(ServerMsg.friend_read_request_msg, {}, { onReply: takeFriends });
  }

  /**
   * The flag is set before the calls below, since `readRequests`, `refreshRequestList` and
   * `fillRoom` all depend on it.
   */
  private tabClick(tab: number) {
    friend.isNotificationsTabShown = tab === 1;
    this.friendsTab.active = tab === 0;
    this.notificationsTab.active = tab === 1;
    this.readRequests();
    this.refreshRequestList();
  }

  /**
   * `full` is true when friends were added or removed, and the list then gets a new data provider.
   * After a gift it is false, and `draw` leaves it out; both cases go through `replaceAll`.
   */
  private refreshFriendList(full?: boolean) {
    const { friendList, friendLimit, donateCnt, donateLimit } = friend.FriendData;
    if (full) this.friends.setDataProvider(friendList);
    else this.friends.replaceAll(friendList);
    this.count.string = `${i18n.t("friend1")} ${friendList.length}/${friendLimit}`;
    this.collected.string = `${i18n.t("friend15")} ${donateCnt}/${donateLimit}`;
    // One friend to collect from or send to is enough to enable the button, as a single request
    // covers both.
    this.sendAll.interactable = friendList.some(canExchange);
    this.noFriends.active = friendList.length === 0;
    this.fillRoom();
  }

  /**
   * Measures the list of the shown tab against the meadow, so it has to run after that list is
   * filled and after each change of tab.
   */
  private fillRoom() {
    this.meadow.active = leavesRoom(friend.isNotificationsTabShown ? this.requests : this.friends, this.meadow);
  }

  /**
   * Requests that arrive while the friends are shown are not drawn yet. `tabClick` calls this
   * again when the player changes tabs, so the list is filled by then.
   */
  private refreshRequestList() {
    if (friend.isNotificationsTabShown) {
      const { friendRequests } = friend.FriendData;
      this.ignoreAll.interactable = friendRequests.some(isWaiting);
      this.requests.replaceAll(friendRequests);
      this.noRequests.active = friendRequests.length === 0;
    }
    this.fillRoom();
  }

  /**
   * The reply brings the requests and their dot but no friends, so only the request list is
   * refreshed.
   */
  private onIgnoreAllBtnClick() {
    const onReply = (reply: Partial<FriendData>) => {
      takeFriends(reply);
      EventCenter.dispatchEvent(EventConst.RefreshRequestList);
    };
    submit(ServerMsg.friend_reject_all, {}, { onReply });
  }

  private goToChat() {
    this.close();
    DataProxy.gotoAimNew("chat");
  }
}
