import { type Person, personOf } from "../../core/directory.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { hasBlocked } from "../blocks.ts";
import { append, type Change, changeMessage, type Draft, type Message, newMessage } from "./messages.ts";
import { history } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** Oldest first. */
    worldChat: Message[];
  }
}

/** Stores a message and pushes it to all. It takes no horn. */
export function postToWorld(visit: Visit, draft: Draft): Message {
  return publish(visit, personOf(visit), draft);
}

/** Like `postToWorld` for somebody whose state need not be loaded. */
export function publish(scene: Scene, from: Person, draft: Draft): Message {
  const { uid, guildName } = from;
  const message = newMessage(scene, from, { guildName, ...draft });
  append(scene.world.worldChat, message, history.world);
  scene.pushes.push({ toUid: null, fromUid: uid, type: "world", content: message, guildName });
  return message;
}

/** Changes a stored message; clients see that when they next fetch the history. */
export const updateWorldMessage = (visit: Visit, id: number, change: Change) =>
  changeMessage(visit.world.worldChat, id, change);

/** By time: after a pause, townspeople write what they would have written meanwhile. */
export const worldMessagesFor = (visit: Visit) =>
  visit.world.worldChat.filter(({ uid }) => !hasBlocked(visit, uid)).sort((a, b) => a.at - b.at);
