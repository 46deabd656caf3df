/*
 * Turns the daily opening hours and the weekly calendar into answers for the map: whether it is
 * open, which week it is and what changes next. Callers that must refuse use the throwing check,
 * while the townspeople's steps use the plain boolean and skip closed times.
 */
import { everyWeek, phaseAt, roundAt, roundIdAt, spanOf } from "../../core/calendar.ts";
import { secondsTo } from "../../core/clock.ts";
import { Refusal } from "../../core/refusal.ts";
import type { TextKey } from "../../core/texts.ts";
import type { Scene } from "../../core/turn.ts";
import { openingHours } from "./tables/battle.ts";

export const isOpenAt = (time: number) => phaseAt(openingHours, time).phase === "open";

export function checkOpen({ now }: Scene) {
  if (!isOpenAt(now)) throw new Refusal("goldWash_closed");
}

/** From 1, the week in which the world began. */
export const weekNumber = ({ now, world }: Scene) =>
  Math.max(1, roundIdAt(everyWeek, now) - roundIdAt(everyWeek, world.calendar.foundedAt) + 1);

/** The next change: today's closing, the next opening, or the next week. */
export function nextChange(now: number): { text: TextKey; seconds: number } {
  const { round, phase, secondsLeft } = phaseAt(openingHours, now);
  if (phase === "open") return { text: "goldWash_closesIn", seconds: secondsLeft };
  // Before opening, today's round still holds the next opening. After closing, it is in the
  // following round.
  const opening = spanOf(openingHours, phase === "before" ? round : round + 1, "open").begins;
  const week = roundAt(everyWeek, now);
  // After the week's last closing, the next opening lies beyond the week's end, so the countdown
  // runs to the new week instead.
  if (opening > week.ends) return { text: "guildGoldWash152", seconds: week.secondsLeft };
  return { text: "goldWash_opensIn", seconds: secondsTo(opening, now) };
}
