/*
 * Shows the guild's notice and contact on a board above the chat. The render step builds the
 * board, read loads the chat component by name and fetches the messages, and onEnable fills in the
 * texts, selects the guild channel and starts listening for changes. All texts and rights come
 * from the shared guild state, and showBoard reads them afresh on every call. Whenever the board's
 * height may have changed, fitBoard moves the chat's top edge to match.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, colours, Dot, Fit, Ground, HudButton, Line, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWX } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { Resource } from "#core/view/Resource.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, type Component, Ended, fill, type Label, Node, Sprite, use, Widget } from "#engine";
import { platform } from "#platform/platform.ts";
import { selectChannel } from "#social/chat/ChatProxy.ts";
import { fetchGuildChat } from "#social/chat/requests.ts";
import { Channel } from "#social/chat/wireKinds.ts";
import { GuildBaseView } from "../GuildBaseView.ts";
import { GuildDot } from "../GuildDot.tsx";
import { askAsMember, guild, isLeader, isOfficer } from "../guild.ts";

/** What the tab needs of the chat's list and input, which it loads by name. */
interface ChatArea extends Component {
  showMsgContent(): void;
}

const boardWidth = 714;
/**
 * Fixed, unlike the notice's height, which fitBoard takes from its label.
 */
const contactHeight = 68;

/**
 * The request is awaited first, so the view opens with its list in hand, and a failed request
 * opens nothing.
 */
const showHelpList = async () => openView(ViewType.GuildJigsawListView, await askAsMember("/guild/help-list", {}));

const editButton = (name: string, onClick: () => void) => (
  <Sprite name={name} src="image/guild/btn_edit" x={104} components={[use(Button, { onClick })]} />
);

/** The guild's chat tab: the notice and the leader's contact above the guild channel. */
export class GuildBaseViewChat extends GuildBaseView {
  /**
   * Empty until read has loaded the component, so showChat and fitBoard have to cope without it.
   */
  private chat?: ChatArea;
  private notice!: Label;
  private contact!: Label;
  private copyDot!: Dot;
  private board!: Node;
  private noticeRow!: Node;
  private contactRow!: Node;
  private editNotice!: Node;
  private editContact!: Node;
  private copyButton!: Node;

  private readonly handlers: Handlers = {
    [EventConst.RefreshGuildNotice]: this.showBoard,
    [EventConst.RefreshGuildConnection]: this.showBoard,
    [EventConst.RefreshGuildHallBaseInfo]: this.showBoard,
  };

  override render() {
    return (
      <Node name="Chat" margins={fill}>
        {this.renderBoard()}
      </Node>
    );
  }

  /** The notice, which may have five lines, over the contact, and beside them what members ask each other for. */
  private renderBoard() {
    // Shared by the notice and the contact: both start at the same left edge, centred on their
    // row, and have the same width limit.
    const words = { anchor: [0, 0.5] as [number, number], x: -210, fontSize: 24, maxWidth: 280, color: colours.text };
    const title = (text: TextKey) => (
      <Sprite src="image/guild/ribbon" size={[134, 48]} x={-290}>
        <Caption
          text={text}
          x={-8}
          y={3}
          fontSize={26}
          outlineColor={colours.orangeEdge}
          components={[use(Fit, { width: 98 })]}
        />
      </Sprite>
    );
    // The two edit buttons and the copy button are kept in fields because showBoard switches them
    // on and off by the player's rank.
    this.editNotice = editButton("BtnEditNotice", () => openView(ViewType.GuildEditNoticeView));
    this.editContact = editButton("BtnEditContact", () => openView(ViewType.GuildEditConnectionView));
    this.copyButton = (
      <Node x={98} scale={0.66}>
        <TextButton
          name="BtnCopy"
          text="guild273"
          colour="blue"
          isSmall
          size={[124, 72]}
          onClick={() => this.copyContact()}
        />
        <Dot ref={(dot) => (this.copyDot = dot)} x={50} y={28} />
      </Node>
    );
    this.noticeRow = (
      <Node>
        {title("guild112")}
        <Line name="GuildNotice" ref={(label) => (this.notice = label)} {...words} />
        {this.editNotice}
      </Node>
    );
    this.contactRow = (
      <Node>
        <Sprite src="image/kit/line" size={[480, 4]} x={-108} y={contactHeight / 2} />
        {title("guild272")}
        <Line name="Contact" ref={(label) => (this.contact = label)} {...words} />
        {[this.editContact, this.copyButton]}
        <GuildDot place="contact" x={126} y={20} />
      </Node>
    );
    this.board = (
      <Node size={[boardWidth, 150]} margins={{ centerX: 0, top: 8 }}>
        <Ground src="image/kit/row" />
        {[this.noticeRow, this.contactRow]}
        <HudButton
          name="BtnAsk"
          icon="image/guild/btn_ask"
          text="guild92"
          x={196}
          onClick={() => openView(ViewType.GuildJigsawAskView)}
        />
        <HudButton name="BtnHelpList" icon="image/guild/btn_help" text="guild170" x={298} onClick={showHelpList} />
        <GuildDot place="jigsaw" x={230} y={44} />
      </Node>
    );
    return this.board;
  }

