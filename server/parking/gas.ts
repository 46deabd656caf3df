import type { ParkingGas } from "#parking/wire.ts";
import { secondsTo } from "../core/clock.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { charge } from "../core/wallet.ts";
import { fuel } from "./tables.ts";

const period = fuel.refillSeconds * 1000;

/** Adds the barrels that have come back, and returns how many the player holds. */
function refill({ player: { bag, park }, now }: Visit): number {
  const held = bag.parkGas ?? 0;
  const since = Math.min(park.gasAt || now, now);
  const back = Math.floor((now - since) / period);
  bag.parkGas = Math.max(held, Math.min(fuel.max, held + back));
  park.gasAt = bag.parkGas < fuel.max ? since + back * period : 0;
  return bag.parkGas;
}

export function gasOf(visit: Visit): ParkingGas {
  const gas = refill(visit);
  const { gasAt } = visit.player.park;
  return {
    gas,
    max: fuel.max,
    remain: gasAt && secondsTo(gasAt + period, visit.now),
    refreshSecond: fuel.refillSeconds,
  };
}

/** Refills first, so that bought barrels come on top of those that were due. */
export function addGas(visit: Visit, count: number) {
  visit.player.bag.parkGas = refill(visit) + count;
}

export function burnGas(visit: Visit) {
  if (refill(visit) < 1) throw new Refusal("park24");
  charge(visit, { parkGas: 1 });
  // Starts the timer of a tank that was full.
  refill(visit);
}
