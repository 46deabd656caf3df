/*
 * Describes how to reach each slingshot view and its special states. Most of the work is a few
 * taps from the main view; helpers change the server's records where a state needs history, such
 * as guests' shots, a cleared island or offers in a chat. They work on the visit they are given
 * and take the first friend as the other player.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { shootAtPlayer } from "../../server/games/slingshot/townLife.ts";
import { postPrivate } from "../../server/social/chat/conversations.ts";
import { postToWorld } from "../../server/social/chat/world.ts";
import type { Views } from "../driver/ways.ts";

const goto = "slingshot";
/**
 * by("friendBtn") gives goto "slingshot" and the tap "SlingshotView/friendBtn"; entries that need
 * more spread this result.
 */
const by = (...buttons: string[]) => ({ goto, taps: buttons.map((button) => `SlingshotView/${button}`) });
const friendOf = (visit: Visit) => visit.of(visit.player.friends[0]!.uid)!;

function clearIsland({ player: { slingshot }, now }: Visit) {
  slingshot.island.boxes.fill(1);
  // About 83 minutes ahead, so the island stays empty as long as the view is looked at.
  slingshot.island.replacedAt = now + 5_000_000;
}

/**
 * Lists up to four friends by uid and clears the island of the first, so waiting and open islands
 * can stand side by side.
 */
function listWaitingFriend(visit: Visit) {
  visit.player.slingshot.neighbours = visit.player.friends.slice(0, 4).map(({ uid }) => uid);
  clearIsland(friendOf(visit));
}

function receiveGuests(visit: Visit) {
  // Hours are turned into milliseconds and go from the oldest shot to the newest; the first lies
  // more than a day back, the others do not.
  for (const hours of [30, 2, 1]) shootAtPlayer(visit, visit.now - hours * 3_600_000);
}

/**
 * One offer goes each way, so both sides of the conversation have something to show.
 */
function exchangeOffers(visit: Visit) {
  postPrivate(friendOf(visit), visit, { type: ChatType.ChatMsgRequestSendSlingshot, content: "4", cnt: 3 });
  postPrivate(visit, friendOf(visit), { type: ChatType.ChatMsgAgreeSendSlingshot, content: "1" });
}

export const views: Views = {
  SlingshotView: [
    { state: "tip", ...by("BtnTip") },
    { state: "lesson", prepare: ({ player }) => void (player.slingshot.guide = 0), goto },
    { state: "waiting", prepare: clearIsland, goto },
    {
      state: "visiting",
      ...by("friendBtn"),
      open: async (game) => game.tap(await game.row("SlingshotFriendView", 1, "BtnGo")),
      wait: 3,
    },
  ],
  SlingshotStartView: { prepare: ({ player }) => void (player.slingshot.seenRound = null), goto, wait: 0.4 },
  SlingshotFreeView: { goto: "slingshotStone" },
  SlingshotRefreshView: by("refreshBtn"),
  SlingshotFriendView: { prepare: listWaitingFriend, ...by("friendBtn") },
  SlingshotNewsView: [
    { state: "empty", ...by("newsBtn") },
    { prepare: receiveGuests, ...by("newsBtn") },
  ],
  SlingshotExchangeView: by("exchangeBtn"),
  SlingshotRewardView: {
    goto,
    taps: ["SlingshotView/exchangeBtn"],
    open: async (game) => game.tap(await game.row("SlingshotExchangeView", 1, "BtnBox")),
  },
  SlingshotGiftView: by("giftBtn"),
  SlingshotHelpView: by("helpBtn"),
  ChatView: {
    state: "slingshot offers",
    prepare: exchangeOffers,
    goto: "chat",
    // A request in the world chat is the shortest way into the conversation.
    happens: (visit) => void postToWorld(friendOf(visit), { type: ChatType.WorldMsgJigsawExchange, content: "7" }),
    taps: ["ChatView/BtnHelp"],
  },
};
