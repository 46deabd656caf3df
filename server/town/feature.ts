/*
 * Joins the town's parts into one feature: the new player's town, the login reply, ready-grown
 * towns and the request handlers. Login enters the town first and builds the rest of its reply
 * from that state. The three ready-grown kinds differ in the progress they hand to `growTown`.
 */
import type { Feature } from "../core/feature.ts";
import { boostsOf, goodsRecord } from "./boosts.ts";
import { building } from "./building.ts";
import { facilities } from "./facilities.ts";
import { growTown, progressAtShop } from "./growTown.ts";
import { harbour } from "./harbour.ts";
import { speedOf } from "./income.ts";
import { islandRecord, islands } from "./islands.ts";
import { places } from "./places.ts";
import { townProfile } from "./profile.ts";
import { speedMap } from "./speedMap.ts";
import { newTown } from "./state.ts";
import { dayNight, greetByDay } from "./sun.ts";
import { lastShopOf } from "./tables/town.ts";
import { collectCool, takings } from "./takings.ts";
import { repairs } from "./trouble.ts";
import { upgrades } from "./upgrades.ts";
import { currentIsland, enterTown, islandShown } from "./visit.ts";

/** The islands: shops, facilities, the harbour, and what they earn. */
export const town = {
  player: {
    town: newTown,
  },

  login: (visit) => {
    const town = enterTown(visit);
    greetByDay(visit);
    // The login reply describes the island the player is on, which need not be the last one
    // unlocked.
    const island = currentIsland(town);
    return {
      island: islandRecord(visit, island),
      unlockIsland: town.islands.length,
      speed: speedOf(town, visit.now),
      gotAllBuildCool: collectCool(town, visit.now),
      goods: goodsRecord(visit, island),
      dayNight: dayNight(visit),
    };
  },

  profile: townProfile,
  places,

  townsperson: (visit, { progress }) => growTown(visit, progress),

  // The progress lies between the opening of the named shop and the start of the next. With
  // `opensAt` at 0.6, that shop has age 0.8 and the next one -0.2, so it is not begun.
  settled: (visit) => growTown(visit, progressAtShop(...lastShopOf.settled)),

  veteran: (visit) => {
    growTown(visit, progressAtShop(...lastShopOf.veteran));
    // A veteran starts with day and night already running, through the same field that the unlock
    // request sets.
    visit.player.town.sunFrom = visit.now;
  },

  duties: {
    /** A connected player counts as present, even without sending requests. */
    presence: { minutes: 1, run: (visit) => void enterTown(visit) },
  },

  handlers: {
    ...islands,
    ...building,
    ...upgrades,
    ...takings,
    ...facilities,
    ...harbour,
    ...repairs,
    ...speedMap,
    "/island/show-speed": (visit, { islandId }) => boostsOf(visit, islandShown(visit, islandId)),
    "/player/unlock-day-night": (visit) => {
      // Keeps the first moment, so asking again does not restart the cycle.
      visit.player.town.sunFrom ||= visit.now;
      return { dayNight: dayNight(visit) };
    },
  },
} satisfies Feature;
