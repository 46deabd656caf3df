/*
 * Wraps each gift action so that its reply is joined with the player's jigsaw and slingshot
 * counts, read after the action has changed them.
 */
import type { Visit } from "../../core/visit.ts";
import { jigsawReply } from "../../games/jigsaw/pieces.ts";
import { collectiblesOf } from "../../games/slingshot/records.ts";
import type { PrivateAction } from "../chat/privateActions.ts";
import { expectAnswer } from "../friends/townLife.ts";
import { offerActions } from "./offers.ts";

export const giftCounts = (visit: Visit) => ({ ...jigsawReply(visit), slingshotBags: collectiblesOf(visit) });

/** The private requests about gifts. Each reply carries the new counts of both games. */
export const giftActions = Object.fromEntries(
  [...offerActions].map(([type, act]): [number, PrivateAction] => [
    type,
    (visit, partner, params) => {
      const result = act(visit, partner, params);
      // Making an offer returns its msgId, while revoking returns none and so queues no answer.
      // For a partner who is a player, expectAnswer does nothing.
      if (result.msgId) expectAnswer(visit, partner.player.uid);
      return { ...result, ...giftCounts(visit) };
    },
  ]),
);
