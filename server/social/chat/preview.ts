import type { PreviewLine } from "#social/chat/wire.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../core/visit.ts";
import { guildOf } from "../../guild/guilds.ts";
import { messagesWith } from "./conversations.ts";
import { guildMessages } from "./guild.ts";
import type { Message } from "./messages.ts";
import { worldMessagesFor } from "./world.ts";

const previewLength = 2;

/** What a partner has written last. The text is empty for a card, which the client words itself. */
function privateLine(visit: Visit, partner: number): (PreviewLine & Message) | [] {
  const privateMsg = messagesWith(visit, partner).findLast(({ uid }) => uid === partner);
  if (!privateMsg) return [];
  const { type, content } = privateMsg;
  const msg = type === ChatType.WorldMsgNormal && typeof content === "string" ? content : "";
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
