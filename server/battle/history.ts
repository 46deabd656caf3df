/*
 * Stores a player's latest league fights under their uid and turns them into entries for replies.
 */
import type { PetBattleHistoryEntry } from "#battle/history/wire.ts";
import { unixTime } from "../core/clock.ts";
import type { Visit } from "../core/visit.ts";
import type { PastFight } from "./state.ts";
import { league as rules } from "./tables/league.ts";

const pastFights = (visit: Visit) => visit.records("leagueFights").get(String(visit.player.uid)) ?? [];

/**
 * Puts the new fight in front, so the cut at `keptFights` drops the oldest.
 */
export function remember(visit: Visit, fight: PastFight) {
  visit.records("leagueFights").set(String(visit.player.uid), [fight, ...pastFights(visit)].slice(0, rules.keptFights));
}

/**
 * A loss is stored as 0 but sent as -1, and a missing star count becomes 0.
 */
export const historyRecord = (visit: Visit): PetBattleHistoryEntry[] =>
  pastFights(visit).map(({ at, win, star = 0, ...fight }) => ({
    ...fight,
    at: unixTime(at),
    win: win ? 1 : -1,
    star,
  }));
