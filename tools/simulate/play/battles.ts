import { status } from "../../../server/battle/peak/phases.ts";
import { bets } from "../../../server/battle/peak/tables.ts";
import { ticketOffers } from "../../../server/battle/tables/league.ts";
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
  while (mayor.tries("fight", "/pet-fight/match")) mayor.tries("claim", "/pet-fight/got-success-rewards");
  const { dailyTask, seasonTask } = mayor.look("/pet-fight/battle-pass-show").battlePassNew;
  for (const { id, nowVal, taskVal } of [...dailyTask, ...seasonTask])
    if (nowVal >= taskVal) mayor.tries("tap", "/pet-fight/got-battle-pass-task", { id });
  if (mayor.look("/pet-fight/battle-pass-show").battlePassDot)
    mayor.tries("claim", "/pet-fight/got-battle-pass-rewards-new");
}

export function road(mayor: Mayor) {
  if (mayor.now - mayor.player.road.emptiedAt < 3_600_000) return;
  mayor.tries("claim", "/select-road/got-hung-up-rewards");
  while (mayor.tries("fight", "/select-road/fight")?.success);
}

/** Bets on the stronger team whenever a round is open, and buys what the coins allow. */
export function peak(mayor: Mayor) {
  if (!mayor.player.league.isUnlocked) return;
  const { statusInfo, guessList, petPeakGuessCoin, exchangeList } = mayor.look("/pet-peak/show");
  const [left, right] = guessList.map(({ pet }) => pet.score);
  if (statusInfo.status === status.betting)
    mayor.tries("choice", "/pet-peak/guess", {
      isLeft: Number(left! >= right!),
      cnt: Math.min(petPeakGuessCoin, bets.limit),
    });
  const wares = exchangeList.filter(({ cost, remain }) => remain > 0 && cost <= mayor.player.peak.coins);
  for (const { id } of mayor.random.shuffle(wares)) mayor.repeats("claim", "/pet-peak/exchange", { id });
}
