/*
 * Draws the chat panel and keeps it in step with the shared `chat` model, which holds the
 * selection, the private list with its dots and the open conversation. Choosing a channel changes
 * the model first and then calls showSelection, which repaints tabs, highlight, bar and messages.
 * A click on a private row goes through the list's onSelect to a server request, and the selection
 * moves when the reply arrives. Events sent by the private menu, the button bar and the pushes
 * enter through `handlers` and end in the same methods.
 */
import type { Payload } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Banner, colours, Ground, IconButton, Name } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { List } from "#core/view/List.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { Button, fill, type Label, Node, Sprite, stage, stopTweens, tween, use, Widget } from "#engine";
import { resumeChatTab } from "#guild/chat/lines.ts";
import { ChatComponent } from "./ChatComponent.tsx";
import { ChatPrivateItem, tabImage } from "./ChatPrivateItem.tsx";
import { ChatProxy, chat, isChatShown, openPartner, selectChannel, withParams } from "./ChatProxy.ts";
import { PrivateBar } from "./PrivateBar.tsx";
import { PrivateMenu } from "./PrivateMenu.tsx";
import { fetchGuildChat } from "./requests.ts";
import type { Conversation, PrivateChatEntry } from "./wire.ts";
import { Channel, MateStatus } from "./wireKinds.ts";

/** From this many conversations on, all can be deleted at once. */
const manyConversations = 8;

/** How far the panel reaches beyond the screen at both sides. */
const overhang = 46;
/** Margins inside the panel. */
const tabsLeft = overhang + 8;
/**
 * Shared by the message area and the button bar, so both start at the same top and the area can
 * make room for the bar. The tabs span 54 to 54 + 128 = 182, which leaves a gap of 8 before the
 * left edge at 190.
 */
const messages = { left: 190, right: overhang + 18, top: 92 };

/**
 * Leaves out the list's own bookkeeping, so that a partner who is open but not in the private list
 * can be described too.
 */
type Partner = Omit<PrivateChatEntry, "dot" | "at">;

/** The chat panel: the channels and private conversations at the left, the messages beside them. */
export class ChatView extends BaseView {
  private panel = use(Widget, { margins: { left: -overhang, top: Global.isNotchMobile ? 160 : 84, bottom: 40 } });
  private tabs = new Map<Channel, { ground: Sprite; label: Label }>();
  private conversations!: List<PrivateChatEntry>;
  private deleteAll!: Node;
  private messages!: ChatComponent;
  private bar!: PrivateBar;
  private menu!: PrivateMenu;
  /** Set while the highlight is moved without opening a conversation. */
  private isHighlighting = false;

  override readonly handlers = {
    [EventConst.ChatSelectPrivateItem]: this.selectPrivateItem,
    [EventConst.ChatDelPrivate]: this.chatDelPrivate,
    [EventConst.ChatRefreshPrivate]: this.chatRefreshPrivate,
    [EventConst.ChatShowPrivateNode]: this.showPrivateNode,
    [EventConst.ChatRefreshPrivateReq]: this.refreshPrivateReq,
    [EventConst.ChatRefreshPrivateBtn]: this.initPrivateBtn,
  };

