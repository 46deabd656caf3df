import type { ChatMsgRecord } from "#social/chat/wire.ts";
import { longestMessage } from "#social/chat/wireKinds.ts";
import { titleAt } from "../../account/tables/titles.ts";
import { unixTime } from "../../core/clock.ts";
import { headOf, type Person } from "../../core/directory.ts";
import { text } from "../../core/params.ts";
import { noteDeed } from "../../core/presence.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Scene } from "../../core/turn.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    lastMessageId: number;
  }
}

/** What a feature posts: the kind with its own fields. The id, the time and the sender are added. */
export type Draft = Omit<ChatMsgRecord, "id">;
export type Message = ChatMsgRecord & { id: number; uid: number; at: number };
export type Change = Partial<Draft>;

export function newMessage(scene: Scene, from: Person, draft: Draft): Message {
  const { at = unixTime(scene.now) } = draft;
  noteDeed(scene, from.uid, at * 1000);
  const sender = { ...headOf(from), title: titleAt(from.prestige), totalPetScore: from.petScore };
  return { ...sender, ...draft, at, id: ++scene.world.lastMessageId };
}

/** Appends an entry, and drops the oldest beyond `most` except those that `isKept` wants. */
export function append<T>(list: T[], entry: T, most: number, isKept = (_entry: T) => false) {
  const oldest = list.length < most ? -1 : list.findIndex((other) => !isKept(other));
  if (oldest >= 0) list.splice(oldest, 1);
  list.push(entry);
}

/** Changes the message of an id in a list. Returns it, or undefined when it is no longer there. */
export function changeMessage(list: Message[] | undefined, id: number, change: Change) {
  const message = list?.find((message) => message.id === id);
  return message && Object.assign(message, change);
}

/** A message that a player has typed. Refuses one in which nothing would be seen. */
export function typedText(param: string | undefined) {
  if (!/[^\s|\p{C}\p{Default_Ignorable_Code_Point}]/u.test(param ?? "")) throw new Refusal("chat_blank");
  return text(param, 1, longestMessage, "chat_tooLong");
}