  /**
   * Can run more than once: the chat is added the first time only, while the messages are fetched
   * on each run.
   */
  protected override async read() {
    // A failed load becomes null here, so that it ends in the toast below and then in Ended,
    // before anything is added or fetched.
    const Chat = await this.until(Resource.loadPrefab("ChatComponent").catch(() => null));
    if (!Chat) {
      TipDefeat.show(i18n.t("ui_main56"));
      throw new Ended();
    }
    // Without this check a second read would put another chat on top of the first. The new chat
    // needs fitBoard at once, since its margins start out filling the whole tab.
    if (!this.chat) {
      this.node.add(<Chat ref={(chat) => (this.chat = chat as ChatArea)} margins={fill} />);
      this.fitBoard();
    }
    await fetchGuildChat();
  }

  /**
   * Events are not heard while the tab is disabled, so the board is filled from the current state
   * before listening starts again.
   */
  override onEnable() {
    this.showBoard();
    this.showChat();
    EventCenter.onEvents(this.handlers, this);
  }

  /**
   * Takes the same handlers object and target as onEnable, so that the two calls match.
   */
  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  /**
   * Selects the channel before showing messages, as the selection is shared with the chat panel
   * and may point elsewhere. Before the chat is loaded, only the selection happens.
   */
  private showChat() {
    selectChannel(Channel.guild);
    this.chat?.showMsgContent();
  }

  /**
   * Puts the guild's current state on the board. An empty notice or contact shows a fallback text.
   */
  private showBoard() {
    const { notice, contact } = guild.guildData;
    this.notice.string = notice || i18n.t("guild203");
    this.contact.string = contact || i18n.t("guild203");
    this.editNotice.active = isOfficer();
    this.editContact.active = isLeader();
    // Tests the raw contact and not the label, which would hold the fallback text. Leaders have
    // the edit button at nearly the same place, so the two are not shown together.
    this.copyButton.active = contact !== "" && !isLeader() && isWX();
    // Lit only while the stored step is exactly 0. If no getGuideStep service is registered, the
    // result is undefined and the dot stays off.
    this.copyDot.count = services.getGuideStep?.(GuideEventType.GuildCopyBtnRed) === 0;
    // Comes after the texts are set, because the notice's height depends on its text.
    this.fitBoard();
  }

  /** Makes the board as high as the notice needs, and gives the chat the rest. */
  private fitBoard() {
    const { board, noticeRow, contactRow } = this;
    // A label 29 high gives the minimum of 72, so the board is 72 + 68 + 16 = 156 high. The notice
    // row then sits at y 38 and the contact row at y -32, which leaves 4 above, 12 below and no
    // gap between them.
    const noticeHeight = Math.max(72, this.notice.node.height + 24);
    board.height = noticeHeight + contactHeight + 16;
    noticeRow.y = board.height / 2 - 4 - noticeHeight / 2;
    contactRow.y = contactHeight / 2 + 12 - board.height / 2;
    const chat = this.chat?.node.getComponent(Widget);
    // The chat starts 18 below the board's height, at 174 for a board of 156.
    if (chat) chat.margins = { left: 18, right: 18, top: board.height + 18, bottom: 8 };
  }

  private copyContact() {
    // Stores step 1, so that later calls of showBoard leave the dot off. The next line puts it out
    // now, as nothing here redraws the board.
    services.setGuideStep?.(GuideEventType.GuildCopyBtnRed, 1);
    this.copyDot.count = false;
    platform.api.setClipboardData(guild.guildData.contact);
  }
}
