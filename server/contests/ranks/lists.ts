import { everybody, type Person, type Profile } from "../../core/directory.ts";
import { rank, type Standing, standingOf } from "../../core/ranking.ts";
import type { Visit } from "../../core/visit.ts";
import { zoneOf } from "../../core/zones.ts";

/** The profile field that each list ranks by. */
export const measures = {
  prestige: "prestige",
  speed: "speed",
  pet: "petScore",
  pet10010: "petScore10010",
  pet10020: "petScore10020",
  pet10030: "petScore10030",
  pet10040: "petScore10040",
  pet10050: "petScore10050",
} as const satisfies Record<string, keyof Profile>;

export type ListName = keyof typeof measures;

export const rankBy = (people: Person[], list: ListName) => rank(people, (person) => person[measures[list]]);

/** The player and everybody else in their zone. */
export const zonePeople = (visit: Visit) =>
  everybody(visit).filter(({ uid }) => zoneOf(uid) === zoneOf(visit.player.uid));

export const zoneList = (visit: Visit, list: ListName) => rankBy(zonePeople(visit), list);

/** 0 for a player without a score. */
export const placeIn = (standings: Standing[], { player }: Visit) => standingOf(standings, player.uid)?.rank ?? 0;
