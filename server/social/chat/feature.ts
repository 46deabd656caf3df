/*
 * Routes chat requests to the modules of each channel and turns their results into replies. A
 * typed text passes `typedText` first, then it is stored, and last it is handed to the
 * `answer…Soon` functions so that townspeople can react. Requests other than plain text branch off
 * before that check, to `askWorld` or `privateActions`. Read marks live in the player's
 * `conversations`, and both login and connecting derive the chat dot from them.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Feature } from "../../core/feature.ts";
import { flag, text, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { askWorld } from "../../games/jigsaw/help.ts";
import { jigsawReply } from "../../games/jigsaw/pieces.ts";
import { withJoinState } from "../../guild/members/recruiting.ts";
import { pairingWith } from "../../pets/pairing/matings.ts";
import { otherPlayer } from "../otherPlayer.ts";
import { answerGuildSoon, answerSoon, answerWorldSoon, chatTicks, seedChat } from "./chatter.ts";
import {
  blockBetween,
  deleteConversation,
  markRead,
  messagesWith,
  noteInConversation,
  postPrivate,
  privateList,
} from "./conversations.ts";
import { postToGuild, readableMessages } from "./guild.ts";
import { append, typedText } from "./messages.ts";
import { previewLines } from "./preview.ts";
import { privateActions } from "./privateActions.ts";
import { history, hornsPerMessage } from "./tables.ts";
import { postToWorld, worldMessagesFor } from "./world.ts";

/**
 * Merges this feature's list into the shared type of the world's state; its empty start value is
 * set under `world` below.
 */
declare module "../../core/state.ts" {
  interface WorldParts {
    /** The latest reports of players' messages, for the operators. */
    chatReports: { by: number; about: number; content: string; at: number }[];
  }
}

/**
 * The result of `blockBetween` doubles as the message type: when there is a block, the text is
 * only noted under that type, without passing the partner on. The reply returns the type, so the
 * sender's client can tell the two cases apart.
 */
function sendText(visit: Visit, partner: Visit, content: string) {
  const { uid } = partner.player;
  const blocked = blockBetween(visit, partner);
  const { id, type } = blocked
    ? noteInConversation(visit, uid, { type: blocked, content })
    : postPrivate(visit, partner, { type: ChatType.WorldMsgNormal, content });
  if (!blocked && isTownsperson(uid)) answerSoon(visit, uid, content);
  return { msgId: id, msgType: type };
}

const hasUnread = ({ player }: Visit) => player.conversations.some(({ dot }) => dot);

/** The world, guild and private channels. */
export const chat = {
  player: { conversations: () => [], blackIds: () => [] },
  world: { lastMessageId: () => 0, worldChat: () => [], chatAnswers: () => [], chatReports: () => [] },
  ticks: chatTicks,
  veteran: seedChat,

  login: (visit) => ({
    blackIds: visit.player.blackIds,
    chatDot: flagOf(hasUnread(visit)),
    worldChatMsg: previewLines(visit),
  }),

  connected: (visit) => {
    // Login reports the same state in `chatDot`; this push follows on connecting, and is left out
    // when nothing is unread.
    if (hasUnread(visit)) visit.push("chat:dot", "");
  },

  handlers: {
    "/chat/show-world-msg": (visit, { showWorldMsg }) => ({
      ...jigsawReply(visit),
      horn: visit.player.bag.horn ?? 0,
      privateList: privateList(visit),
      worldChatList: flag(showWorldMsg) ? worldMessagesFor(visit).map((one) => withJoinState(visit, one)) : undefined,
    }),

    "/chat/send-word-msg": (visit, { msg, type, idx }) => {
      // An exchange request shares this path but brings an `idx` and no text, so it must leave
      // before `typedText` would refuse it as blank.
      if (type === String(ChatType.WorldMsgJigsawExchange)) return askWorld(visit, idx);
      const content = typedText(msg);
      // Charged after the text is checked, so a blank or overlong message costs no horn, and
      // before posting, because `postToWorld` takes none itself.
      const paid = charge(visit, { horn: hornsPerMessage });
      postToWorld(visit, { type: ChatType.WorldMsgNormal, content });
      answerWorldSoon(visit, content);
      visit.did("chat");
      return paid;
    },

    "/guild/chat-show": (visit) => ({ list: readableMessages(visit) }),

    "/guild/chat-send": (visit, { msg }) => {
      const content = typedText(msg);
      postToGuild(visit, { type: ChatType.ChatGuildMsgChat, content });
      answerGuildSoon(visit, content);
      return {};
    },

    "/chat/show-private-msg": (visit, { fid }) => {
      const partner = otherPlayer(visit, fid);
      // Opening a conversation counts as reading it.
      markRead(visit, partner.player.uid);
      return { list: messagesWith(visit, partner.player.uid), ...pairingWith(visit, partner) };
    },

    "/chat/send-private-msg": (visit, params) => {
      const partner = otherPlayer(visit, params.fid);
      if (params.type === undefined) return sendText(visit, partner, typedText(params.msg));
      // With a `type` the request is an action on an offer: "11" makes one, "12" takes it back,
      // "13" accepts it. A number without an entry is refused.
      const action = privateActions[whole(params.type)];
      if (!action) throw new Refusal("tips16");
      return action(visit, partner, params);
    },

    "/chat/read-private-msg": (visit, { fid }) => {
      markRead(visit, whole(fid, 1));
      return {};
    },

    "/chat/delete-private-msg": (visit, { fid }) => {
      if (!deleteConversation(visit, whole(fid, 1))) throw new Refusal("chat_unsettled");
      return {};
    },

    "/chat/delete-all-private-msg": (visit) => {
      // Loops over a copy, since removing entries from an array during its own iteration skips
      // some. Results are ignored here: a conversation that cannot be deleted stays, and the
      // returned list shows it.
      for (const { uid } of [...visit.player.conversations]) deleteConversation(visit, uid);
      return { privateList: privateList(visit) };
    },

    "/player/report": (visit, { fid, content }) => {
      const report = {
        by: visit.player.uid,
        about: otherPlayer(visit, fid).player.uid,
        content: text(content, 0, 500),
        at: visit.now,
      };
      // With 200 reports stored, the oldest is dropped before the new one is added, so the list
      // stays at 200.
      append(visit.world.chatReports, report, history.reports);
      return {};
    },
  },
} satisfies Feature;
