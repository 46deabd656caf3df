/*
 * Draws an offer in a private conversation and lets either side settle it. A subclass names the
 * four message kinds, describes the thing offered and takes the new counts; its `render` calls
 * `renderCard`. `onData` shows a button while the offer is open and a status text afterwards. A
 * click sends the kind that the offer should change to, and the record takes on that kind once the
 * server has replied. Rows are told of the change by events, since the clicked row may be showing
 * something else by then.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { Caption, colours, Name, pointsOut, TextButton, Tile } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, Sprite } from "#engine";
import { isOwnMessage, openPartner, textOfMessage } from "../ChatProxy.ts";
import type { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

/** The message kinds of an offer's four states. */
export type OfferKinds = Record<"waiting" | "revoked" | "taken" | "expired", ChatType>;

export type OfferReply = Reply<"/chat/send-private-msg">;

const [width, height] = [380, 156];

/** A gift in a private conversation: the giver may take it back until the receiver collects it. */
export abstract class OfferRow extends ChatBaseItem {
  protected abstract readonly kinds: OfferKinds;
  private jigsawNode!: Sprite;
  private readonly card = pointsOut();

  /** How the thing of a number looks, and what it is called. */
  protected abstract describe(number: string): { src: string; colour: "purple" | "blue"; name: string };
  /** Takes the player's new counts. */
  protected abstract takeCounts(reply: OfferReply): void;
  /** The player has collected the gift. */
  protected onCollected() {}

  protected renderCard(name: string) {
    return (
      <Node name={name} anchor={[0.5, 1]} size={[rowWidth, belowName + height]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          ref={(panel) => (this.jigsawNode = panel)}
          size={[width, height]}
          y={-belowName - height / 2}
          components={[this.card]}
        />
      </Node>
    );
  }

  protected onData() {
    const { data, jigsawNode, kinds } = this;
    const isOwn = isOwnMessage(data);
    const { src, colour, name } = this.describe(textOfMessage(data));
    const outcomes: Partial<Record<ChatType, TextKey>> = {
      [kinds.revoked]: isOwn ? "guild154" : "guild156",
      [kinds.taken]: isOwn ? "guild157" : "guild168",
      [kinds.expired]: "guild158",
    };
    // Undefined while the offer waits, and that is what brings out the button and enables `card`.
    const outcome = outcomes[data.type];
    this.card.enabled = !outcome;
    jigsawNode.src = isOwn ? "image/kit/row_green" : "image/kit/row";
    // An own card ends at 176 on the right, with its centre at 176 - 190 = -14. Another player's
    // starts at -184 on the left, with its centre at 6.
    jigsawNode.node.x = isOwn ? 176 - width / 2 : width / 2 - 184;
    // Each message builds its contents anew, so those of the previous one have to go first.
    jigsawNode.node.removeChildren();
    jigsawNode.node.add(
      <Node>
        <Tile
          name="Picture"
          active={!this.isEmbedded}
          src={src}
          colour={colour}
          size={[116, 116]}
          share={0.9}
          x={-110}
          y={2}
        >
          <Caption name="Count" string={`x${data.cnt || 1}`} fontSize={26} anchor={[1, 0.5]} x={52} y={-38} />
        </Tile>
        <Name name="Number" string={name} fontSize={30} x={68} y={40} />
        {outcome ? (
          <Name name="Status" text={outcome} fontSize={28} color={colours.soft} x={68} y={-22} />
        ) : (
          <TextButton
            name="BtnOffer"
            text={isOwn ? "guild160" : "guild84"}
            colour={isOwn ? "blue" : "green"}
            isSmall
            x={68}
            y={-24}
            scale={0.9}
            ref={(button) => (button.sound = null)}
            onClick={() => this.jigsawBtnClick()}
          />
        )}
      </Node>,
    );
  }

  private jigsawBtnClick() {
    // The row is pooled, and may show another message when the reply comes.
    const record = this.data;
    // Also held for the reply, so that `onFail` names the partner the request was sent to, even if
    // another conversation is open by then.
    const partner = openPartner();
    const { waiting, revoked, taken } = this.kinds;
    // The record's type changes in place, so a click on an offer that is already settled sends
    // nothing.
    if (record.type !== waiting || !partner) return;
    const isOwn = isOwnMessage(record);
    // The sender of the offer can only take it back, and the other side can only collect it.
    const type = isOwn ? revoked : taken;
    const onReply = (reply: OfferReply) => {
      this.takeCounts(reply);
      // Has to precede the event, which carries this same record to whoever redraws it.
      record.type = type;
      EventCenter.dispatchEvent(EventConst.ChatWorldMsgRefresh, record);
      // Taking back one's own offer ends here; what follows concerns a collected gift.
      if (isOwn) return;
      if (!this.isEmbedded) this.onCollected();
      EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateBtn);
    };
    // The partner may have taken or withdrawn it meanwhile.
    const onFail = () => EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateReq, partner.uid);
    // `claim` serves a single case: the receiver collecting from a row that is not embedded.
    const send = isOwn || this.isEmbedded ? submit : claim;
    // `msgId` tells the server which offer is meant, so a record without an `id` cannot be settled
    // properly.
    send(ServerMsg.chat_send_private_msg, { fid: partner.uid, type, msgId: record.id }, { onReply, onFail });
  }
}
