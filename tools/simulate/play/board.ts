/*
 * Plays the board and the offers around it, from the dice to the trader, the race, the fruit boxes
 * and the raids. `dice` rolls until a roll is refused, and after each roll settles the event and
 * the unlocks. The event is read from `mayor.player`, which an accepted request has just renewed,
 * so it must be settled before the next roll.
 */
import { isAllowed } from "../../../server/board/bet/feature.ts";
import type { Mayor } from "../Mayor.ts";
import { unlocks } from "./guide.ts";

/** A higher bet is chosen only if it leaves this many rolls. */
const fewRolls = 15;

function playEvent(mayor: Mayor) {
  const { moves, event } = mayor.player.board;
  const { attackList, adList, redBagList, stealInfo, lottery, woodCapacity, windfallGold, witch } = event;
  if (attackList) mayor.tries("raid", "/attack/attack", { fid: attackList[0]?.uid });
  if (adList) mayor.tries("raid", "/ad/paste", { fid: adList[0]?.uid });
  if (redBagList) mayor.tries("choice", "/red-bag/send", { fid: redBagList[0]?.uid });
  if (stealInfo) mayor.spend("raid");
  if (lottery) mayor.tries("raid", "/lottery/scrape");
  if (woodCapacity) mayor.tries("choice", "/wood-factory/click", { per: 70 });
  if (windfallGold) mayor.watches("/player/got-windfall");
  if (witch) mayor.spend("choice");
  // The extra move can bring an event of its own, so this calls itself until there is no further
  // step or the move is refused.
  if (witch?.stepIdx && mayor.tries("roll", "/dice/go", { moves })) playEvent(mayor);
}

function roll(mayor: Mayor) {
  const energy = mayor.has("energy");
  // Tried from the highest down: 50 energy is too little for a bet of 5 (75) but enough for 3
  // (45), if that is allowed. Below 30 the bet is 1, however few rolls remain.
  const bet = [5, 3, 2].find((one) => isAllowed(mayor.player, one) && energy >= one * fewRolls) ?? 1;
  return mayor.tries("roll", "/dice/roll", { moves: mayor.player.board.moves, bet });
}

export function dice(mayor: Mayor) {
  while (roll(mayor)) {
    playEvent(mayor);
    unlocks(mayor);
  }
}

export function trader(mayor: Mayor) {
  for (const { id, got, costType, costNum } of mayor.look("/pass-business/show").passBusiness.list)
    if (!got && (costType === "gold" || mayor.treats("trader", costNum)))
      mayor.tries("claim", "/pass-business/buy", { id });
}

export function race(mayor: Mayor) {
  mayor.repeats("claim", "/activity-day3/got-reward");
  mayor.tries("claim", "/activity-day3/got-rank-reward");
}

export function fruitOrder(mayor: Mayor) {
  mayor.tries("claim", "/fruit/got-all-rewards");
  // `??` goes on only after a refusal, so a box gets the first of the three requests that the
  // server accepts.
  for (const { id } of mayor.player.fruit.boxes)
    mayor.tries("tap", "/fruit/fill", { id }) ??
      mayor.tries("tap", "/fruit/thanks", { id }) ??
      mayor.tries("claim", "/fruit/ask-to-guild", { id });
}

/** Red bags that have come, and a warrant for the worst enemy. */
export function raids(mayor: Mayor) {
  for (const { uid } of mayor.player.redBags.waiting)
    mayor.tries("claim", "/red-bag/got-receive-red-bag", { fid: uid });
  if (!mayor.has("wantedCard")) return;
  const enemy = mayor.look("/attack/enemy-rank").list.find(({ canRevenge }) => canRevenge);
  if (enemy) mayor.tries("choice", "/attack/wanted", { fid: enemy.uid });
}
