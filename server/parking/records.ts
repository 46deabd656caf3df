/*
 * Shapes lots, cars, points, dots and supplies into the records that the client receives. One
 * helper renders a parked car both for the site it stands on and for its owner's car list, and
 * blank defaults fill in for a free site or an idle car. Points and remaining times are worked out
 * from the stay at visit.now. Asking for supplies also refills the gas, so those replies do change
 * the player's state.
 */
import { PARKING_CAR_STATE } from "#parking/rules/cars.ts";
import type {
  CarPark,
  ParkedCar,
  ParkingCarRecord,
  ParkingDots,
  ParkingPoints,
  ParkingReply,
  ParkingSite,
  ParkingSupplies,
} from "#parking/wire.ts";
import { secondsTo } from "../core/clock.ts";
import { findPerson } from "../core/directory.ts";
import { flagOf } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { gasOf } from "./gas.ts";
import type { Car, Lot } from "./state.ts";
import {
  currentLevel,
  fullAt,
  lotOf,
  type Place,
  parkedCars,
  placeOf,
  pointsAt,
  pointsPerStep,
  protectedUntil,
  stayOn,
} from "./stays.ts";
import { carLevels, carThresholds, earning, levelOf, milestones, partsTask, siteIds } from "./tables.ts";

/*
 * The state as the client gets it.
 */

const { IDLE, PROTECTED, MAKE_MONEY, MONEY_FULL, LOCK } = PARKING_CAR_STATE;

const notParked: ParkedCar = {
  carId: 0,
  lvl: 0,
  status: IDLE,
  parkingTime: 0,
  protectRemain: 0,
  endRemain: 0,
  money: 0,
  dhDuration: earning.stepSeconds,
  dhOutput: 0,
  pasteCnt: 0,
};
const nobody = { name: "", headImg: "", gender: 0, nowAvatarFrame: 1 };

function parked({ lot, stay }: Place, now: number): ParkedCar {
  const protectRemain = secondsTo(protectedUntil(stay), now);
  const endRemain = secondsTo(fullAt(stay), now);
  const unprotected = endRemain > 0 ? MAKE_MONEY : MONEY_FULL;
  // Protection wins over the earning states, and parkingTime stops growing when the car is full.
  return {
    carId: stay.carId,
    lvl: currentLevel(stay),
    status: protectRemain > 0 ? PROTECTED : unprotected,
    parkingTime: secondsTo(Math.min(now, fullAt(stay)), stay.since),
    protectRemain,
    endRemain,
    money: pointsAt(lot, stay, now),
    dhDuration: earning.stepSeconds,
    dhOutput: pointsPerStep(lot, stay),
    pasteCnt: stay.tickets,
  };
}

function siteRecord(visit: Visit, lot: Lot, siteId: number): ParkingSite {
  const stay = stayOn(lot, siteId);
  if (!stay) return { siteId, fid: 0, ...nobody, ...notParked };
  // An owner who is not found keeps the uid in fid but gets the blank profile.
  const { name, headImg, gender, nowAvatarFrame } = findPerson(visit, stay.owner) ?? nobody;
  return { siteId, fid: stay.owner, name, headImg, gender, nowAvatarFrame, ...parked({ lot, stay }, visit.now) };
}

export const carParkOf = (visit: Visit, lot = lotOf(visit, visit.player.uid)): CarPark => ({
  ownerUid: lot.host,
  site: siteIds.map((siteId) => siteRecord(visit, lot, siteId)),
});

function carRecord(visit: Visit, car: Car): ParkingCarRecord {
  const place = placeOf(visit, car);
  const { name, headImg } = (place && findPerson(visit, car.host)) ?? nobody;
  const level = levelOf(car.lvl);
  // The spread comes first, so that the car's own id and level replace the zeros of an idle car.
  return {
    ...(place ? parked(place, visit.now) : notParked),
    carId: car.carId,
    lvl: car.lvl,
    fid: car.host,
    name,
    headImg,
    carName: level.name,
    configProtectTime: level.protectMinutes * 60,
    configOutput: level.output,
    needParts: level.parts,
    needMoney: carThresholds[car.carId - 1]!,
  };
}

