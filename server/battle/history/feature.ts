/*
 * Keeps the league fights of each player and shows them on request. A finished fight goes through
 * remember into the `leagueFights` collection, and the handler reads it back as reply entries. The
 * records live outside the player's own state, so deleting a player has to remove them separately.
 */
import type { BattlePlayer, PetBattleTeam, PetBattleWave } from "#battle/fight/wire.ts";
import type { PetBattleHistoryEntry } from "#battle/history/wire.ts";
import type { Flag } from "#core/data/wire.ts";
import { unixTime } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import type { Visit } from "../../core/visit.ts";
import { league as rules } from "../league/tables.ts";

export interface PastFight {
  /**
   * In the server's own clock, as `visit.now` gives it; replies convert it to unix time.
   */
  at: number;
  win: Flag;
  /** The stars gained or lost. */
  star?: number;
  /**
   * In each wave's `blood` the player's own health comes first.
   */
  history: PetBattleWave[];
  my: PetBattleTeam;
  enemy: PetBattleTeam;
  player: BattlePlayer;
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By uid: a player's latest league fights, the newest first. */
    leagueFights: PastFight[];
  }
}

const pastFights = (visit: Visit) => visit.records("leagueFights").get(String(visit.player.uid)) ?? [];

/**
 * The list stays newest first and never grows beyond `keptFights`, because each new fight goes in
 * front and the end is cut off.
 */
export function remember(visit: Visit, fight: PastFight) {
  visit.records("leagueFights").set(String(visit.player.uid), [fight, ...pastFights(visit)].slice(0, rules.keptFights));
}

/**
 * The stored flag 1 or 0 becomes 1 or -1, and fights without a star count report 0.
 */
const historyRecord = (visit: Visit): PetBattleHistoryEntry[] =>
  pastFights(visit).map(({ at, win, star = 0, ...fight }) => ({
    ...fight,
    at: unixTime(at),
    win: win ? 1 : -1,
    star,
  }));

/** The player's latest league fights. */
export const leagueHistory = {
  deleting: (visit) => visit.records("leagueFights").delete(visit.player.uid),
  handlers: { "/pet-fight/show-history": (visit) => ({ list: historyRecord(visit) }) },
} satisfies Feature;
