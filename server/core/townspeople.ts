import { growth, names } from "../people/tables/people.ts";
import { hour } from "./clock.ts";
import { Random } from "./random.ts";
import type { Scene } from "./turn.ts";
import type { Visit } from "./visit.ts";

/** A mayor played by the server (an NPC). */
export interface Townsperson {
  uid: number;
  /** From 0, the weakest at the world's beginning, to the strongest. */
  index: number;
  /** How far they have got: 0 is a new mayor, 1 has finished the game. It never falls. */
  progress: number;
}

declare module "./state.ts" {
  interface PlayerParts {
    /** For a townsperson: the world's age, in hours, when they last grew. */
    grownUntil: number;
  }
}

const firstUid = 10_000_001;

/** Progress moves in steps, so that what follows from it can be cached. */
const steps = 2000;

/** Their uids are longer than those that players sign in with. */
export const isTownsperson = (uid: number) => Number.isInteger(uid) && uid >= firstUid && uid < firstUid + names.length;

/** Below 0 for a player. */
export const townspersonIndex = (uid: number) => uid - firstUid;

/** Deterministic random numbers for a uid and a subject: a townsperson's taste, or their luck in a round. */
export function fixedRandom(uid: number, subject: string): Random {
  let seed = uid;
  for (const letter of subject) seed = Math.imul(seed, 0x01000193) ^ letter.charCodeAt(0);
  return new Random(seed);
}

const careers = names.map((_, index) => {
  const random = fixedRandom(firstUid + index, "career");
  const between = ([from, to]: readonly [number, number], share: number) => from + (to - from) * share;
  return {
    start: between(growth.start, (index / (names.length - 1)) ** growth.crowding),
    gain: between(growth.gain, random.next() ** growth.crowding),
    halfwayHours: 24 * between(growth.halfwayDays, random.next()),
  };
});

function worldAge({ world: { calendar } }: Scene, at = calendar.settledUntil): number {
  return Math.max(0, Math.floor((at - calendar.foundedAt) / hour));
}

function atAge(index: number, hours: number): Townsperson {
  const { start, gain, halfwayHours } = careers[index]!;
  const progress = start + (gain * hours) / (hours + halfwayHours);
  return { uid: firstUid + index, index, progress: Math.floor(progress * steps) / steps };
}

/** All townspeople, now or at another time. No player record is loaded. */
export function townspeople(scene: Scene, at?: number): Townsperson[] {
  const hours = worldAge(scene, at);
  return careers.map((_, index) => atAge(index, hours));
}

export const townsperson = (scene: Scene, uid: number): Townsperson | null =>
  isTownsperson(uid) ? atAge(uid - firstUid, worldAge(scene)) : null;

/** Lets every feature bring its part of a townsperson up to their progress, at most once an hour. */
export function growTownsperson(visit: Visit) {
  const { player } = visit;
  const who = townsperson(visit, player.uid);
  if (!who || player.grownUntil === worldAge(visit)) return;
  player.grownUntil = worldAge(visit);
  for (const feature of visit.features) feature.townsperson?.(visit, who);
}
