/*
 * Accepts waiting friend requests, claims donations when the dot is set, and answers
 * conversations, sending everything through the mayor.
 */
import { acceptAllOffers } from "#social/chat/wireKinds.ts";
import { isWaiting } from "#social/friends/wireStates.ts";
import type { Mayor } from "../Mayor.ts";

export function friends(mayor: Mayor) {
  for (const { uid } of mayor.player.friendNotices.filter(isWaiting))
    mayor.tries("tap", "/friend/accept", { fid: uid });
  if (mayor.look("/friend/show").donateDot) mayor.tries("claim", "/friend/donate-all");
  for (const { uid: fid, dot } of mayor.player.conversations) {
    // Without a dot there is nothing to answer, so neither request is sent.
    if (!dot) continue;
    mayor.look("/chat/read-private-msg", { fid });
    mayor.tries("choice", "/chat/send-private-msg", { fid, type: acceptAllOffers });
  }
  if (mayor.onceToday("chat")) mayor.tries("message", "/chat/send-word-msg", { msg: "大家好" });
}
