/*
 * Pays a gift whenever the player's move count reaches a multiple of the milestone, and describes
 * that gift for the reply. Both halves test the same count, so it must not change between them.
 */
import type { DiceRollReply } from "#board/wire.ts";
import { asList } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { grant, totals } from "../core/wallet.ts";
import { milestone } from "./tables.ts";

const isReached = ({ player: { board } }: Visit) => board.moves % milestone.moves === 0;

export function payMilestone(visit: Visit) {
  if (isReached(visit)) grant(visit, milestone.rewards);
}

/** Reports the gift that the last move has paid, if any. */
export function milestoneReply(visit: Visit): Partial<DiceRollReply> {
  // Zero divides evenly too, so without the first test a player who has not moved would be told of
  // a gift.
  if (!visit.player.board.moves || !isReached(visit)) return {};
  const extraRewards = asList(milestone.rewards);
  return { extraRewards, ...totals(visit, Object.keys(milestone.rewards)) };
}
