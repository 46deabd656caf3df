/*
 * Turns a chat message of whatever kind into one short line of rich text, with the writer's name
 * in front. bodyOf picks the words, which are then split into texts and emoji, shortened and
 * composed.
 */
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { textOfMessage } from "./ChatProxy.ts";
import { composeParts, parseMessage, shortenParts } from "./emoji.ts";
import type { PreviewLine } from "./wire.ts";
import { Channel, ChatType } from "./wireKinds.ts";

const cardTexts: Partial<Record<ChatType, TextKey>> = {
  [ChatType.ChatMsgCancelBlockByFriend]: "chat_unblockedYou",
  [ChatType.ChatMsgRequestSendJigsaw]: "guild268",
  [ChatType.ChatMsgRevokeSendJigsaw]: "guild269",
  [ChatType.ChatMsgAgreeSendJigsaw]: "guild270",
  [ChatType.ChatMsgExpireSendJigsaw]: "guild271",
  // Their content is only the item's number.
  [ChatType.ChatMsgRequestSendSlingshot]: "ui_chat27",
  [ChatType.ChatMsgRevokeSendSlingshot]: "ui_chat27",
  [ChatType.ChatMsgAgreeSendSlingshot]: "ui_chat27",
  [ChatType.ChatMsgExpireSendSlingshot]: "ui_chat27",
};

/**
 * World cards are settled first, then all other messages outside private chat. For private ones
 * `||` matters: pushes pass an empty `msg` for the player's own card, and this must fall through
 * to "ui_chat27".
 */
function bodyOf(line: PreviewLine): string {
  const { type, chatType, msg, privateMsg, content } = line;
  const text = textOfMessage(line);
  if (type === ChatType.WorldMsgJigsawExchange) return i18n.t("guild155", { 1: text });
  if (type === ChatType.WorldMsgPetMating) return msg || text;
  if (chatType !== Channel.private) return text;
  if (!privateMsg) return msg || (content ? text : i18n.t("ui_chat27"));
  const card = cardTexts[privateMsg.type];
  return card ? i18n.t(card, { 1: textOfMessage(privateMsg) }) : msg || i18n.t("ui_chat27");
}

/** A player's name, or the remark that they were given, cut to a width. */
export const shortName = ({ uid = 0, name }: { uid?: number; name?: string }, width: number) =>
  ReplaceCharEx(LoginData.friendRemarks[uid] || name, width, "...");

/** A message as one short line of rich text. */
export function previewText(line: PreviewLine) {
  // Only the body is parsed, so emoji notation in a name stays text. The limit of 26 covers name,
  // colon and body together.
  const parts = shortenParts([`${shortName(line, 10)}：`, ...parseMessage(bodyOf(line))], 26);
  return composeParts(parts, 24).replace(/[\r\n]/g, "");
}
