/*
 * Turns a player's deeds into experience for the season in `player.mayorPass`: finished tasks go
 * straight through addExp and leave a message, while the task rows describe the day's progress for
 * the client.
 */
import type { BestMayorTask } from "#contests/mayor/wire.ts";
import { everyDay } from "../../core/calendar.ts";
import { unixTime } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import { placeOf } from "../../core/places.ts";
import { TaskList } from "../../core/tasks.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { addExp } from "./season.ts";
import { mayorTasks, messagesKept } from "./tables.ts";

const tasks = new TaskList("mayorPass", mayorTasks, everyDay);

export const hasPass = (visit: Visit) => hasUnlocked(visit.player, "battlePass") && !isTownsperson(visit.player.uid);

/** A finished task gives its experience at once. Returns whether that has completed a level. */
export function countDeed(visit: Visit, deed: Deed, count: number): boolean {
  if (!hasPass(visit) || !tasks.count(visit, deed, count).length) return false;
  const season = visit.player.mayorPass;
  const before = season.level;
  for (const { exp, des2 } of tasks.claimAll(visit)) {
    addExp(season, exp);
    // The slice cuts at the end of the list, where the oldest messages are.
    season.msgs = [{ at: unixTime(visit.now), des2, score: exp }, ...season.msgs].slice(0, messagesKept);
    season.hasNewMsgs = true;
  }
  // addExp can raise the level but not lower it, so one comparison after the loop notices a level
  // completed by several tasks together.
  return season.level > before;
}

export const taskRows = (visit: Visit): BestMayorTask[] =>
  tasks.rows(visit).flatMap(({ des, need, progress, exp, claims, deed }) => {
    const row = { des, need, val: progress, exp, finishCnt: claims };
    if (deed === "login") return { ...row, type: "enter", go: "" };
    const go = placeOf(visit, deed);
    // Without a place to send the player to, the task has no row, though countDeed goes on
    // counting it.
    return go === null ? [] : { ...row, type: deed, go };
  });
