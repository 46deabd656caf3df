import type { PrivateChatEntry, PrivateEvent } from "#social/chat/wire.ts";
import { ChatType, offerKinds } from "#social/chat/wireKinds.ts";
import { findPerson, headOf, personOf } from "../../core/directory.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { hasBlocked } from "../blocks.ts";
import { append, type Change, changeMessage, type Draft, type Message, newMessage } from "./messages.ts";
import { history } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The player's private conversations, the latest first. */
    conversations: Pick<PrivateChatEntry, "uid" | "dot" | "at" | "type">[];
  }
  interface Collections {
    /** By "owner:partner". Each side has its own copy, so that one can delete it; a message has the same id in both. */
    conversation: { messages: Message[] };
  }
}

/** Kinds that hold somebody's items or pet until they are settled, and so are never dropped. */
const unsettledKinds = [
  ...offerKinds,
  ChatType.ChatMsgPetFirst,
  ChatType.ChatMsgPetSecond,
  ChatType.ChatMsgPetCanGotChild,
];
const isUnsettled = ({ type }: Message) => unsettledKinds.includes(type);

const keyOf = ({ player }: Visit, partner: number) => `${player.uid}:${partner}`;

/** The player's copy of a conversation, oldest first. */
export const messagesWith = (visit: Visit, partner: number) =>
  visit.records("conversation").get(keyOf(visit, partner))?.messages ?? [];

export const privateList = (visit: Visit): PrivateChatEntry[] =>
  visit.player.conversations.flatMap((entry) => {
    const person = findPerson(visit, entry.uid);
    return person ? { ...headOf(person), ...entry } : [];
  });

export function markRead({ player }: Visit, partner: number) {
  const entry = player.conversations.find(({ uid }) => uid === partner);
  if (entry) entry.dot = 0;
}

/** Deletes the player's copy. Returns false, and keeps it, while a gift or a pairing in it is not settled. */
export function deleteConversation(visit: Visit, partner: number) {
  if (messagesWith(visit, partner).some(isUnsettled)) return false;
  dropConversation(visit, partner);
  return true;
}

/** Deletes the player's copy, whatever is in it. */
export function dropConversation(visit: Visit, partner: number) {
  visit.records("conversation").delete(keyOf(visit, partner));
  visit.player.conversations = visit.player.conversations.filter(({ uid }) => uid !== partner);
}

function moveToFront(visit: Visit, partner: number, type: ChatType, isUnread: boolean) {
  const { player, now } = visit;
  const others = player.conversations.filter(({ uid }) => uid !== partner);
  player.conversations = [{ uid: partner, dot: flagOf(isUnread), at: now, type }, ...others];
  for (const { uid } of player.conversations.slice(history.conversations)) deleteConversation(visit, uid);
}

function store(visit: Visit, partner: number, message: Message, isUnread: boolean) {
  const messages = messagesWith(visit, partner);
  append(messages, { ...message }, history.conversation, isUnsettled);
  visit.records("conversation").set(keyOf(visit, partner), { messages });
  moveToFront(visit, partner, message.type, isUnread);
}

/** What a pairing adds to the push. */
type Extras = Pick<PrivateEvent, "pet" | "mateStatus" | "privateMsgList">;

function notify(from: Visit, to: Visit, privateMsg: Message, extras?: Extras) {
  to.push("private", { ...headOf(personOf(from)), type: privateMsg.type, privateMsg, ...extras }, from.player.uid);
}

/** The kind that a text gets instead of being delivered; null when neither has blocked the other. */
export function blockBetween(from: Visit, to: Visit) {
  if (hasBlocked(from, to.player.uid)) return ChatType.ChatMsgFailedByBlock;
  return hasBlocked(to, from.player.uid) ? ChatType.ChatMsgFailedByFriendBlock : null;
}

/** Stores a message on both sides and pushes it to the receiver. Check `blockBetween` first. */
export function postPrivate(from: Visit, to: Visit, draft: Draft, extras?: Extras): Message {
  const message = newMessage(from, personOf(from), draft);
  store(from, to.player.uid, message, false);
  deliver(from, to, message, extras);
  return message;
}

/** Stores a message on the receiver's side only, and pushes it. */
export function deliver(from: Visit, to: Visit, message: Message, extras?: Extras) {
  store(to, from.player.uid, message, true);
  notify(from, to, message, extras);
}

/** Stores a message on the player's side only: a notice, or a text that was not delivered. */
export function noteInConversation(visit: Visit, partner: number, draft: Draft): Message {
  const message = newMessage(visit, personOf(visit), draft);
  store(visit, partner, message, false);
  return message;
}

/** Changes a message on both sides, and pushes it to the partner. Returns the player's copy, if there is one. */
export function updatePrivateMessage(visit: Visit, partner: Visit, id: number, change: Change, extras?: Extras) {
  const theirs = changeMessage(messagesWith(partner, visit.player.uid), id, change);
  if (theirs) {
    moveToFront(partner, visit.player.uid, theirs.type, true);
    notify(visit, partner, theirs, extras);
  }
  return changeMessage(messagesWith(visit, partner.player.uid), id, change);
}
