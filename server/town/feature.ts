import type { Feature } from "../core/feature.ts";
import type { Visit } from "../core/visit.ts";
import { building } from "./building.ts";
import { facilities } from "./facilities.ts";
import { growTown, progressAtShop } from "./growTown.ts";
import { harbour } from "./harbour.ts";
import { speedOf } from "./income.ts";
import { cargoShip, islandRecord, islands } from "./islands.ts";
import { offerDuty, offerRecord, offers } from "./offers.ts";
import { townProfile } from "./profile.ts";
import { speedMap } from "./speedMap.ts";
import { newTown } from "./state.ts";
import { dayClock, lastShopOf, videoBuffNum } from "./tables/town.ts";
import { collectCool, takings } from "./takings.ts";
import { repairs } from "./trouble.ts";
import { upgrades } from "./upgrades.ts";
import { currentIsland, enterTown } from "./visit.ts";

/** The sun stands at noon until the first guide is over. */
function dayNight({ player: { town }, now }: Visit) {
  const noon = (dayClock.begin + dayClock.end) / 2;
  const passed = town.sunFrom ? (now - town.sunFrom) / 1000 : 0;
  return { ...dayClock, now: Math.floor((noon + Math.max(0, passed)) % dayClock.conf) };
}

/** The islands: shops, facilities, the harbour, and what they earn. */
export const town = {
  player: {
    town: newTown,
  },

  login: (visit) => {
    const town = enterTown(visit);
    const island = currentIsland(town);
    return {
      island: islandRecord(visit, island),
      unlockIsland: town.islands.length,
      speed: speedOf(town, visit.now),
      gotAllBuildCool: collectCool(town, visit.now),
      goods: { islandId: island.id, list: [] },
      dayNight: dayNight(visit),
      video: offerRecord(town),
      videoBuffNum,
      ultimateServiceDot: 0,
      ultimateServiceVideo: 0,
      ultimateServiceLimit: 1,
    };
  },

  profile: townProfile,

  townsperson: (visit, { progress }) => growTown(visit, progress),

  settled: (visit) => growTown(visit, progressAtShop(...lastShopOf.settled)),

  veteran: (visit) => {
    growTown(visit, progressAtShop(...lastShopOf.veteran));
    visit.player.town.sunFrom = visit.now;
  },

  duties: {
    offer: offerDuty,
    /** Whoever has the game open is there, also without touching anything. */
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
    ...offers,
    ...speedMap,
    "/island/show-speed": (visit) => ({ speed: speedOf(enterTown(visit), visit.now) }),
    "/cargo-ship/show": () => ({ cargoShip }),
    "/player/unlock-day-night": (visit) => {
      visit.player.town.sunFrom ||= visit.now;
      return { dayNight: dayNight(visit) };
    },
  },
} satisfies Feature;
