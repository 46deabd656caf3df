import type { Pushes } from "#core/net/wire.ts";
import { everybody, personOf } from "../../core/directory.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { history } from "../tables/chat.ts";
import { append, type Change, changeMessage, type Draft, type Message, newMessage } from "./messages.ts";

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id; oldest first. */
    guildChat: { messages: Message[] };
  }
}

/** The messages of the player's guild. Refuses a player who has none. */
export function guildMessages(visit: Visit): Message[] {
  const { guildId } = visit.player;
  if (!guildId) throw new Refusal("chat_noGuild");
  const chats = visit.records("guildChat");
  if (!chats.get(guildId)) chats.set(guildId, { messages: [] });
  return chats.get(guildId)!.messages;
}

/** Sends a push from the player to all members of their guild, the player included. */
export function pushToGuild<T extends keyof Pushes>(visit: Visit, type: T, content: Pushes[T]) {
  const { uid: fromUid, guildId } = visit.player;
  const members = everybody(visit).filter((person) => guildId && person.guildId === guildId);
  for (const { uid } of members) if (!isTownsperson(uid)) visit.pushes.push({ toUid: uid, fromUid, type, content });
}

/** Stores a message of the player and pushes it to their guild. A member who leaves posts before leaving. */
export function postToGuild(visit: Visit, draft: Draft & { content: string }): Message {
  const message = newMessage(visit, personOf(visit), draft);
  append(guildMessages(visit), message, history.guild);
  pushToGuild(visit, "guild:chat", { ...message, content: draft.content });
  return message;
}

/** Changes a stored message. Tell the members with `pushToGuild`: "guild:help" or "guild:cancel". */
export const updateGuildMessage = (visit: Visit, id: number, change: Change) =>
  changeMessage(guildMessages(visit), id, change);
