/*
 * Supplies the slingshot side of an offer card, with its message kinds, picture, name and new
 * counts, while `OfferRow` draws the card and sends the player's answer.
 */
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { collectibleImage, SlingshotProxy } from "#games/slingshot/SlingshotProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { type OfferKinds, type OfferReply, OfferRow } from "./OfferRow.tsx";

const kinds: OfferKinds = {
  waiting: ChatType.ChatMsgRequestSendSlingshot,
  revoked: ChatType.ChatMsgRevokeSendSlingshot,
  taken: ChatType.ChatMsgAgreeSendSlingshot,
  expired: ChatType.ChatMsgExpireSendSlingshot,
};

export const slingshotOfferKinds = Object.values(kinds);

/** A gift of the treasure hunt's collectibles in a private conversation. */
export class MsgSlingshotHelp extends OfferRow {
  protected readonly kinds = kinds;

  override render() {
    return this.renderCard("MsgSlingshotHelp");
  }

  /**
   * The picture uses the number as it comes, but the text keys of the names start ten higher:
   * number "3" is called by `slingshot13`.
   */
  protected describe(number: string) {
    return {
      src: collectibleImage(number),
      colour: "blue",
      name: i18n.t(`slingshot${Number(number) + 10}` as TextKey),
    } as const;
  }

  protected takeCounts(reply: OfferReply) {
    // The bags are optional in the reply, so the present counts stay as they are when it brings
    // none.
    if (reply.slingshotBags) SlingshotProxy.takeBags(reply.slingshotBags);
  }
}
