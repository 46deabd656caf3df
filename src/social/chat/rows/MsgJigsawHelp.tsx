/*
 * Supplies the jigsaw side of an offer card: its four message kinds, the look of a piece and what
 * happens to the reply. `OfferRow` does the drawing and the sending, and calls these methods from
 * there.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { JigsawProxy, pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { type OfferKinds, type OfferReply, OfferRow } from "./OfferRow.tsx";

const kinds: OfferKinds = {
  waiting: ChatType.ChatMsgRequestSendJigsaw,
  revoked: ChatType.ChatMsgRevokeSendJigsaw,
  taken: ChatType.ChatMsgAgreeSendJigsaw,
  expired: ChatType.ChatMsgExpireSendJigsaw,
};

export const jigsawOfferKinds = Object.values(kinds);

/** A gift of jigsaw pieces in a private conversation. */
export class MsgJigsawHelp extends OfferRow {
  protected readonly kinds = kinds;

  override render() {
    return this.renderCard("MsgJigsawHelp");
  }

  protected describe(number: string) {
    return { src: pieceImage(number), colour: "purple", name: i18n.t("guild159", { 1: number }) } as const;
  }

  /**
   * Runs after every successful reply, both when a giver takes the offer back and when a receiver
   * collects it.
   */
  protected takeCounts(reply: OfferReply) {
    JigsawProxy.refreshJigsawData(reply);
  }

  /**
   * Reached only by a receiver whose row is not embedded, after the record has got its new type.
   */
  protected override onCollected() {
    EventCenter.dispatchEvent(EventConst.RefreshChat);
  }
}
