/*
 * Registers the friend modules with the game: start values, timed jobs, duties, the account
 * deletion step and the request handlers. It holds no logic of its own.
 */
import type { Feature } from "../../core/feature.ts";
import { cardHandlers } from "../card.ts";
import { expireOffers } from "../gifts/offers.ts";
import { removeFromOthers } from "./deletion.ts";
import { friendDots } from "./energy.ts";
import { friendHandlers } from "./handlers.ts";
import { townFriends } from "./tables.ts";
import { answerOverlooked, friendDuties, seedFriends, sendAnswers } from "./townLife.ts";

/** The friends, their gifts and the player card. */
export const friends = {
  player: {
    // Start values are functions, so each call yields a new array or object and players do not
    // share one.
    friends: () => [],
    friendNotices: () => [],
    hasUnreadFriendNotices: () => false,
    friendRemarks: () => ({}),
  },
  world: { friendAnswers: () => [], openOffers: () => [], turnedDown: () => ({}) },
  ticks: [
    { minutes: townFriends.answerMinutes, run: sendAnswers },
    { minutes: 10, run: expireOffers },
  ],
  duties: friendDuties,
  townsperson: answerOverlooked,
  veteran: seedFriends,
  deleting: removeFromOthers,
  places: { sendEnergy: "friend" },
  // The dots are worked out from friendships and today's counters, as for the "friend:dot" push.
  login: (visit) => ({ friend: friendDots(visit), friendRemarks: visit.player.friendRemarks }),
  handlers: { ...friendHandlers, ...cardHandlers },
} satisfies Feature;
