import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, colours, Dot, Ground, HudButton, Line, TextButton } from "#core/kit/index.ts";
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
import { Button, type Component, Ended, fill, type Label, Node, Sprite, use } from "#engine";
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
  refreshHelpList(): void;
}

const boardHeight = 236;

const showHelpList = async () => openView(ViewType.GuildJigsawListView, await askAsMember("/guild/help-list", {}));

const editButton = (name: string, y: number, onClick: () => void) => (
  <Sprite name={name} src="image/guild/btn_edit" x={310} y={y} components={[use(Button, { onClick })]} />
);

/** The guild's chat tab: the notice and the leader's contact above the guild channel. */
export class GuildBaseViewChat extends GuildBaseView {
  private chat?: ChatArea;
  private notice!: Label;
  private contact!: Label;
  private copyDot!: Dot;
  private editNotice!: Node;
  private editContact!: Node;
  private copyButton!: Node;

  private readonly handlers: Handlers = {
    [EventConst.RefreshGuildNotice]: this.showBoard,
    [EventConst.RefreshGuildConnection]: this.showBoard,
    [EventConst.RefreshGuildHallBaseInfo]: this.showBoard,
    [EventConst.RefreshGuildChatHelp]: () => this.chat?.refreshHelpList(),
  };

  override render() {
    return (
      <Node name="Chat" margins={fill}>
        {this.renderBoard()}
        <Node size={[120, 280]} margins={{ right: 6, bottom: 110 }}>
          <HudButton
            name="BtnAsk"
            icon="image/guild/btn_ask"
            text="guild92"
            y={70}
            onClick={() => openView(ViewType.GuildJigsawAskView)}
          />
          <HudButton name="BtnHelpList" icon="image/guild/btn_help" text="guild170" y={-70} onClick={showHelpList} />
          <GuildDot place="jigsaw" x={34} y={114} />
        </Node>
      </Node>
    );
  }

  private renderBoard() {
    const words = { anchor: [0, 0.5] as [number, number], x: -196, fontSize: 24, maxWidth: 460, color: colours.text };
    const title = (text: TextKey, y: number) => (
      <Sprite src="image/guild/ribbon" size={[150, 52]} x={-280} y={y}>
        <Caption text={text} x={-6} y={3} fontSize={26} outlineColor={colours.orangeEdge} />
      </Sprite>
    );
    this.editNotice = editButton("BtnEditNotice", 42, () => openView(ViewType.GuildEditNoticeView));
    this.editContact = editButton("BtnEditContact", -72, () => openView(ViewType.GuildEditConnectionView));
    this.copyButton = (
      <Node x={298} y={-72} scale={0.7}>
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
    return (
      <Node size={[714, boardHeight]} margins={{ centerX: 0, top: 8 }}>
        <Ground src="image/kit/row" />
        <Sprite src="image/kit/line" size={[660, 4]} y={-32} />
        {[title("guild112", 42), title("guild272", -72)]}
        <Line name="GuildNotice" ref={(label) => (this.notice = label)} {...words} y={42} />
        <Line name="Contact" ref={(label) => (this.contact = label)} {...words} y={-72} maxWidth={440} />
        {[this.editNotice, this.editContact, this.copyButton]}
        <GuildDot place="contact" x={334} y={-50} />
      </Node>
    );
  }

  protected override async read() {
    const Chat = await this.until(Resource.loadPrefab("ChatComponent").catch(() => null));
    if (!Chat) {
      TipDefeat.show(i18n.t("ui_main56"));
      throw new Ended();
    }
    if (!this.chat) {
      const margins = { left: 18, right: 132, top: boardHeight + 20, bottom: 12 };
      this.node.add(<Chat ref={(chat) => (this.chat = chat as ChatArea)} margins={margins} />);
    }
    await fetchGuildChat();
  }

  override onEnable() {
    this.showBoard();
    this.showChat();
    EventCenter.onEvents(this.handlers, this);
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  private showChat() {
    selectChannel(Channel.guild);
    this.chat?.showMsgContent();
  }

  private showBoard() {
    const { notice, contact } = guild.guildData;
    this.notice.string = notice || i18n.t("guild203");
    this.contact.string = contact || i18n.t("guild203");
    this.editNotice.active = isOfficer();
    this.editContact.active = isLeader();
    this.copyButton.active = contact !== "" && !isLeader() && isWX();
    this.copyDot.count = services.getGuideStep?.(GuideEventType.GuildCopyBtnRed) === 0;
  }

  private copyContact() {
    services.setGuideStep?.(GuideEventType.GuildCopyBtnRed, 1);
    this.copyDot.count = false;
    platform.api.setClipboardData(guild.guildData.contact);
  }
}
