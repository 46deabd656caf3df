import { leftToday, useToday } from "../core/today.ts";
import type { Visit } from "../core/visit.ts";
import { dayClock } from "./tables/town.ts";

const noon = (dayClock.begin + dayClock.end) / 2;

/** The sun stands at noon until the first guide is over. */
export function dayNight({ player: { town }, now }: Visit) {
  const passed = town.sunFrom ? (now - town.sunFrom) / 1000 : 0;
  return { ...dayClock, now: Math.floor((noon + Math.max(0, passed)) % dayClock.conf) };
}

export function isNight(visit: Visit) {
  const { begin, now, end } = dayNight(visit);
  return now < begin || now > end;
}

/** Moves the sun on to the next sunrise; by day it does nothing. */
export function skipNight(visit: Visit) {
  if (isNight(visit)) visit.player.town.sunFrom = visit.now - (dayClock.conf + dayClock.begin - noon) * 1000;
}

/** An hour is a day in the town, but nobody's first visit of a real day begins at night. */
export function greetByDay(visit: Visit) {
  if (!leftToday(visit, "sunrise", 1)) return;
  useToday(visit, "sunrise", 1);
  skipNight(visit);
}
