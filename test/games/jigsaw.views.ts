/*
 * Describes how to bring the jigsaw's menus, modes and chat messages on screen. Messages are
 * posted straight through the server's functions, with the player's first friend as the other
 * side, so no second client has to play. An entry may also change the player's record beforehand,
 * as the complete picture does by filling its slots.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { postPrivate } from "../../server/social/chat/conversations.ts";
import { postToWorld } from "../../server/social/chat/world.ts";
import type { Views } from "../driver/ways.ts";

/**
 * Needs a player with at least one friend who is known to the server.
 */
const friendOf = (visit: Visit) => visit.of(visit.player.friends[0]!.uid)!;

/**
 * The first message comes from the friend and the other two from the player, so the conversation
 * shows offers from both sides.
 */
function exchangeOffers(visit: Visit) {
  const friend = friendOf(visit);
  postPrivate(friend, visit, { type: ChatType.ChatMsgRequestSendJigsaw, content: "4", cnt: 3 });
  postPrivate(visit, friend, { type: ChatType.ChatMsgRequestSendJigsaw, content: "8" });
  postPrivate(visit, friend, { type: ChatType.ChatMsgAgreeSendJigsaw, content: "5" });
}

const askForPiece = (visit: Visit) =>
  void postToWorld(friendOf(visit), { type: ChatType.WorldMsgJigsawExchange, content: "7" });

export const views: Views = {
  JigsawView: [
    { state: "menu", goto: "jigsaw", taps: ["JigsawView/Slot3"] },
    {
      state: "row menu",
      goto: "jigsaw",
      // A list row is looked up in the running game, so this needs a function where fixed paths
      // would do for a slot.
      open: async (game) => game.tap(await game.row("JigsawView/PieceList", 1)),
    },
    { state: "preview", goto: "jigsaw", taps: ["JigsawView/reward"] },
    {
      state: "universal",
      wait: 1,
      goto: "jigsaw",
      open: async (game) => game.tap(await game.row("JigsawView/PieceList", 0)),
    },
    { state: "complete", prepare: ({ player }) => void player.jigsaw.slots.fill(1), goto: "jigsaw" },
  ],
  ChatView: [
    { state: "jigsaw request", goto: "chat", happens: askForPiece },
    { state: "jigsaw offers", prepare: exchangeOffers, goto: "chat", happens: askForPiece, taps: ["ChatView/BtnHelp"] },
  ],
};
