import type { Visit } from "../../core/visit.ts";
import { dropConversation } from "../chat/conversations.ts";
import { returnOffers } from "../gifts/offers.ts";
import { pushDots } from "./energy.ts";
import { isFriend, unfriend } from "./friendships.ts";

/** Takes a player whose account is deleted out of everybody's friends, requests and chats. */
export function removeFromOthers(visit: Visit) {
  const { player, world } = visit;
  // Requests, remarks and blocks are stored on one side only, so every player is checked.
  const uids = new Set([...visit.playerUids(), ...[...player.friends, ...player.conversations].map(({ uid }) => uid)]);
  uids.delete(player.uid);
  for (const other of [...uids].flatMap((uid) => visit.of(uid) ?? [])) part(visit, other);
  world.worldChat = world.worldChat.filter(({ uid }) => uid !== player.uid);
}

function part(leaver: Visit, other: Visit) {
  const gone = leaver.player.uid;
  const { player } = other;
  returnOffers(leaver, other);
  dropConversation(other, gone);
  dropConversation(leaver, player.uid);
  player.friendNotices = player.friendNotices.filter(({ uid }) => uid !== gone);
  player.blackIds = player.blackIds.filter((uid) => uid !== gone);
  delete player.friendRemarks[gone];
  if (!isFriend(other, gone)) return;
  unfriend(leaver, other);
  pushDots(other);
}
