/*
 * Plugs the parking game into the core: the player's starting state, login data, round-end hooks,
 * townspeople's duties, gas as a drop and a reward, and the request handlers. Moves and progress
 * come from other handler sets; those written out here mostly read the state and shape it for a
 * view. The views of the lot, the cars and the messages call enter first, while the time and the
 * expel cards can be asked for without it.
 */
import { PARKING_MSG_TYPE, ParkingStatus } from "#parking/rules/codes.ts";
import type { ParkingMessage } from "#parking/wire.ts";
import { earn } from "../core/earn.ts";
import type { Feature } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { actionHandlers } from "./actions.ts";
import { grabPercent } from "./conflicts.ts";
import { addGas } from "./gas.ts";
import { progressHandlers } from "./progress.ts";
import { carParkOf, carsOf, dotsOf, partsGiftOf, pointsOf, suppliesOf } from "./records.ts";
import { claimEndRewards, enter, openingHour, roundEnd, roundLeftovers, speedUp, timesOf } from "./season.ts";
import { newPlayer } from "./state.ts";
import { parkedCars, removeCars } from "./stays.ts";
import { carLevels, fuel, levelOf, shares } from "./tables.ts";
import { parkingGuest, parkingRival } from "./traffic.ts";
import { veteran } from "./veteran.ts";
import { visitHandlers } from "./visits.ts";

const { EXPEL_CAR_END, STICK_CAR_OTHER } = PARKING_MSG_TYPE;

function activityOf(visit: Visit) {
  const { dot, carBackRemain } = dotsOf(visit);
  return { ...timesOf(visit), dot, carBackRemain };
}

/** The parking game. */
export const parking = {
  player: { park: newPlayer },
  login: (visit) => ({ activity: { park: activityOf(visit) } }),
  explore: {
    // While the round has not opened, the entry stays locked and names the opening hour instead of
    // its dots.
    grabParking: (visit) =>
      timesOf(visit).status === ParkingStatus.Waiting
        ? { lockedBy: textOf("park_opensAt", visit.player.language, openingHour) }
        : activityOf(visit),
  },
  veteran,
  deleting: removeCars,
  settlements: [roundEnd],
  leftovers: [roundLeftovers],
  duties: { parkingGuest, parkingRival },
  rewards: { parkGas: addGas },
  board: {
    landings: { parkGas: () => ({ rewards: { parkGas: 1 } }) },
    drops: ({ player }) => (player.park.hasJoined ? [{ kind: "parkGas", weight: fuel.dropWeight }] : []),
  },

  // Energy spent before the player has joined does not count towards the parts task, which is paid
  // from park.dice.
  deed: ({ player }, deed, count) => {
    if (deed === "spend:energy" && player.park.hasJoined) player.park.dice += count;
  },

  handlers: {
    ...visitHandlers,
    ...actionHandlers,
    ...progressHandlers,

    "/park/get-time": timesOf,
    "/park/got-end-reward": claimEndRewards,

    "/park/speed-up-start": (visit, { rewardType }) => {
      // The wait is shortened before earn can refuse; the tests expect a refused reward type to
      // leave all 11 hours.
      speedUp(visit);
      return { ...earn(visit, rewardType).paid, ...activityOf(visit) };
    },

    "/park/show": (visit) => {
      const { park } = visit.player;
      // Read before enter, which marks the player as joined; afterwards the opening animation
      // would not show.
      const showOpenAnimation = park.hasJoined ? 0 : 1;
      enter(visit);
      return {
        ...carParkOf(visit),
        ...dotsOf(visit),
        ...suppliesOf(visit),
        money: pointsOf(visit),
        partsGift: partsGiftOf(visit),
        configPastePer: shares.ticket,
        configExpelPer: shares.expel,
        showOpenAnimation,
      };
    },

    "/park/show-car": (visit) => {
      enter(visit);
      return { cars: carsOf(visit) };
    },

    "/park/show-car-for-vs": (visit, params) => {
      enter(visit);
      const against = whole(params.lvl, 1, carLevels.length);
      // Host 0 means idle; a parked car cannot be sent to a duel.
      const idle = visit.player.park.cars.filter(({ host }) => !host);
      return {
        carForVs: idle.map(({ carId, lvl }) => ({
          carId,
          lvl,
          name: levelOf(lvl).name,
          weight: grabPercent(lvl, against),
        })),
      };
    },

    "/park/buy-expel-show": (visit) => ({ expel: suppliesOf(visit).expel }),

    "/park/msg": (visit) => {
      enter(visit);
      const { park } = visit.player;
      // Cleared before dotsOf runs, so the reply already reports no unread messages.
      park.unread = 0;
      // Host and start time together identify a stay. A car ticketed at 1001, sent home and later
      // parked there again has a new start time, so its old tickets no longer match.
      const stays = parkedCars(visit).map(({ lot, stay }) => `${lot.host} ${stay.since}`);
      const msgs = park.messages.map(({ parkedAt, ...message }): ParkingMessage => {
        const isOver = message.type === STICK_CAR_OTHER && !stays.includes(`${message.fid1} ${parkedAt}`);
        // Only a car that still stands there can be moved.
        return isOver ? { ...message, type: EXPEL_CAR_END } : message;
      });
      return { ...dotsOf(visit), msgs };
    },
  },
} satisfies Feature;
