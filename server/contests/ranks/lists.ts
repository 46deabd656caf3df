import { everybody, type Person, type Profile } from "../../core/directory.ts";
import { rank } from "../../core/ranking.ts";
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

/** The player's place in a list, without ranking the others; 0 without a score. */
export function placeAmong(people: Person[], list: ListName, { player }: Visit): number {
  const measure = measures[list];
  const at = people.findIndex(({ uid }) => uid === player.uid);
  const own = people[at]?.[measure] ?? 0;
  if (own <= 0) return 0;
  return 1 + people.filter((person, index) => person[measure] > own || (person[measure] === own && index < at)).length;
}
