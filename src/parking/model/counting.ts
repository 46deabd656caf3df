import { arrivalOf } from "#core/net/arrival.ts";
import { clock } from "#engine";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkedCar, ParkingGas } from "../wire.ts";

/*
 * Between replies the client counts its records on, in place. The counts are due from a record's arrival, the first at
 * once, so it does not matter who asks, how often, or whether a view was open meanwhile.
 */

const { PROTECTED, MAKE_MONEY, MONEY_FULL } = PARKING_CAR_STATE;

interface Counter {
  since: number;
  counted: number;
  /** Seconds since a car's last earning step. */
  step: number;
}

const counters = new WeakMap<object, Counter>();

/** Makes the counts that are due, until `count` returns false. Returns whether any was due. */
function catchUp(record: object, count: (counter: Counter) => boolean): boolean {
  const counter = counters.get(record) ?? { since: arrivalOf(record)?.at ?? clock.now, counted: 0, step: 0 };
  counters.set(record, counter);
  const due = Math.floor((clock.now - counter.since) / 1000) + 1;
  if (due <= counter.counted) return false;
  while (counter.counted < due && count(counter)) counter.counted++;
  counter.counted = due;
  return true;
}

function countCarSecond(car: ParkedCar, counter: Counter): boolean {
  if (car.status === PROTECTED && car.protectRemain <= 0) {
    car.status = MAKE_MONEY;
    counter.step = 0;
  }
  if (car.status === MAKE_MONEY && car.endRemain <= 0) car.status = MONEY_FULL;
  if (car.status !== PROTECTED && car.status !== MAKE_MONEY) return false;
  if (car.status === PROTECTED) car.protectRemain--;
  car.endRemain = Math.max(0, car.endRemain - 1);
  car.parkingTime++;
  if (++counter.step >= car.dhDuration && (car.status === MAKE_MONEY || car.endRemain > 0)) {
    car.money += car.dhOutput;
    counter.step = 0;
  }
  return true;
}

/** Brings a car up to now, from protected over earning to full. Returns whether it may have changed. */
export const countCar = (car: ParkedCar) =>
  (car.status === PROTECTED || car.status === MAKE_MONEY) && catchUp(car, (counter) => countCarSecond(car, counter));

/** Brings the fuel up to now. */
export function countGas(fuel: ParkingGas): ParkingGas {
  catchUp(fuel, () => {
    if (fuel.gas < fuel.max && fuel.remain <= 0) fuel.remain = ++fuel.gas < fuel.max ? fuel.refreshSecond : 0;
    if (fuel.gas >= fuel.max) return false;
    fuel.remain--;
    return true;
  });
  return fuel;
}
