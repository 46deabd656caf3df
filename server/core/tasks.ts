import { currentRoundId, type Schedule } from "./calendar.ts";
import type { Deed } from "./deeds.ts";
import { byId } from "./params.ts";
import { placeOf } from "./places.ts";
import { Refusal } from "./refusal.ts";
import type { Visit } from "./visit.ts";

/** A row of a feature's table, which adds its own columns: text, points, rewards. */
export interface Task {
  id: number;
  deed: Deed;
  need: number;
  /** How often it can be finished in a round; once when left out. */
  times?: number;
  /** It replaces the task with this id for a player who has nowhere left to do that one. */
  insteadOf?: number;
}

export type ClaimState = "locked" | "ready" | "claimed";

export interface TaskProgress {
  /** From 0 to `need`. A task that repeats begins again at 0 when it is claimed. */
  progress: number;
  /** How often it has been claimed in this round. */
  claims: number;
  state: ClaimState;
}

declare module "./state.ts" {
  interface PlayerParts {
    /** By the name of the list; counts and claims by task id. */
    tasks: Record<
      string,
      {
        round: number;
        counts: Record<number, number>;
        claims: Record<number, number>;
        /** The replacements that were finished while they were offered. */
        finished?: number[];
      }
    >;
  }
}

/** Tasks that count deeds. They reset with every round of the schedule; without one they never do. */
export class TaskList<T extends Task> {
  constructor(
    private name: string,
    private tasks: readonly T[],
    private schedule?: Schedule,
  ) {}

  /** To be called by the feature's `deed`. Returns the tasks that moved, with their progress before. */
  count(visit: Visit, deed: Deed, amount: number): (T & TaskProgress & { before: number })[] {
    const moved = this.tasks
      .filter((task) => task.deed === deed)
      .flatMap((task) => {
        const { counts } = this.kept(visit);
        const before = this.row(visit, task).progress;
        counts[task.id] = Math.min((counts[task.id] ?? 0) + amount, task.need * (task.times ?? 1));
        const row = this.row(visit, task);
        return row.progress === before || !this.isOffered(visit, task) ? [] : [{ ...row, before }];
      });
    const finished = this.tasks.filter(
      (task) => task.insteadOf && this.row(visit, task).state === "ready" && this.isOffered(visit, task),
    );
    if (finished.length) this.kept(visit).finished = finished.map(({ id }) => id);
    return moved;
  }

  rows(visit: Visit): (T & TaskProgress)[] {
    return this.offered(visit).map((task) => this.row(visit, task));
  }

  hasReady(visit: Visit): boolean {
    return this.rows(visit).some(({ state }) => state === "ready");
  }

  /** Marks the task that a request names as claimed, or refuses. The caller pays what the returned task brings. */
  claim(visit: Visit, id: string | undefined): T {
    const task = byId(this.offered(visit), id);
    const { state, claims } = this.row(visit, task);
    checkReady(state);
    this.kept(visit).claims[task.id] = claims + 1;
    return task;
  }

  /** Claims all that is ready, or those of it that are `open`. A task that was finished twice is returned twice. */
  claimAll(visit: Visit, isOpen = (_: T) => true): T[] {
    const claimed: T[] = [];
    for (const task of this.offered(visit).filter(isOpen)) {
      while (this.row(visit, task).state === "ready") claimed.push(this.claim(visit, String(task.id)));
    }
    return claimed;
  }

  private offered = (visit: Visit) => this.tasks.filter((task) => this.isOffered(visit, task));

  /** Of a task and its replacement only one is offered. What is finished stays. */
  private isOffered(visit: Visit, task: T): boolean {
    const spare = task.insteadOf ? task : this.tasks.find(({ insteadOf }) => insteadOf === task.id);
    const first = this.tasks.find(({ id }) => id === spare?.insteadOf);
    if (!spare || !first) return true;
    const isImpossible = this.row(visit, first).state === "locked" && placeOf(visit, first.deed) === null;
    const isDone = this.row(visit, spare).state === "claimed" || this.kept(visit).finished?.includes(spare.id);
    return Boolean(isImpossible || isDone) === (task === spare);
  }

  private row(visit: Visit, task: T): T & TaskProgress {
    const kept = this.kept(visit);
    const claims = kept.claims[task.id] ?? 0;
    if (claims >= (task.times ?? 1)) return { ...task, progress: task.need, claims, state: "claimed" };
    const progress = Math.min(task.need, (kept.counts[task.id] ?? 0) - claims * task.need);
    return { ...task, progress, claims, state: progress === task.need ? "ready" : "locked" };
  }

  private kept({ player: { tasks }, now }: Visit) {
    const round = currentRoundId(this.schedule, now);
    const kept = tasks[this.name];
    // In another time zone, an earlier round may seem to run again.
    if (kept && kept.round >= round) return kept;
    return (tasks[this.name] = { round, counts: {}, claims: {} });
  }
}

export function checkReady(state: ClaimState) {
  if (state !== "ready") throw new Refusal(state === "claimed" ? "ui_pets203" : "limit_rank23");
}
