import type { LoginRankDeclineInfo } from "#contests/ranks/wire.ts";
import type { Deed } from "../../core/deeds.ts";
import { textOf } from "../../core/texts.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { placeAmong, zonePeople } from "./lists.ts";
import { leastDecline, zoneLists } from "./tables.ts";

type ZoneList = keyof typeof zoneLists;

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The places that the player last knew of; 0 is none. */
    knownPlaces: Record<ZoneList, number>;
  }
}

/** The actions after which the player is told of gained places. */
const risingDeeds: Partial<Record<Deed, ZoneList>> = {
  buildShop: "speed",
  upgradeShop: "speed",
  extendShop: "speed",
  buildFacility: "speed",
  upgradeHarbour: "speed",
  getPet: "pet",
  levelPet: "pet",
  train: "pet",
};

export function notePlace(visit: Visit, deed: Deed) {
  const list = risingDeeds[deed];
  if (!list || isTownsperson(visit.player.uid)) return;
  const { knownPlaces } = visit.player;
  const now = placeAmong(zonePeople(visit), list, visit);
  // Places lost before are still to be told.
  if (!knownPlaces[list] || now < knownPlaces[list]) knownPlaces[list] = now;
}

export function notePlaces(visit: Visit) {
  const people = zonePeople(visit);
  for (const list of ["speed", "pet"] as const) visit.player.knownPlaces[list] = placeAmong(people, list, visit);
}

/** The greater of the drops in the two lists since the player last knew their place. */
export function declineOf(visit: Visit): LoginRankDeclineInfo {
  const { knownPlaces, language } = visit.player;
  const people = zonePeople(visit);
  const declineIn = (type: ZoneList) => {
    const now = placeAmong(people, type, visit);
    const lost = knownPlaces[type] ? now - knownPlaces[type] : 0;
    return { type, title: textOf(zoneLists[type].notice, language), now, declineVal: lost >= leastDecline ? lost : 0 };
  };
  const [speed, pet] = [declineIn("speed"), declineIn("pet")];
  return pet.declineVal > speed.declineVal ? pet : speed;
}
