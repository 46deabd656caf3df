/*
 * Turns block messages and guild events into a centred notice. The table `notices` gives each
 * message type its text key and, where needed, a function that makes the second value from the
 * content. `onData` looks the type up and passes both values to `showNotice` of the base class.
 */
import type { Rewards } from "#core/data/wire.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { escapeMarkup, markup } from "#engine";
import { positionLabels } from "#guild/guild.ts";
import { textOfMessage } from "../ChatProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { NoticeRow } from "./NoticeRow.tsx";

interface Notice {
  text: string;
  isNameColoured?: boolean;
  /** The text's {2}, from the message's content. */
  detail?: (content: string) => string;
}

const postName = (post: string) => i18n.t(positionLabels[Number(post)] || "guild28");

/**
 * The content is a JSON object of counts by reward type. Two entries become one string such as
 * `Ax2Bx3`, with A and B for the rewards' names.
 */
const rewardNames = (json: string) =>
  Object.entries(JSON.parse(json) as Rewards)
    .map(([type, count]) => `${getRewardObj(type).name}x${count}`)
    .join("");

const notices = new Map<ChatType, Notice>([
  [ChatType.ChatMsgCancelBlockByFriend, { text: "ui_chat22", isNameColoured: true }],
  [ChatType.ChatMsgBlock, { text: "ui_chat14", isNameColoured: true }],
  [ChatType.ChatMsgCancelBlock, { text: "ui_chat15", isNameColoured: true }],
  [ChatType.ChatGuildMsgJoin, { text: "guild161" }],
  [ChatType.ChatGuildMsgFire, { text: "guild162" }],
  [ChatType.ChatGuildMsgQuit, { text: "guild163" }],
  [ChatType.ChatGuildMsgPost, { text: "guild164", detail: postName }],
  [ChatType.ChatGuildMsgOpenGift, { text: "guild165", detail: rewardNames }],
  [ChatType.ChatGuildMsgUpdateName, { text: "guild166", detail: String }],
  [ChatType.ChatGuildMsgUpdateNotice, { text: "guild167" }],
  [ChatType.ChatGuildMsgImpeach, { text: "guild164", detail: postName }],
  [ChatType.ChatGuildMsgWanted, { text: "guild206", detail: String }],
  [ChatType.ChatGuildMsgUpdateContact, { text: "guild281" }],
]);

/**
 * Taken from the table, so that the row is registered for exactly the types that `onData` can look
 * up.
 */
export const systemKinds = [...notices.keys()];

/** A notice of a block or of an event in the guild. */
export class MsgSystem extends NoticeRow {
  protected onData() {
    const { text, isNameColoured, detail } = notices.get(this.data.type)!;
    const name = this.senderName;
    this.showNotice(text, {
      1: isNameColoured ? markup(`<color=#FEEC75>${escapeMarkup(name)}</c>`) : name,
      2: detail?.(textOfMessage(this.data)) ?? "",
    });
  }
}
