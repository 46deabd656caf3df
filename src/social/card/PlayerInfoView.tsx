/*
 * Shows a player's card and carries out what the viewer picks: a remark, a block, a friend request
 * or removal, or a private chat. draw rebuilds the body from the view's data; the reply handlers
 * write changed flags into that data, draw again and then update the shared friend or block lists.
 * The checks happen on the tap and not in the buttons' state, so colour and check must follow the
 * same rule.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ComHead, Dialog, ItemRow, Line, Name, SectionTitle, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import type { PlayerCard } from "#core/view/wire.ts";
import { escapeMarkup, type Label, Layout, Node, Sprite } from "#engine";
import { ChatProxy, isChatShown } from "../chat/ChatProxy.ts";
import { rereadFriends, takeFriends } from "../friends/FriendProxxy.ts";
import { guildLine, nameWithRemark } from "../friends/remarks.ts";
import { takeCounts } from "../gifts/takeCounts.ts";
import { LeagueArea } from "./LeagueArea.tsx";
import { PlayerInfoFrom } from "./PlayerInfoFrom.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `nameLabel` follows when the player is given a remark. */
    PlayerInfoView: PlayerCard & { from?: number; nameLabel?: Label | null };
  }
}

/** Another player, with what the viewer can do about them. Grey buttons still take taps, and tell why they are grey. */
export class PlayerInfoView extends BaseView<"PlayerInfoView"> {
  override readonly hasBanner = true;
  /**
   * ChangeNotesView dispatches this after saving, and the redraw builds the name line with the new
   * remark.
   */
  override readonly handlers = { [EventConst.RefreshPlayerNotes]: this.draw };
  private body!: Node;
  /** The card as it was handed over, with `from` and `nameLabel`: a later reply lacks them. */
  private first!: PlayerInfoView["data"];

  override render() {
    return (
      <Dialog title="ui_chat8" width={690} height={1000} onClose={() => this.close()}>
        <Node ref={(node) => (this.body = node)} />
      </Dialog>
    );
  }

  private get isOwn() {
    return this.data.uid === LoginData.uid;
  }

  private get isProtected() {
    return this.isOwn || this.first.from === PlayerInfoFrom.FromRank;
  }

  override onOpen() {
    // Has to be set before draw runs, because isProtected reads first.from.
    this.first = this.data;
  }

  override draw() {
    // A reply or an event can arrive after the view has closed, when there is no body left to
    // fill.
    if (!this.body.isValid) return;
    const { data, isOwn, isProtected } = this;
    const { uid, headImg, nowAvatarFrame } = data;
    const head = (
      <Node size={[140, 140]}>
        <ComHead data={{ uid: 0, headImg, nowAvatarFrame }} scale={1.15} />
        <Sprite src={genderUrl(data.gender)} fit={[38, 38]} x={50} y={-50} />
      </Node>
    );
    // Without the cast TypeScript would widen the size to number[], which is not a pair.
    const small = { isSmall: true, size: [192, 72] as [number, number] };
    this.body.removeChildren();
    this.body.add(
      <Node>
        <ItemRow size={[620, 200]} y={310} tile={head}>
          <Name name="Name" string={nameWithRemark(data)} />
          <Line string={`ID：${uid}   ${i18n.t("rankzone012", { 1: data.zoneId })}`} fontSize={24} />
          <Line string={i18n.t("speed21") + formatNum(data.totalPetScore)} fontSize={24} />
          <Line string={guildLine(data.guildName)} fontSize={24} />
        </ItemRow>
        <SectionTitle text="ui_pets236" y={168} />
        <Node y={-55}>
          <LeagueArea pet={data.pet} />
        </Node>
        <Layout type="row" spacing={16} height={72} y={-306}>
          <TextButton
            name="BtnNotes"
            text="friend39"
            colour={isOwn ? "grey" : "blue"}
            {...small}
            onClick={() => this.onClickNotes()}
          />
          <TextButton
            name="BtnBlock"
            text={data.black ? "ui_chat19" : "ui_chat18"}
            colour={isProtected ? "grey" : "blue"}
            {...small}
            onClick={() => this.onClickBtnAddToBlock()}
          />
          {data.isFriend ? (
            <TextButton name="BtnDelete" text="friend3" colour="red" {...small} onClick={() => this.onDelBtnClick()} />
          ) : (
            <TextButton
              name="BtnAdd"
              subject={data.canRequest}
              text="friend2"
              colour={data.canRequest && !isProtected ? "green" : "grey"}
              {...small}
              onClick={() => this.onAddBtnClick()}
            />
          )}
        </Layout>
        <TextButton
          name="BtnChat"
          text="friend4"
          colour={isProtected ? "grey" : "orange"}
          size={[320, 100]}
          y={-408}
          onClick={() => this.onChatBtnClick()}
        />
      </Node>,
    );
  }

