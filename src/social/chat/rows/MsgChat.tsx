/*
 * Draws a typed message as a bubble that fits its text, on the right for the player's own and on
 * the left for others. The `data` setter of the base first runs `initCommonUI`, which may put the
 * present name and head into the record, and then `onData`, which measures the text and places
 * bubble, words and the undelivered mark from it.
 */
import { colours } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Node, RichText, Sprite } from "#engine";
import { isOwnMessage, openPartner, textOfMessage } from "../ChatProxy.ts";
import { composeMessage } from "../emoji.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const leastHeight = 160;
/** Between the text and the bubble's edges; the tail is on the sender's side. */
const padding = { tail: 30, far: 20, vertical: 12 };

const undelivered = [ChatType.ChatMsgFailedByBlock, ChatType.ChatMsgFailedByFriendBlock];

/** The speech bubble of a typed message. */
export class MsgChat extends ChatBaseItem {
  private msgNode!: Sprite;
  private msgLabel!: RichText;
  private tipBlock!: Node;

  override render() {
    return (
      <Node name="MsgChat" anchor={[0.5, 1]} size={[rowWidth, leastHeight]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          name="Bubble"
          ref={(sprite) => (this.msgNode = sprite)}
          src="image/chat/ui/chat_item_3"
          size={[90, 60]}
        />
        <RichText
          name="Words"
          ref={(label) => (this.msgLabel = label)}
          fontSize={26}
          color={colours.text}
          align="left"
          maxWidth={336}
        />
        <Sprite name="Blocked" ref={({ node }) => (this.tipBlock = node)} src="image/chat/blocked" />
      </Node>
    );
  }

  /**
   * Changes the shared record, not a copy, and must do so before the base method, which hands that
   * record to the head. A record without a uid gives NaN here, matches nobody and stays as it is.
   */
  protected override initCommonUI() {
    const partner = openPartner();
    const sender = partner && (isOwnMessage(this.data) ? LoginData : partner);
    // The guild's chat may lie below a private one, and hears its messages too.
    if (sender && Number(sender.uid) === Number(this.data.uid)) {
      const { headImg, name } = sender;
      Object.assign(this.data, { headImg, name });
    }
    super.initCommonUI();
  }

  protected onData() {
    const { data, msgNode, msgLabel, tipBlock } = this;
    const side = isOwnMessage(data) ? 1 : -1;
    msgLabel.string = composeMessage(textOfMessage(data));
    const textWidth = Math.max(msgLabel.widest, 30);
    const width = textWidth + padding.tail + padding.far;
    const height = Math.max(msgLabel.node.height, 34) + 2 * padding.vertical;
    const y = -belowName - height / 2;
    // Turns a distance from the bubble's tail edge, at 184 on the sender's side, into a position.
    // For an own bubble 150 wide the centre is at 184 - 75 = 109 and the far edge at 34; the
    // blocked mark is centred 26 beyond that, at 8.
    const fromSender = (distance: number) => ({ x: side * (184 - distance), y });
    msgNode.src = side > 0 ? "image/chat/ui/chat_item_2" : "image/chat/ui/chat_item_3";
    msgNode.node.resize(width, height);
    msgNode.node.position = fromSender(width / 2);
    msgLabel.node.position = fromSender(padding.tail + textWidth / 2);
    // Beside shorter lines the node has room to the right.
    msgLabel.node.x += (msgLabel.node.width - msgLabel.widest) / 2;
    tipBlock.active = undelivered.includes(data.type);
    tipBlock.position = fromSender(width + 26);
    // One line needs just 76 + 58 = 134, so the row stays at 160 until the label is higher than
    // 60.
    this.node.height = Math.max(belowName + height, leastHeight);
  }
}
