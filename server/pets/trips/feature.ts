/*
 * Sends parties of adults to places and pays out what they bring back. Leaving fixes the level,
 * the end and the finds and stores them as one trip per place; claiming deletes the trip and
 * grants the finds. No timer runs in between: whether a party is under way or back follows from
 * comparing `endsAt` with the visit's time. Each pet's `isOnTrip` must be set and cleared together
 * with its trip, because the roster refuses to move a pet that has it.
 */
import type { Rewards } from "#core/data/wire.ts";
import { PetDot, type PetOuting, type PetOutingConfig } from "#pets/wire.ts";
import { minute, secondsTo, tickTolerance } from "../../core/clock.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { sumOf } from "../../core/numbers.ts";
import { byId, ids, oneOf } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { gradeOf } from "../attributes.ts";
import { petDots } from "../dots.ts";
import { tally } from "../index/feature.ts";
import { statusChanges } from "../records.ts";
import { places, trips as rules } from "./tables.ts";

interface Trip {
  petIds: number[];
  level: number;
  /**
   * In milliseconds, unlike the `time` of a config row, which is in seconds.
   */
  endsAt: number;
  /** Drawn when the party leaves. */
  finds: Rewards;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** By place. */
    petTrips: Partial<Record<number, Trip>>;
  }
}

const status = { locked: 1, idle: 2, underWay: 3, back: 4 };
/**
 * Place 3 at level 2 gives 32; the ids stay distinct as long as a place has fewer than ten levels.
 */
const rowId = (group: number, level: number) => 10 * group + level;

/**
 * Built once, with the levels of a place in ascending order, which the search in "/pet/out" relies
 * on. With an effort of 1.2 and a share of 1.5, a need of 130 becomes 156, and a find of 35 ranges
 * from 52 to 79.
 */
const outingConfig = places.flatMap(({ group, name, unlock, effort, minutes, finds }) =>
  rules.levels.map(
    ({ exp, share, special }, index): PetOutingConfig => ({
      id: rowId(group, index + 1),
      uuid: rowId(group, index + 1),
      lvl: index + 1,
      // Any pet reaches the first level.
      exp: index ? Math.round(exp * effort) : exp,
      rewardType: Object.keys(finds),
      rewardNum: Object.values(finds).map((count) => [Math.floor(count * share), Math.ceil(1.5 * count * share)]),
      specialWeight: special,
      time: 60 * minutes,
      group,
      name,
      unlock,
    }),
  ),
);

function outings({ player: { petTrips, pets }, now }: Visit): PetOuting[] {
  return places.map(({ group, unlock }) => {
    const trip = petTrips[group];
    // Matters only for a place without a trip; a stored trip is shown whatever the unlock count
    // says.
    const free = pets.gotCount < unlock ? status.locked : status.idle;
    if (!trip) return { group, status: free, petIds: [], remainTime: 0, uuid: 0, baseRewards: {} };
    const remainTime = secondsTo(trip.endsAt, now);
    const { petIds, level, finds } = trip;
    return {
      group,
      status: remainTime ? status.underWay : status.back,
      petIds,
      remainTime,
      uuid: rowId(group, level),
      baseRewards: finds,
    };
  });
}

/**
 * Counts parties that are back but not yet claimed, since a claim deletes the trip.
 */
const tripDot = ({ player, now }: Visit) => Object.values(player.petTrips).filter((trip) => trip!.endsAt <= now).length;

export function tripsRecord(visit: Visit) {
  const { speedUpSecond, speedUpDiamond } = rules;
  return { outings: outings(visit), outingConfig, speedUpSecond, speedUpDiamond };
}

const placeOf = (param: string | undefined) =>
  oneOf(
    param,
    places.map(({ group }) => group),
  );
/**
 * Reads the state when called, so handlers must call it after their changes.
 */
const changed = (visit: Visit) => ({ outings: outings(visit), petDot: petDots(visit) });