  /**
   * The panel is wider than the stage by the overhang at both sides, hence the overhang in the
   * inner margins. The two tabs fill 92 to 256, so the conversation list starts below them at 92 +
   * 176 = 268. PrivateMenu stays outside the panel because its closing mask has to cover the whole
   * screen.
   */
  override render() {
    return (
      <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true })]}>
        <Ground src="image/kit/item_mask" />
        <Node name="Main" width={stage.width + 2 * overhang} components={[this.panel]}>
          <Ground src="image/kit/dialog" margins={{ ...fill, bottom: -12 }} />
          <Banner title="ui_chat1" width={400} />
          <IconButton
            kind="close"
            name="BtnClose"
            margins={{ right: overhang + 8, top: -24 }}
            onClick={() => this.hide()}
          />
          {this.renderTab(Channel.world, "BtnWorld", "ui_main28", () => this.selectWorld())}
          {this.renderTab(Channel.guild, "BtnGuild", "ui_main29", () => this.selectGuild())}
          <List
            name="Conversations"
            ref={(list) => (this.conversations = list as List<PrivateChatEntry>)}
            item={ChatPrivateItem}
            spacing={8}
            width={136}
            margins={{ left: tabsLeft - 4, top: messages.top + 176, bottom: 116 }}
            onSelect={(_row, index) => this.onTitleItemSelected(index)}
          />
          <Sprite
            name="BtnDeleteAll"
            ref={({ node }) => (this.deleteAll = node)}
            src="image/chat/btn_clear"
            margins={{ left: tabsLeft + 26, bottom: 30 }}
            components={[use(Button, { onClick: () => this.closeAllPrivate() })]}
          />
          <ChatComponent ref={(area) => (this.messages = area)} hasJigsawButton margins={{ ...messages, bottom: 26 }} />
          <PrivateBar ref={(bar) => (this.bar = bar)} margins={messages} />
        </Node>
        <PrivateMenu ref={(menu) => (this.menu = menu)} />
      </Node>
    );
  }

  private renderTab(channel: Channel, name: string, text: TextKey, onClick: () => void) {
    let label!: Label;
    const margins = { left: tabsLeft, top: messages.top + this.tabs.size * 86 };
    // The number of tabs recorded so far gives the place: the first is at 92, the second at 92 +
    // 86 = 178. The tab must therefore be recorded after this line, and the order of the calls in
    // render is the order on screen.
    const button = use(Button, { onClick });
    const node = (
      <Sprite name={name} src={tabImage(false)} size={[128, 78]} margins={margins} components={[button]}>
        <Name ref={(words) => (label = words)} text={text} y={3} align="center" />
      </Sprite>
    );
    this.tabs.set(channel, { ground: node.getComponent(Sprite)!, label });
    return node;
  }

  override onOpen() {
    const { panel } = this;
    stopTweens(panel.node);
    // The panel is stage.width + 92 wide, so this start puts its right edge exactly at 0, just off
    // the left side. With a stage of 750 it slides from -842 to -46.
    panel.margins.left = -stage.width - 2 * overhang;
    tween(panel.margins, panel).to(0.3, { left: -overhang }, "sineIn").start();
    // Clears the selection of an earlier visit; if that were still the world channel, selectWorld
    // would return before painting anything.
    selectChannel(Channel.none);
    SoundManager._ins.playEffect(SoundType.normal_btn);
    this.selectWorld();
  }

  override draw() {
    this.showConversations();
    this.highlightPartner();
    this.initPrivateBtn();
    this.messages.renew();
  }

  override onClose() {
    // The red point is worked out anew from the conversations that still carry a dot, as reading
    // them here has cleared some. It must be set before the event that makes others look at it.
    chat.redPoint = chat.ChatMsgData.privateList.some(({ dot }) => dot === 1);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    resumeChatTab();
  }

  // --- Channels ---

  selectWorld() {
    this.messages.bottomMaskClick();
    if (chat.selecteData?.type === Channel.world) return;
    selectChannel(Channel.world);
    this.showSelection();
  }

  async selectGuild() {
    this.messages.bottomMaskClick();
    if (chat.selecteData?.type === Channel.guild) return;
    // The selection changes after the history has arrived, so the previous channel stays on screen
    // during the wait.
    await fetchGuildChat();
    selectChannel(Channel.guild);
    this.showSelection();
  }

  private selectPrivate(entry: Partner, conversation: Conversation) {
    this.takeConversation(entry, conversation);
    this.messages.bottomMaskClick();
    this.showSelection();
  }

  /**
   * Makes a fetched conversation the open one in the model, without painting the messages; callers
   * do that afterwards. Parts missing from the reply become an empty list, null or `none`, so
   * nothing of the previous partner remains.
   */
  private takeConversation(entry: Partner, { list, pet, params, mateStatus }: Conversation) {
    const { uid, headImg = "", name = "" } = entry;
    const listed = chat.ChatMsgData.privateList[ChatProxy.getPrivateItemId(uid)];
    // Has to come before showConversations, which would otherwise draw the row with its old dot. A
    // partner who is not in the list has no entry to clear.
    if (listed) listed.dot = 0;
    this.showConversations();
    chat.privateMsgData = list ?? [];
    chat.privatePet = pet ? { ...pet, friend: entry, params } : null;
    chat.selecteData = { type: Channel.private, uid, headImg, name, mateStatus: mateStatus ?? MateStatus.none };
  }

  private showSelection() {
    for (const [channel, { ground, label }] of this.tabs) {
      const isSelected = channel === chat.selecteData?.type;
      ground.src = tabImage(isSelected);
      label.color = isSelected ? colours.white : colours.tab;
    }
    this.highlightPartner();
    this.initPrivateBtn();
    this.messages.showMsgContent();
  }

  private initPrivateBtn() {
    this.bar.refresh();
    // Needs the refresh above, which decides whether the bar is active. Without a bar the messages
    // get the full height again.
    this.messages.reserveTop(this.bar.node.active ? this.bar.node.height : 0);
  }

  // --- Private conversations ---

  private showConversations() {
    const { privateList } = chat.ChatMsgData;
    // The list gets its own array, so a splice in the model does not disturb the rows until the
    // next call. The entries in it are still the model's objects.
    this.conversations.replaceAll([...privateList]);
    this.deleteAll.active = privateList.length >= manyConversations;
  }

  /** Puts the highlight on the conversation that is on screen, or on none. */
  private highlightPartner() {
    // The flag makes onTitleItemSelected ignore the selection set here; without it, moving the
    // highlight would send a request for the conversation again.
    this.isHighlighting = true;
    this.conversations.selectedId = ChatProxy.getPrivateItemId(openPartner()?.uid);
    this.isHighlighting = false;
  }

  private onTitleItemSelected(index: number) {
    const entry = this.conversations.listData[index];
    if (!entry || this.isHighlighting) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    const { uid, dot } = entry;
    // Cleared at once, not on the reply, so that a 1 found later can only come from a message
    // pushed in the meantime. markUnread sets the dot on this same object.
    entry.dot = 0;
    const success = (conversation: Conversation) => {
      // Must be read before selectPrivate, because takeConversation clears the dot.
      const hasWritten = entry.dot === 1;
      this.selectPrivate(entry, conversation);
      // The partner's last message was quicker than this reply, which lacks it.
      if (hasWritten) this.refreshPrivateReq(uid);
    };
    const failure = () => {
      // Puts back the dot from before the click, but keeps a 1 that a push has set since. The
      // highlight then returns to the conversation that is still open.
      entry.dot ||= dot;
      this.highlightPartner();
    };
    HttpServer._ins.getReq(ServerMsg.chat_show_private_msg, withParams({ fid: uid }, entry.params), success, failure);
  }

  private selectPrivateItem(index: number) {
    this.showConversations();
    // The highlighted index may belong to another partner by now, and would then not count as a change.
    this.conversations.selectedId = -1;
    if (!chat.ChatMsgData.privateList[index]) return this.highlightPartner();
    this.conversations.scrollTo(index);
    // This assignment opens the conversation: it runs onSelect, and with it the request in
    // onTitleItemSelected.
    this.conversations.selectedId = index;
  }

  private chatRefreshPrivate() {
    this.showConversations();
    this.highlightPartner();
  }

  private refreshPrivateReq(uid: number) {
    const partner = openPartner();
    // Asked again when the reply comes, since the player may have moved to another partner by
    // then; a late reply must not replace the conversation on screen.
    if (partner?.uid !== uid) return;
    const { name, headImg } = partner;
    const entry = chat.ChatMsgData.privateList[ChatProxy.getPrivateItemId(uid)] ?? { uid, name, headImg };
    HttpServer._ins.getReq(ServerMsg.chat_show_private_msg, { fid: uid }, (reply) => {
      if (openPartner()?.uid !== uid) return;
      this.takeConversation(entry, reply);
      this.draw();
    });
  }

  private showPrivateNode({ id, worldVec }: Payload<"ChatShowPrivateNode">) {
    this.menu.open(id, worldVec);
  }

  /**
   * The model has already lost the entry when this runs, while the list still shows the row and
   * can animate it away. Afterwards a neighbour opens: deleting index 2 of three leaves a length
   * of 2, so min(2, 1) opens index 1. Deleting the last one gives -1, which selects nothing, and
   * the world channel follows.
   */
  private chatDelPrivate(index: number) {
    this.conversations.aniDelItem(index, () => {
      // The panel may have been closed while the row was still moving.
      if (!isChatShown()) return;
      const { length } = chat.ChatMsgData.privateList;
      this.selectPrivateItem(Math.min(index, length - 1));
      if (length === 0) this.selectWorld();
    });
  }

  private closeAllPrivate() {
    const onReply = ({ privateList }: { privateList: PrivateChatEntry[] }) => {
      chat.ChatMsgData.privateList = privateList;
      this.selectPrivateItem(0);
    };
    const func = () => submit(ServerMsg.chat_delete_all_private_msg, {}, { onReply });
    openView(ViewType.CommonConfirmView, { desc: i18n.t("ui_chat24"), func });
  }
}
