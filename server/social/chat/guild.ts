import type { Pushes } from "#core/net/wire.ts";
import { memberChanges } from "#social/chat/wireKinds.ts";
import { type Person, personOf } from "../../core/directory.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { isOfficer, membership, playersIn } from "../../guild/guilds.ts";
import type { Guild } from "../../guild/state.ts";
import { append, type Change, changeMessage, type Draft, type Message, newMessage } from "./messages.ts";
import { history } from "./tables.ts";

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id; oldest first. */
    guildChat: { messages: Message[] };
  }
}

function messagesOf(scene: Scene, { id }: Guild): Message[] {
  const chats = scene.records("guildChat");
  if (!chats.get(id)) chats.set(id, { messages: [] });
  return chats.get(id)!.messages;
}

/** The messages of the player's guild. Refuses a player who has none. */
export const guildMessages = (visit: Visit) => messagesOf(visit, membership(visit).guild);

/** The messages that the player's post may read. */
export function readableMessages(visit: Visit) {
  const readsAll = isOfficer(membership(visit).member);
  return guildMessages(visit).filter(({ type }) => readsAll || !memberChanges.includes(type));
}

/** Sends a push to all players in a guild. */
export function pushToMembers<T extends keyof Pushes>(
  scene: Scene,
  guild: Guild,
  type: T,
  content: Pushes[T],
  fromUid = 0,
) {
  for (const { uid } of playersIn(guild)) scene.pushes.push({ toUid: uid, fromUid, type, content });
}

/** Sends a push from the player to all members of their guild, the player included. */
export const pushToGuild = <T extends keyof Pushes>(visit: Visit, type: T, content: Pushes[T]) =>
  pushToMembers(visit, membership(visit).guild, type, content, visit.player.uid);

/** Like `postToGuild` for somebody whose state need not be loaded. */
export function publishToGuild(scene: Scene, guild: Guild, from: Person, draft: Draft & { content: string }): Message {
  const message = newMessage(scene, from, draft);
  append(messagesOf(scene, guild), message, history.guild);
  pushToMembers(scene, guild, "guild:chat", { ...message, content: draft.content }, from.uid);
  return message;
}

/** Stores a message of the player and pushes it to their guild. */
export const postToGuild = (visit: Visit, draft: Draft & { content: string }) =>
  publishToGuild(visit, membership(visit).guild, personOf(visit), draft);

/** Like `updateGuildMessage`, without a visit. */
export const changeInGuild = (scene: Scene, guild: Guild, id: number, change: Change) =>
  changeMessage(messagesOf(scene, guild), id, change);

/** Changes a stored message. Tell the members with `pushToGuild`: "guild:help" or "guild:cancel". */
export const updateGuildMessage = (visit: Visit, id: number, change: Change) =>
  changeMessage(guildMessages(visit), id, change);
