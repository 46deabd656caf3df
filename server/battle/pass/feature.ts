/*
 * Serves the league's season pass: showing it, claiming levels and tasks, buying the deluxe track
 * and opening the final boxes. Points and levels live in the pass ladder, and the number of opened
 * boxes in the player's league state. Handlers build passReply after their changes, so that the
 * reply shows the new standing. Both ways of paying end in unlockDeluxe, and the month's unlock
 * type decides which of them is on sale.
 */
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { openBoxes } from "../../pets/box/feature.ts";
import type { Product } from "../../shop/products.ts";
import { leagueDot } from "../league/season.ts";
import { boxProgress, pass, passLeftovers, passRecord, unlockTypeOf } from "./pass.ts";
import { finalBox, passDiamonds, passPoints, passProduct } from "./tables.ts";
import { claimTask, countTasks } from "./tasks.ts";

const passReply = (visit: Visit) => ({ ...passRecord(visit), dot: leagueDot(visit) });

const isOnSale = (visit: Visit, type: string) =>
  visit.player.league.isUnlocked && unlockTypeOf(visit) === type && !pass.show(visit).isPaid;

function unlockDeluxe(visit: Visit) {
  pass.unlockPaid(visit);
  pass.add(visit, passPoints.unlock);
  return passReply(visit);
}

export const deluxeTicket: Product = {
  ...passProduct,
  isOnSale: (visit) => isOnSale(visit, "rmb"),
  // Of two orders that were both paid, the second brings the ticket's worth in diamonds.
  deliver: (visit) =>
    pass.show(visit).isPaid ? { ...grant(visit, { diamond: passDiamonds }), ...passReply(visit) } : unlockDeluxe(visit),
};

/** The league's season pass, and the tasks that give points for it. */
export const leaguePass = {
  products: [deluxeTicket],
  leftovers: passLeftovers,

  deed: countTasks,

  handlers: {
    "/pet-fight/battle-pass-show": passReply,

    // With nothing due it pays nothing, so that a claim may be repeated after a lost reply.
    "/pet-fight/got-battle-pass-rewards-new": (visit) => ({
      ...grant(visit, pass.claimAll(visit)),
      ...passReply(visit),
    }),

    "/pet-fight/got-battle-pass-task": (visit, { id }) => {
      // claimTask runs before the points are added, so a refused claim leaves the score as it was.
      pass.add(visit, claimTask(visit, id));
      return passReply(visit);
    },

    "/paid/pay/pay-by-diamond": (visit, { orderId }) => {
      if (orderId !== passProduct.id || !isOnSale(visit, "diamond")) throw new Refusal("pay_ended");
      // Charging comes first: if it throws, the pass stays unpaid.
      return { ...charge(visit, { diamond: passDiamonds }), ...unlockDeluxe(visit) };
    },

    "/pet-fight/got-battle-pass-final-rewards-new": (visit) => {
      const { cnt, max, limit } = boxProgress(visit);
      if (!pass.show(visit).isPaid) throw new Refusal("ui_pets308");
      if (limit < 1) throw new Refusal("ui_pets309");
      if (cnt < max) throw new Refusal("ui_petPassShort");
      // Counting the box uses up 200 points and one of the season's five: with a score of 3450 the
      // count goes from 450 to 250, then to 50, and a third box is refused.
      visit.player.league.boxesOpened++;
      const rewards = Object.fromEntries(
        finalBox.ranges.map(({ type, least, most }) => [type, visit.random.whole(least, most)]),
      );
      return { ...grant(visit, rewards), ...openBoxes(visit, finalBox.petBox), ...passReply(visit) };
    },
  },
} satisfies Feature;
