import { sumBy } from "../../server/core/numbers.ts";
import { shopDiamondItemConfigs } from "../../server/shop/diamondItems.ts";
import type { Mayor } from "./Mayor.ts";
import { plays } from "./plays.ts";
import { arrivingVeteran, playRound } from "./simulate.ts";

/*
 * Looks for loops across features. With the clock stopped, a veteran uses up all that they have, buys one kind of goods
 * in the shop, and plays everything until nothing more can be earned. A loop that gains never ends, or returns the stake.
 */

/** The diamonds spent on each kind: enough to outweigh the prizes that are paid only once. */
const stake = 1900;
const mostRounds = 100;

const round = plays.filter(({ name }) => name !== "spareDiamonds");

const worthEarned = ({ ledger }: Mayor) => sumBy(Object.values(ledger.worth), ({ earned = 0 }) => earned);
const diamondsEarned = ({ ledger }: Mayor) => sumBy(Object.values(ledger.earned.diamond ?? {}), (count) => count);

function exhaust(mayor: Mayor) {
  for (let rounds = 0; rounds < mostRounds; rounds++) {
    const before = worthEarned(mayor);
    playRound(mayor, round);
    if (worthEarned(mayor) === before) return;
  }
  throw new Error("With the clock stopped there is always more to earn");
}

function setDiamonds(mayor: Mayor, count: number) {
  mayor.player = mayor.world.game.visit(mayor.uid, ({ player }) => {
    player.bag.diamond = count;
    return player;
  });
}

/** For each of the diamond shop's goods: the share of its price that comes back in diamonds. */
export function roundTrips(): [type: string, share: number][] {
  const mayor = arrivingVeteran();
  mayor.world.isClockStopped = true;
  setDiamonds(mayor, 0);
  exhaust(mayor);
  return shopDiamondItemConfigs.map(({ id, type, money }) => {
    setDiamonds(mayor, stake);
    mayor.look("/shop/buy-diamond-item", { id, buyCnt: Math.floor(stake / money) });
    const [paid, before] = [stake - mayor.has("diamond"), diamondsEarned(mayor)];
    exhaust(mayor);
    return [type, (diamondsEarned(mayor) - before) / paid];
  });
}
