/*
 * Draws a call for defenders as a bubble with the block's name, an optional message and a button
 * that enters the map battle at that block. The invitation travels as JSON in the record's
 * `content`, and `onData` rebuilds the bubble from it at each fill. The bubble hangs from its
 * upper edge, so a longer message makes it grow downwards, and the row's height follows.
 */
import { colours, Line, Name, pointsOut, TextButton } from "#core/kit/index.ts";
import { Node, Sprite } from "#engine";
import { enterGoldWash } from "#guild/goldWash/enter.ts";
import type { GoldWashInvitation } from "#guild/goldWash/wire.ts";
import { isOwnMessage } from "#social/chat/ChatProxy.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const bubbleWidth = 420;

/** A member asks for somebody to defend a block of the map battle. */
export class MsgGoldWashDefenseRequest extends ChatBaseItem {
  private bubble!: Sprite;

  override render() {
    return (
      <Node name="MsgGoldWashDefenseRequest" anchor={[0.5, 1]} size={[rowWidth, 160]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          ref={(bubble) => (this.bubble = bubble)}
          anchor={[0.5, 1]}
          size={[bubbleWidth, 160]}
          y={-belowName}
          components={[pointsOut()]}
        />
      </Node>
    );
  }

  protected onData() {
    const { data, bubble } = this;
    // Content that is not JSON throws here. In the message list `MsgBase` catches that, returns
    // the row to its pool and leaves a height of 0.
    const { blockName, blockId, msg }: GoldWashInvitation = JSON.parse(String(data.content));
    const isOwn = isOwnMessage(data);
    const left = { x: 32 - bubbleWidth / 2, anchor: [0, 1] as [number, number] };
    // Made before the bubble is sized, because the height of the wrapped text is needed for that.
    const words = (
      <Line name="Message" {...left} y={-106} string={msg} color={colours.text} maxWidth={bubbleWidth - 64} />
    );
    bubble.src = `image/chat/ui/chat_item_${isOwn ? 2 : 3}`;
    bubble.node.removeChildren();
    // The message begins at -106, so 124 leaves 18 below it. A message 30 high gives a bubble of
    // 154 and a row of 76 + 154 = 230; an empty one adds nothing.
    bubble.node.resize(bubbleWidth, 124 + (msg ? words.height : 0));
    bubble.node.x = (isOwn ? 1 : -1) * (184 - bubbleWidth / 2);
    bubble.node.add(
      <Node>
        <Name {...left} y={-18} text="guildGoldWash54" fontSize={32} />
        <Line {...left} y={-64} string={`${blockName}No.${blockId}`} color={colours.text} />
        {words}
        <TextButton
          name="BtnGoto"
          text="friend32"
          colour="orange"
          isSmall
          size={[124, 72]}
          x={120}
          y={-58}
          onClick={() => enterGoldWash(blockId)}
        />
      </Node>,
    );
    this.node.height = belowName + bubble.node.height;
  }
}