  /** Tells why the own card, or one from a ranking, allows nothing. Returns whether it did. */
  private refuses(privacyText: TextKey) {
    // Being one's own card goes first: opened from a ranking, it still gives the text for the own
    // card and not the privacy one.
    if (this.isProtected) TipDefeat.show(i18n.t(this.isOwn ? "tips19" : privacyText));
    return this.isProtected;
  }

  private onAddBtnClick() {
    // Only protection is checked here. A tap with canRequest at 0 is still sent, and isFriend in
    // the reply picks the message.
    if (this.refuses("friend33")) return;
    const onReply = ({ isFriend }: Reply<"/friend/request">) => {
      if (isFriend) TipSuccess.show(i18n.t("friend_new"));
      else TipDefeat.show(i18n.t("friend8"));
      // canRequest drops to 0 either way: the button gives way to the delete button if a
      // friendship came of it, and turns grey if not.
      Object.assign(this.data, { isFriend, canRequest: 0 });
      this.draw();
      // The friend list is read again only for a new friendship; a request that stays open adds
      // nobody to it.
      return isFriend ? rereadFriends() : undefined;
    };
    submit(ServerMsg.friend_request, { fid: this.data.uid }, { onReply });
  }

  /**
   * Asks first, and sends nothing until the player confirms. The name is another player's text, so
   * it is escaped; otherwise markup characters in it would be read as formatting.
   */
  private onDelBtnClick() {
    ViewManager._ins.showAlert({
      title: i18n.t("friend34"),
      desc: i18n.t("friend35", { 1: escapeMarkup(this.data.name) }),
      confirmBtnLabel: i18n.t("friend36"),
      cancelBtnLabel: i18n.t("friend37"),
      confirmCallback: () => this.endFriendship(),
    });
  }

  private endFriendship() {
    submit(
      ServerMsg.friend_del,
      { fid: this.data.uid },
      {
        onReply: (reply) => {
          TipDefeat.show(i18n.t("friend9"));
          // Set by hand, since draw chooses the buttons by these two: isFriend 0 brings back the
          // add button, and canRequest 1 makes it green unless the card is protected.
          Object.assign(this.data, { isFriend: 0, canRequest: 1 });
          this.draw();
          // Comes before the event, so that its listeners work with the list the reply brought.
          takeFriends(reply);
          EventCenter.dispatchEvent(EventConst.RefreshFriendList, true);
        },
      },
    );
  }

  private onChatBtnClick() {
    if (this.refuses("friend33")) return;
    // Selects the conversation before closing the card. It can run some time after the tap, when
    // the card may already be gone, hence the check.
    const opened = () => {
      ChatProxy.selectPrivate(this.data);
      if (this.node.isValid) this.close();
    };
    // A chat that is already shown is just raised, and the conversation is selected at once.
    // Otherwise the callback is handed over along with the request to open the chat.
    if (isChatShown()) {
      UIView._ins.raiseView(ViewType.ChatView);
      opened();
    } else DataProxy.gotoAimNew("chat", { opened });
  }

  private onClickBtnAddToBlock() {
    if (this.refuses("ui_chat23")) return;
    // black chooses the question here and, read again after the confirmation, the endpoint.
    const desc = i18n.t(this.data.black ? "ui_chat21" : "ui_chat20", { 1: escapeMarkup(this.data.name) });
    openView(ViewType.CommonConfirmView, { desc, func: () => this.privateAddToBlockCallback() });
  }

  private privateAddToBlockCallback() {
    // black is read before the request because the reply handler flips it in data, while the
    // message must still tell which action was done. From black 0, friend_block is sent,
    // data.black becomes 1 and the text is ui_chat14.
    const { uid, name, black } = this.data;
    submit(
      black ? ServerMsg.friend_cancel_block : ServerMsg.friend_block,
      { fid: uid },
      {
        onReply: (reply) => {
          // A reply without canRequest counts as 0, which greys the add button. One without
          // blackIds leaves the held list as it is.
          const { blackIds, canRequest = 0 } = reply;
          Object.assign(this.data, { black: black ? 0 : 1, canRequest });
          this.draw();
          if (blackIds) LoginData.blackIds = blackIds;
          takeCounts(reply);
          TipSuccess.show(i18n.t(black ? "ui_chat15" : "ui_chat14", { 1: name }));
          // Sent last, when the block list and the counts have been brought up to date.
          EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateReq, uid);
        },
      },
    );
  }

  private onClickNotes() {
    const { nameLabel } = this.first;
    // Checks isOwn instead of calling refuses, so a player opened from a ranking can still be
    // given a remark.
    if (this.isOwn) TipDefeat.show(i18n.t("tips19"));
    else openView(ViewType.ChangeNotesView, { uid: this.data.uid, nameLabel });
  }
}
