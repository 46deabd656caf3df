import { signedOut } from "#core/tables/limits.ts";
import { arrive, dueJobs, markSettled, runJobs } from "./catchUp.ts";
import { Clock, minute } from "./clock.ts";
import { moveProfiles } from "./directory.ts";
import type { Duty, Feature } from "./feature.ts";
import { Random } from "./random.ts";
import { Refusal } from "./refusal.ts";
import type { Beginnings, PlayerParts, WorldParts } from "./state.ts";
import { States } from "./states.ts";
import { DamagedDatabase, Store, StoreFault } from "./store.ts";
import { type Push, Turn } from "./turn.ts";
import type { Visit } from "./visit.ts";

export interface GameOptions {
  /** The folder of the database; without one it is kept in memory. */
  data?: string;
  features: readonly Feature[];
  duties: Record<string, Duty>;
  player: Beginnings<PlayerParts>;
  world: Beginnings<WorldParts>;
  seed: number;
  /** Milliseconds since 1970. */
  time: () => number;
  /** The uids of connected players. */
  present: () => Iterable<number>;
  send: (push: Push) => void;
  onFault: (error: unknown) => void;
}

/** The players and their world. All changes happen in turns, which are atomic. */
export class Game {
  readonly clock: Clock;
  private random: Random;
  private store: Store;
  private states: States;
  /** When each duty is next due, for each connected player. */
  private due = new Map<number, Map<string, number>>();
  /** The minutes in which the world, and the connected players, were last updated. */
  private updated = { world: 0, present: 0 };

  constructor(private options: GameOptions) {
    const { data, player, world, seed, time } = options;
    this.random = new Random(seed);
    this.clock = new Clock(time, () => {
      this.turn((turn) => (turn.world.clock.offset = this.clock.offset));
      this.pass();
    });
    this.store = new Store(data);
    this.states = new States(this.store, { player, world }, (uid) => ({
      uid,
      now: this.clock.now,
      random: this.random,
    }));
    this.clock.resume(...this.states.reachedTime());
    this.states.completeWorld();
    this.turn(moveProfiles);
  }

  /** Runs `act` as one turn; if it throws, nothing is saved. */
  turn<T>(act: (turn: Turn) => T): T {
    const turn = new Turn(this.clock.now, this.random, this.options.features, this.states.open());
    const result = act(turn);
    turn.commit();
    for (const push of turn.pushes) this.options.send(push);
    return result;
  }

  /** A turn of one player. */
  visit<T>(uid: number, act: (visit: Visit) => T): T {
    this.updateWorld();
    return this.turn((turn) => {
      const visit = turn.visit(uid);
      if (!visit) throw new Refusal("ui_set24", {}, signedOut);
      arrive(visit);
      return act(visit);
    });
  }

  /** Tells the features that a player's push channel has opened. */
  connect(uid: number) {
    try {
      this.visit(uid, (visit) => {
        for (const feature of visit.features) feature.connected?.(visit);
      });
    } catch (error) {
      this.options.onFault(error);
    }
  }

  /** Creates a player, unless one exists. */
  admit(uid: number) {
    this.states.addPlayer(uid);
  }

  /** Deletes a player's state. */
  forget(uid: number) {
    this.states.removePlayer(uid);
  }

  close() {
    this.store.close();
  }

  /** Advances the world, and runs new days, settlements and duties for the connected players. */
  pass() {
    const { now } = this.clock;
    this.updateWorld();
    const isNewMinute = this.isNewMinute("present");
    const present = new Set(this.options.present());
    for (const uid of this.due.keys()) if (!present.has(uid)) this.due.delete(uid);
    for (const uid of present) {
      const due = this.takeDue(uid, now);
      try {
        if (isNewMinute) this.visit(uid, () => {});
        for (const name of due) this.runDuty(uid, name);
      } catch (error) {
        this.options.onFault(error);
      }
    }
  }

  runDuty(uid: number, name: string) {
    const { duties } = this.options;
    const duty = duties[name];
    if (!duty) throw new Error(`There is no duty "${name}". There are: ${Object.keys(duties).join(", ")}`);
    this.visit(uid, (visit) => duty.run(visit, visit.now));
  }

  /** In turns of its own, so that a refused request does not undo it. */
  private updateWorld() {
    if (!this.isNewMinute("world")) return;
    try {
      this.turn((turn) => {
        runJobs(turn, dueJobs(turn));
        markSettled(turn);
      });
    } catch {
      this.updateStepwise();
    }
  }

  /** Runs each job in a turn of its own, so that one that fails does not hold up the others. */
  private updateStepwise() {
    try {
      for (const job of this.turn(dueJobs)) {
        try {
          this.turn((turn) => runJobs(turn, [job]));
        } catch (error) {
          // On a full disk all of them fail, and stay due.
          if (error instanceof StoreFault && !(error instanceof DamagedDatabase)) throw error;
          this.options.onFault(error);
        }
      }
      this.turn(markSettled);
    } catch (error) {
      this.options.onFault(error);
    }
  }

  /** Days, rounds, phases and ticks all begin on a full minute. */
  private isNewMinute(of: keyof Game["updated"]): boolean {
    const current = Math.floor(this.clock.now / minute);
    if (current === this.updated[of]) return false;
    this.updated[of] = current;
    return true;
  }

  /** Returns the due duties and schedules their next run, at a random time. None is due right after connecting. */
  private takeDue(uid: number, now: number): string[] {
    const times = this.due.get(uid) ?? new Map<string, number>();
    this.due.set(uid, times);
    return Object.entries(this.options.duties).flatMap(([name, { minutes }]) => {
      const at = times.get(name);
      if (at !== undefined && at > now) return [];
      times.set(name, now + minutes * minute * (0.5 + this.random.next()));
      return at === undefined ? [] : [name];
    });
  }
}
