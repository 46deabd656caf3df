import type { RaceResult } from "#guild/race/wire.ts";
import type { taskKinds } from "./tables.ts";

export interface Task {
  kind: keyof typeof taskKinds;
  /** From 1. */
  level: number;
}

export interface Slot {
  id: number;
  task: Task;
  readyAt: number;
}

export interface RunningTask {
  uid: number;
  task: Task;
  progress: number;
  /** Set once it is given up. */
  uuid?: number;
}

/** What one member has done in a race. */
export interface Tally {
  free: number;
  bought: number;
  finished: number;
  score: number;
}

/** What a guild keeps from race to race. */
export interface Career {
  /** The grade of its next race; during a race, of that one. */
  nextGrade: number;
  trophies: Record<string, number>;
  lastResult?: RaceResult & { round: number };
}

/** A guild, or a crew of guests, in the latest race. */
export interface Team extends Career {
  gid: number;
  guest?: { name: string; icon: number; uids: number[] };
  grade: number;
  group: number;
  column: number;
  score: number;
  lastScore: number;
  scoredAt: number;
  /** The time up to which its townspeople have acted. */
  playedUntil: number;
  slots: Slot[];
  running: RunningTask[];
  tallies: Record<number, Tally>;
  /** Tasks taken from the slots, and tear-ups used. */
  taken: number;
  tornUp: number;
  lastUuid: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    guildRace: {
      /** The rounds whose start and result were shown. */
      seenStart: number;
      seenResult: number;
      /** What was claimed in a race, and the tasks taken in a guild that the player has left: a new guild renews neither. */
      boxes: { round: number; ids: number[] };
      tasks: { round: number; free: number; bought: number };
    };
  }
  interface WorldParts {
    /** The race that the teams belong to; round -1 before the first. */
    guildRace: { round: number; isSettled: boolean };
  }
  interface Collections {
    /** By guild id. */
    raceTeam: Team;
  }
}
