/*
 * Plays the pet fights for a simulated player: the league with its battle pass, the road, and the
 * peak tournament with its exchange. Requests that may fail go through `tries`, which turns a
 * refusal into null. That null is how the loops here learn that nothing more can be done.
 */
import { ticketOffers } from "../../../server/battle/league/tables.ts";
import { passDiamonds, passProduct } from "../../../server/battle/pass/tables.ts";
import { status } from "../../../server/battle/peak/phases.ts";
import { bets } from "../../../server/battle/peak/tables.ts";
import type { Mayor } from "../Mayor.ts";
import { bestTeam } from "./pets.ts";

export function league(mayor: Mayor) {
  if (!mayor.player.league.isUnlocked && !mayor.tries("choice", "/pet-fight/unlock")) return;
  mayor.reach("pet league");
  const petIds = bestTeam(mayor).join();
  if (petIds !== mayor.player.league.team.join()) mayor.tries("choice", "/pet-fight/save-team", { petIds });
  mayor.watches("/pet-fight/got-ticket", { costType: "video" });
  if (mayor.treats("tickets", ticketOffers.diamond.cost))
    mayor.tries("claim", "/pet-fight/got-ticket", { costType: "diamond" });
  // A lost match does not end this, only a refused one. A refusal of the claim is ignored.
  while (mayor.tries("fight", "/pet-fight/match")) mayor.tries("claim", "/pet-fight/got-success-rewards");
  const { dailyTask, seasonTask } = mayor.look("/pet-fight/battle-pass-show").battlePassNew;
  for (const { id, nowVal, taskVal } of [...dailyTask, ...seasonTask])
    if (nowVal >= taskVal) mayor.tries("tap", "/pet-fight/got-battle-pass-task", { id });
  if (mayor.canSpare(passDiamonds)) mayor.tries("choice", "/paid/pay/pay-by-diamond", { orderId: passProduct.id });
  if (mayor.look("/pet-fight/battle-pass-show").battlePassDot)
    mayor.tries("claim", "/pet-fight/got-battle-pass-rewards-new");
}

export function road(mayor: Mayor) {
  // Both times are in milliseconds: within an hour of `emptiedAt` there is neither a claim nor a
  // fight.
  if (mayor.now - mayor.player.road.emptiedAt < 3_600_000) return;
  mayor.tries("claim", "/select-road/got-hung-up-rewards");
  // Here a defeat ends the loop as well as a refusal.
  while (mayor.tries("fight", "/select-road/fight")?.success);
}

/** Follows a running tournament to its end, and stakes all that is allowed on the stronger team. */
function followPeak(mayor: Mayor) {
  const { statusInfo, guessList, petPeakGuessCoin } = mayor.look("/pet-peak/show");
  // With the clock stopped `wait` does nothing, so the status would stay the same and the
  // recursion would not end.
  if (statusInfo.status === status.waiting || mayor.world.isClockStopped) return;
  const [left = 0, right = 0] = guessList.map(({ pet }) => pet.score);
  // Equal scores, such as 80 and 80, count as left.
  const bet = { isLeft: Number(left >= right), cnt: Math.min(petPeakGuessCoin, bets.limit) };
  if (statusInfo.status === status.betting) mayor.tries("choice", "/pet-peak/guess", bet);
  mayor.wait(statusInfo.remain);
  followPeak(mayor);
}

export function peak(mayor: Mayor) {
  if (!mayor.player.league.isUnlocked) return;
  followPeak(mayor);
  const wares = mayor
    .look("/pet-peak/show")
    .exchangeList.filter(({ cost, remain }) => remain > 0 && cost <= mayor.player.peak.coins);
  // Earlier purchases may use up the coins for later wares; `repeats` then stops at the first
  // refusal.
  for (const { id } of mayor.random.shuffle(wares)) mayor.repeats("claim", "/pet-peak/exchange", { id });
}
