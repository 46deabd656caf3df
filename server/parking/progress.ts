/*
 * Turns points, parts and spent dice into upgrades, cars and rewards. The handlers enter the
 * round, refuse unless the price or threshold is met, change the player and reply with the new
 * state. Parts and dice are spent, while points are merely compared, so an unlock or a milestone
 * does not lower them.
 */
import type { Handlers } from "../core/feature.ts";
import { Refusal } from "../core/refusal.ts";
import { charge, grant } from "../core/wallet.ts";
import { ownCar } from "./actions.ts";
import { actionReply, carParkOf, partsGiftOf } from "./records.ts";
import { enter } from "./season.ts";
import { announce, placeOf } from "./stays.ts";
import { carLevels, carThresholds, levelOf, milestones, partsTask } from "./tables.ts";

/** What points, parts and spent dice get the player. */
export const progressHandlers = {
  "/park/upgrade": (visit, { carId }) => {
    enter(visit);
    const car = ownCar(visit, carId);
    if (car.lvl >= carLevels.length) throw new Refusal("park50");
    const price = levelOf(car.lvl).parts;
    // Checked before charge, so that a shortage is refused as park64.
    if ((visit.player.bag.parkParts ?? 0) < price) throw new Refusal("park64");
    charge(visit, { parkParts: price });
    car.lvl++;
    const place = placeOf(visit, car);
    if (!place) return actionReply(visit);
    // The stay keeps the new level apart from the one it arrived with, so points already earned
    // are not recounted.
    place.stay.upgradedTo = car.lvl;
    announce(visit, place.lot, visit.player.uid);
    return { ...actionReply(visit), friendParkSite: carParkOf(visit, place.lot) };
  },

  "/park/unlock": (visit) => {
    enter(visit);
    const { cars, points } = visit.player.park;
    // With two cars, index 2 holds the third car's threshold; past the last car it is undefined.
    const threshold = carThresholds[cars.length];
    if (threshold === undefined) throw new Refusal("park145");
    if (points < threshold) throw new Refusal("park65");
    // Ids run from 1 without gaps; records.ts finds a car's threshold at carId - 1.
    cars.push({ carId: cars.length + 1, lvl: 1, host: 0 });
    return actionReply(visit);
  },

  "/park/exchange-parts": (visit) => {
    enter(visit);
    const { park } = visit.player;
    const { need, rewardParts, rewardGas } = partsTask;
    if (park.dice < need) throw new Refusal("park144", { 1: need - park.dice });
    park.dice -= need;
    grant(visit, { parkParts: rewardParts, parkGas: rewardGas });
    return { ...actionReply(visit), partsGift: partsGiftOf(visit) };
  },

  "/park/got-level-reward": (visit) => {
    enter(visit);
    const { park } = visit.player;
    // The count of claimed milestones is also the index of the next one.
    const milestone = milestones[park.claimed];
    if (!milestone) throw new Refusal("park146");
    if (park.points < milestone.need) throw new Refusal("park65");
    park.claimed++;
    return { ...grant(visit, milestone.rewards), ...actionReply(visit) };
  },
} satisfies Handlers;
