import type { Pushes } from "#core/net/wire.ts";
import { settleRounds } from "./catchUp.ts";
import { dayOf } from "./clock.ts";
import { updateDirectory } from "./directory.ts";
import type { Collection } from "./draft.ts";
import { regenerate, startRegeneration } from "./energy.ts";
import type { Feature } from "./feature.ts";
import { mailLeftovers } from "./leftovers.ts";
import { noteDeed } from "./presence.ts";
import type { Random } from "./random.ts";
import type { Collections, WorldParts } from "./state.ts";
import type { WorkingState } from "./states.ts";
import { DamagedDatabase } from "./store.ts";
import { growTownsperson } from "./townspeople.ts";
import { Visit } from "./visit.ts";

export interface Push {
  /** Null for everybody. */
  toUid: number | null;
  fromUid: number;
  type: keyof Pushes;
  content: unknown;
  guildName?: string;
  /** When the sender acted, if not now. */
  at?: number;
}

/** A turn or a visit, for rules that do not concern a single player. */
export type Scene = Pick<Turn, "now" | "random" | "features" | "world" | "records" | "visits" | "pushes">;

/** One atomic change to one or more players and their world. */
export class Turn {
  readonly visits = new Map<number, Visit>();
  readonly pushes: Push[] = [];
  /** The visits that were opened before the running world job. */
  private earlier = new Set<Visit>();
  private openWorld?: WorldParts;

  constructor(
    readonly now: number,
    readonly random: Random,
    readonly features: readonly Feature[],
    private state: WorkingState,
  ) {}

  get world(): WorldParts {
    return (this.openWorld ??= this.state.world());
  }

  records<K extends keyof Collections>(name: K): Collection<Collections[K]> {
    return this.state.records(name);
  }

  /** The uids of all who have ever signed in, oldest first. */
  playerUids(): number[] {
    return this.state.playerUids();
  }

  visit(uid: number): Visit | null {
    const known = this.visits.get(uid);
    // Rounds may have ended since.
    if (known && this.earlier.delete(known)) settleRounds(known);
    if (known) return known;
    const player = this.state.player(uid);
    if (!player) return null;
    const visit = new Visit(this, player);
    this.visits.set(uid, visit);
    this.catchUp(visit);
    return visit;
  }

  /** As `visit`, but null also for a player whose state is damaged. */
  find(uid: number): Visit | null {
    try {
      return this.visit(uid);
    } catch (error) {
      if (error instanceof DamagedDatabase) return null;
      throw error;
    }
  }

  /** Begins a world job. The turn may have run others, which were due earlier. */
  beginJob(at: number) {
    // Townspeople and players whom it touches see the world as it was just before.
    this.world.calendar.settledUntil = at - 1;
    this.earlier = new Set(this.visits.values());
  }

  /** Saves all changes of the turn in one transaction. */
  commit() {
    for (const { fromUid, at = this.now } of this.pushes) noteDeed(this, fromUid, at);
    for (const visit of this.visits.values()) {
      startRegeneration(visit.player, this.now);
      updateDirectory(visit);
    }
    this.state.commit();
  }

  /** Does what is due since the player's last turn. */
  private catchUp(visit: Visit) {
    mailLeftovers(visit);
    regenerate(visit.player, this.now);
    growTownsperson(visit);
    settleRounds(visit);
    this.beginDay(visit);
  }

  private beginDay(visit: Visit) {
    const { player } = visit;
    const days = dayOf(this.now) - player.day;
    if (days <= 0) return;
    player.day += days;
    player.today = {};
    for (const feature of this.features) feature.midnight?.(visit, days);
    visit.push("zeroTime", "");
  }
}
