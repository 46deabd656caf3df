import { Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { instantiate, Node, use } from "#engine";
import { isOwnMessage, openPartner, textOfMessage } from "../ChatProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { msgPrefabs } from "./kinds.ts";
import { MsgCommon } from "./MsgCommon.tsx";
import { rewriteOwnAsk } from "./MsgJigsawAsk.tsx";
import { NoticeRow } from "./NoticeRow.tsx";

type KindRow = new () => ChatBaseItem;

const [leastHeight, noticeHeight] = [160, 96];
const nameWidth = 14;

/** A notice whose text comes ready from the server. */
class PlainNotice extends NoticeRow {
  protected onData() {
    this.showPlainNotice(textOfMessage(this.data));
  }
}

function kindRowOf(type: ChatType): KindRow | undefined {
  if (type === ChatType.ChatGuildMsgSystem) return PlainNotice;
  // Slingshot gifts, the map battle and all later kinds show only the sender and the time.
  if (type >= ChatType.ChatMsgRequestSendSlingshot) return undefined;
  return msgPrefabs.find(([, kinds]) => kinds.includes(type))?.[0];
}

/** A stand-alone row for a message of any kind. It needs no list and no pool; the chat's lists use `MsgBase`. */
export class ChatMsgItem extends ChatBaseItem {
  private readonly groups = new Map<KindRow, ChatBaseItem>();
  private shown: ChatBaseItem | undefined;
  private headArea!: MsgCommon;

  override render() {
    const remarks = use(Follow, { events: [EventConst.RefreshPlayerNotes], run: () => this.data && this.setName() });
    return (
      <Node name="ChatMsgItem" anchor={[0.5, 1]} size={[rowWidth, leastHeight]} components={[remarks]}>
        <MsgCommon ref={(common) => (this.headArea = common)} number="prestige" />
      </Node>
    );
  }

  protected onData() {
    const { data, headArea } = this;
    rewriteOwnAsk(data);
    if (this.shown) this.shown.node.active = false;
    const row = kindRowOf(data.type);
    const group = row && this.groupOf(row);
    this.shown = group;
    if (group) {
      group.node.active = true;
      group.data = data;
    }
    const isNotice = group?.isCentred ?? false;
    this.node.height = Math.max(group?.node.height ?? 0, isNotice ? noticeHeight : leastHeight);
    headArea.hasSender = !isNotice;
    headArea.data = { ...data, ...this.sender, title: 0 };
    this.setName();
  }

  override refreshChatHelp() {
    this.shown?.refreshChatHelp?.();
  }

  /** A private conversation shows both sides as they are now, not as they were when they wrote. */
  private get sender() {
    const partner = openPartner();
    const { name = "", headImg } = partner ? (isOwnMessage(this.data) ? LoginData : partner) : this.data;
    return { uid: this.data.uid, name, headImg };
  }

  private setName() {
    this.headArea.showName(this.sender, nameWidth);
  }

  /** Each kind's nodes are made when it is first shown. */
  private groupOf(row: KindRow) {
    const known = this.groups.get(row);
    if (known) return known;
    const group = instantiate(row);
    group.isEmbedded = true;
    if (group.msgCommon) group.msgCommon.node.active = false;
    this.node.add(group.node);
    this.groups.set(row, group);
    return group;
  }
}