function tripAt(visit: Visit, group: number) {
  const trip = visit.player.petTrips[group];
  if (!trip) throw new Refusal("ui_petNoTrip");
  return trip;
}

const handlers = {
  "/pet/out": (visit, params) => {
    const { player, random, now } = visit;
    const group = placeOf(params.group);
    const party = ids(params.petIds, rules.party).map((id) => byId(player.pets.adults, String(id)));
    const exp = sumOf(party.map((pet) => gradeOf(pet).exp));
    // The last row that the party's experience reaches is its highest level: with needs of 10, 60
    // and 130, a sum of 110 gives level 2.
    const row = outingConfig.findLast((one) => one.group === group && one.exp <= exp);
    if (!row || player.pets.gotCount < row.unlock || player.petTrips[group]) throw new Refusal("ui_petNoTrip");
    // The last refusal; the draws and changes follow it, so a refused party leaves no pet marked
    // and no trip stored.
    if (party.some(({ isOnTrip }) => isOnTrip)) throw new Refusal("ui_petBusy");
    const finds = Object.fromEntries(
      row.rewardType.map((type, index) => [type, random.whole(...row.rewardNum[index]!)]),
    );
    // Only the box is noted here; what it holds is picked at the claim.
    if (random.chance(row.specialWeight)) finds.petSpeBox = 1;
    for (const pet of party) pet.isOnTrip = true;
    player.petTrips[group] = {
      petIds: party.map(({ id }) => id),
      level: row.lvl,
      endsAt: now + 1000 * row.time,
      finds,
    };
    return { ...changed(visit), ...statusChanges(visit, party) };
  },

  "/pet/out-speed-up": (visit, params) => {
    const trip = tripAt(visit, placeOf(params.group));
    // A started unit costs a full one: at 600 seconds a unit, 1500 seconds left make 3 units.
    const units = Math.ceil(secondsTo(trip.endsAt, visit.now) / rules.speedUpSecond);
    // Charging comes first, so a payment that throws leaves the end unchanged.
    const paid = charge(visit, { diamond: units * rules.speedUpDiamond });
    // The minimum keeps an end that has already passed from moving forward.
    trip.endsAt = Math.min(trip.endsAt, visit.now);
    return { ...paid, ...changed(visit) };
  },

  "/pet/got-out-reward": (visit, params) => {
    const group = placeOf(params.group);
    const { petIds, endsAt, finds } = tripAt(visit, group);
    // Accepts a claim up to `tickTolerance` early, so a client whose countdown runs slightly ahead
    // is not turned away.
    if (endsAt - tickTolerance > visit.now) throw new Refusal("ui_pets30");
    // With the trip gone, a second claim is refused by `tripAt` and cannot grant the finds again.
    delete visit.player.petTrips[group];
    const party = visit.player.pets.adults.filter(({ id }) => petIds.includes(id));
    for (const pet of party) pet.isOnTrip = false;
    // The box's key is split off so that it is not granted itself; one entry of `rules.box` takes
    // its place.
    const { petSpeBox, ...goods } = finds;
    const rewards = grant(visit, sumRewards([goods, petSpeBox ? visit.random.pick(rules.box) : {}]));
    visit.did("trip");
    tally(visit, [`trip:${group}`]);
    return { ...rewards, ...changed(visit), ...statusChanges(visit, party) };
  },
} satisfies Handlers;

/** Trips, from which a party of pets brings goods. */
export const petTrips = {
  player: { petTrips: () => ({}) },
  petDots: { [PetDot.trips]: tripDot },

  deed: (visit, deed, minutes) => {
    if (deed !== "passMinute") return;
    // They are rounded.
    const before = visit.asOf(visit.now - (minutes + 1) * minute);
    if (tripDot(visit) > tripDot(before)) visit.push("pet:dot", petDots(visit));
  },

  handlers,
} satisfies Feature;