/** The player's cars and, last, the next one to unlock. */
export function carsOf(visit: Visit): ParkingCarRecord[] {
  const cars = visit.player.park.cars.map((car) => carRecord(visit, car));
  if (cars.length === carThresholds.length) return cars;
  // The next car is not owned yet, so its record is built from a level 1 car with host 0 and
  // marked LOCK.
  return [...cars, { ...carRecord(visit, { carId: cars.length + 1, lvl: 1, host: 0 }), status: LOCK }];
}

export function pointsOf({ player }: Visit): ParkingPoints {
  const { points, claimed } = player.park;
  // After the last claim the index stays on the last milestone, so there is still one to show.
  const current = Math.min(claimed, milestones.length - 1);
  const { need, rewards } = milestones[current]!;
  // Progress counts from the previous milestone. With needs of 100 and 300, one claimed and 150
  // points, the client gets 50 of 200.
  const before = milestones[current - 1]?.need ?? 0;
  return {
    money: points - before,
    needMoney: need - before,
    isFull: flagOf(points >= need),
    gotAll: flagOf(claimed >= milestones.length),
    levelRewards: rewards,
    totalMoney: points,
    rewardsList: milestones.map((one, index) => ({
      needMoney: one.need,
      levelRewards: one.rewards,
      got: flagOf(index < claimed),
    })),
  };
}

export function dotsOf(visit: Visit): ParkingDots {
  const { park, bag } = visit.player;
  // Past the last car or milestone there is no need left, which must not count as reached.
  const isReached = (need: number | undefined) => need !== undefined && park.points >= need;
  const waits = parkedCars(visit).map(({ stay }) => secondsTo(fullAt(stay), visit.now));
  const upgrades = park.cars.filter(({ lvl }) => lvl < carLevels.length && levelOf(lvl).parts <= (bag.parkParts ?? 0));
  const counts = {
    msgDot: park.unread,
    carDot: upgrades.length + Number(isReached(carThresholds[park.cars.length])),
    recallDot: waits.filter((seconds) => seconds === 0).length,
    partDot: Math.floor(park.dice / partsTask.need),
  };
  const hasNews = Object.values(counts).some(Boolean) || isReached(milestones[park.claimed]?.need);
  // carBackRemain is the shortest wait: 0 when a car is already full, and -1 when none is parked,
  // since Math.min without arguments gives Infinity.
  return { ...counts, dot: flagOf(hasNews && park.hasJoined), carBackRemain: waits.length ? Math.min(...waits) : -1 };
}

export function suppliesOf(visit: Visit): ParkingSupplies {
  const { bag, park } = visit.player;
  // gasOf has to run first: its refill can move park.gasAt, which the next field reads.
  return {
    gas: gasOf(visit),
    gasUpdateAt: Math.floor((park.gasAt || visit.now) / 1000),
    expel: { expelCard: bag.parkExpelCard ?? 0 },
    parts: bag.parkParts ?? 0,
  };
}

export const partsGiftOf = ({ player }: Visit) => ({ ...partsTask, useDice: player.park.dice });

/** What the diamond shop adds to its reply when it has sold gas or expel cards. */
export const boughtSupplies = (visit: Visit, type: string) =>
  ["parkGas", "parkExpelCard"].includes(type) ? { parkItem: suppliesOf(visit) } : {};

/**
 * Call it after the changes, because it reads the state as it is now. The sites are those of the
 * player's own lot; a caller that touched another lot adds that one itself.
 */
export const actionReply = (visit: Visit): ParkingReply => ({
  ...carParkOf(visit),
  ...dotsOf(visit),
  ...suppliesOf(visit),
  cars: carsOf(visit),
  money: pointsOf(visit),
});
