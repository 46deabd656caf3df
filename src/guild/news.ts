/*
 * Turns lines of the guild's chat into changes outside of the chat. takeNews looks up the line's
 * type in a map and runs the one effect found there; a type without an entry changes nothing.
 * Joining and being fired act on the login data, toasts and views when the line is about this
 * player, and otherwise just call for fresh guild data. New guild texts go straight from the line
 * into the login data.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/kit/toasts/TipSuccess.tsx";
import type { PlainEvent } from "#core/tables/declared.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import { ChatProxy } from "#social/chat/ChatProxy.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { GuildTab, getGuildData, isTabOpen, refreshGuildData } from "./guild.ts";
import { leaveRace } from "./race.ts";
import type { GuildChatLine } from "./wire.ts";

/** Whether a line tells of this player, by the uid that it carries. */
const isMe = ({ content }: GuildChatLine) => Number(content) === LoginData.uid;

function join(line: GuildChatLine) {
  if (!isMe(line)) return refreshGuildData();
  // Until the guild is fetched, its number is not known.
  LoginData.guild.gid = 1;
  TipSuccess.show(i18n.t("guild103"));
  const ui = UIView._ins;
  // Without the join view on screen the toast is all the player gets; no view opens unasked.
  if (!ui.isShow(ViewType.GuildJoinView)) return;
  // The swap sits in the callback, so the join view stays up until getGuildData calls back.
  getGuildData(() => {
    for (const view of [ViewType.GuildJoinView, ViewType.GuildCreateView]) ui.destroyView(view);
    openView(ViewType.GuildMainView);
  });
}

function fire(line: GuildChatLine) {
  if (!isMe(line)) return refreshGuildData();
  // A gid of 0 stands for no guild, and it is written before the event so that listeners read the
  // cleared values.
  Object.assign(LoginData.guild, { gid: 0, name: "", guildEnterDot: 0 });
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  for (const view of membersOnly) UIView._ins.destroyView(view);
  leaveRace();
  TipDefeat.show(i18n.t("guild202"));
}

/**
 * Views that make sense only inside a guild; fire closes just these, so a new one has to be added
 * here.
 */
const membersOnly = [
  ViewType.GuildMembersView,
  ViewType.GuildMainView,
  ViewType.GuildRenameView,
  ViewType.GuildEditNoticeView,
  ViewType.GuildTaskContributeView,
  ViewType.GuildManagerView,
  ViewType.GuildGiftBoxView,
  ViewType.GuildGiftBoxOpenView,
  ViewType.GuildJigsawListView,
  ViewType.GuildJigsawAskView,
];

const rename =
  (field: "name" | "notice" | "contact", event: PlainEvent) =>
  ({ content }: GuildChatLine) => {
    // The text is stored whichever tab is open; the event goes out just for an open chat tab.
    LoginData.guild[field] = content;
    if (isTabOpen(GuildTab.chat)) EventCenter.dispatchEvent(event);
  };

/** The notice bar of the island passes on what others in the guild ask for. */
const ask = (typeIcon: "fruit" | "jigsaw") => (line: GuildChatLine) => {
  // The player's own request is not passed on; typeIcon goes into a copy, so the line stays as it
  // came.
  if (line.uid !== LoginData.uid) EventCenter.dispatchEvent(EventConst.RefreshAttackNode, { ...line, typeIcon });
};

const effects = new Map<ChatType, (line: GuildChatLine) => void>([
  [ChatType.ChatGuildMsgChat, (line) => ChatProxy.preview({ ...line, chatType: Channel.guild })],
  [ChatType.ChatGuildMsgJoin, join],
  [ChatType.ChatGuildMsgFire, fire],
  [ChatType.ChatGuildMsgQuit, refreshGuildData],
  [ChatType.ChatGuildMsgPost, refreshGuildData],
  [ChatType.ChatGuildMsgImpeach, refreshGuildData],
  [ChatType.ChatGuildMsgUpdateName, rename("name", EventConst.RefreshGuildHallBaseInfo)],
  [ChatType.ChatGuildMsgUpdateNotice, rename("notice", EventConst.RefreshGuildNotice)],
  [ChatType.ChatGuildMsgUpdateContact, rename("contact", EventConst.RefreshGuildConnection)],
  [ChatType.ChatGuildMsgFruitAsking, ask("fruit")],
  [ChatType.ChatGuildMsgAsking, ask("jigsaw")],
]);

/** What a line of the guild's chat changes outside of the chat. */
export const takeNews = (line: GuildChatLine) => effects.get(line.type)?.(line);
