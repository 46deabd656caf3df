import type { PreviewLine } from "#social/chat/wire.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { type TextKey, textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { guildOf } from "../../guild/guilds.ts";
import { messagesWith } from "./conversations.ts";
import { guildMessages } from "./guild.ts";
import type { Message } from "./messages.ts";
import { worldMessagesFor } from "./world.ts";

const previewLength = 2;

/** What the steps of a pairing say. The client words other cards itself. */
const cardTexts: Partial<Record<ChatType, TextKey>> = {
  [ChatType.ChatMsgPetSecond]: "ui_pets65",
  [ChatType.ChatMsgPetCanGotChild]: "ui_pets66",
};

/** A gift that the player has accepted; its text would thank them for it. */
const accepted = [ChatType.ChatMsgAgreeSendJigsaw, ChatType.ChatMsgAgreeSendSlingshot];

/** What a partner has written last. */
function privateLine(visit: Visit, partner: number): (PreviewLine & Message) | [] {
  const privateMsg = messagesWith(visit, partner).findLast(
    ({ uid, type }) => uid === partner && !accepted.includes(type),
  );
  if (!privateMsg) return [];
  const { type, content } = privateMsg;
  const cardText = cardTexts[type];
  const text = type === ChatType.WorldMsgNormal && typeof content === "string" ? content : "";
  const msg = cardText ? textOf(cardText, visit.player.language) : text;
  return { ...privateMsg, chatType: Channel.private, msg, privateMsg };
}

function guildLines(visit: Visit): (PreviewLine & Message)[] {
  if (!guildOf(visit)) return [];
  const lines = guildMessages(visit).filter(({ type }) => type === ChatType.ChatGuildMsgChat);
  return lines.slice(-previewLength).map((line) => ({ ...line, chatType: Channel.guild }));
}

const byTime = (a: Message, b: Message) => a.at - b.at;

/** The newest lines of all channels, oldest first. An unread private one stays, whatever others have written since. */
export function previewLines(visit: Visit): PreviewLine[] {
  const partners = visit.player.conversations.slice(0, previewLength);
  const linesOf = (isUnread: boolean) =>
    partners.filter(({ dot }) => Boolean(dot) === isUnread).flatMap(({ uid }) => privateLine(visit, uid));
  const others: (PreviewLine & Message)[] = [
    ...worldMessagesFor(visit).slice(-previewLength),
    ...guildLines(visit),
    ...linesOf(false),
  ];
  return [...others.sort(byTime), ...linesOf(true)].slice(-previewLength).sort(byTime);
}
