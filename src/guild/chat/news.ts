import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { ChatProxy, isChatShown } from "#social/chat/ChatProxy.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { guild } from "../guild.ts";
import { endSearch, leaveGuild } from "../membership.ts";
import { isGuildChatShown } from "./lines.ts";
import type { GuildChatLine } from "./wire.ts";

/** Whether a line is about this player, by the uid that it carries. */
const isMe = ({ content }: GuildChatLine) => Number(content) === LoginData.uid;

function join(line: GuildChatLine) {
  if (!isMe(line)) return;
  // Until the guild is fetched, its number is not known.
  LoginData.guild.gid = 1;
  TipSuccess.show(i18n.t("guild103"));
  if (isChatShown()) EventCenter.dispatchEvent(EventConst.RefreshChat);
  return endSearch();
}

function fire(line: GuildChatLine) {
  if (!isMe(line)) return;
  leaveGuild();
  TipDefeat.show(i18n.t("guild202"));
}

function rename({ content }: GuildChatLine) {
  LoginData.guild.name = guild.guildData.name = content;
  EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
}

function takeNotice({ content }: GuildChatLine) {
  guild.guildData.notice = content;
  if (isGuildChatShown()) EventCenter.dispatchEvent(EventConst.RefreshGuildNotice);
}

function takeContact({ content }: GuildChatLine) {
  guild.guildData.contact = content;
  if (isGuildChatShown()) EventCenter.dispatchEvent(EventConst.RefreshGuildConnection);
}

/** The notice bar of the island passes on what others in the guild ask for. */
const ask = (typeIcon: "fruit" | "jigsaw") => (line: GuildChatLine) => {
  if (line.uid !== LoginData.uid) EventCenter.dispatchEvent(EventConst.RefreshAttackNode, { ...line, typeIcon });
};

const effects = new Map<ChatType, (line: GuildChatLine) => unknown>([
  [ChatType.ChatGuildMsgChat, (line) => ChatProxy.preview({ ...line, chatType: Channel.guild })],
  [ChatType.ChatGuildMsgJoin, join],
  [ChatType.ChatGuildMsgFire, fire],
  [ChatType.ChatGuildMsgUpdateName, rename],
  [ChatType.ChatGuildMsgUpdateNotice, takeNotice],
  [ChatType.ChatGuildMsgUpdateContact, takeContact],
  [ChatType.ChatGuildMsgFruitAsking, ask("fruit")],
  [ChatType.ChatGuildMsgAsking, ask("jigsaw")],
]);

/** What a line of the guild's chat changes outside of the chat. */
export const takeNews = (line: GuildChatLine) => effects.get(line.type)?.(line);
