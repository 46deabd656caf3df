/*
 * Turns a request for a jigsaw piece into the look that `GuildAskRow` draws. The record's type is
 * the state of the request, and `look` chooses between the asker's and a helper's actions for that
 * state.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { heldCount, pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import { cancelPieceAsk, collectPiece, givePiece } from "#guild/asks/requests.ts";
import { textOfMessage } from "../ChatProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { type AskLook, GuildAskRow } from "./GuildAskRow.tsx";

const {
  ChatGuildMsgAsking: asking,
  ChatGuildMsgAskCancel: cancelled,
  ChatGuildMsgAskForHelp: given,
  ChatGuildMsgAskGot: collected,
} = ChatType;

export const guildAskKinds = [asking, cancelled, given, collected];

/** A member's request for a piece: others give it, the asker cancels or collects. */
export class MsgGuildJigsawAsk extends GuildAskRow {
  protected look(isOwn: boolean): AskLook {
    const piece = Number(textOfMessage(this.data));
    const held = heldCount(piece);
    const wanted = { icon: pieceImage(piece), title: i18n.t("guild172", { 1: piece }) };
    return isOwn ? { ...wanted, action: this.ownAction() } : { ...wanted, held, action: this.helperAction(held) };
  }

  private ownAction(): AskLook["action"] {
    const { type, slotId = 0 } = this.data;
    if (type === asking) return { text: "guild91", colour: "yellow", onClick: () => cancelPieceAsk(slotId) };
    if (type === given) return { text: "guild84", colour: "green", onClick: () => collectPiece(slotId) };
    // What remains is a collected piece: its button has no handler and is therefore disabled.
    return type === cancelled ? "guild173" : { text: "guild168", colour: "green" };
  }

  private helperAction(held: number): AskLook["action"] {
    const { type, uid = 0, slotId = 0, giver } = this.data;
    if (type === cancelled) return "guild173";
    // The request is given or collected by now; the player who gave the piece sees a text of their
    // own.
    if (type !== asking) return giver === LoginData.uid ? "guild_given" : "guild174";
    // Without a piece in hand there is no handler, which disables the button. The count is the one
    // read at drawing, so a change shows after `refreshChatHelp` or a new fill.
    const onClick = held > 0 ? () => givePiece(uid, slotId) : undefined;
    return { text: "guild175", colour: "green", refusal: "ui_chat37", onClick };
  }
}
