import type { Pushes } from "#core/net/wire.ts";
import { dayOf } from "./clock.ts";
import { regenerate } from "./energy.ts";
import type { Feature } from "./feature.ts";
import type { Random } from "./random.ts";
import type { PlayerState, WorldParts } from "./state.ts";
import { Visit } from "./visit.ts";

export interface Push {
  /** Null for everybody. */
  toUid: number | null;
  fromUid: number;
  type: keyof Pushes;
  content: unknown;
  guildName?: string;
}

/** Gives copies to work on. */
export interface Copies {
  player(uid: number): PlayerState | null;
  world(): WorldParts;
}

/** Something that happens to one or more players and their world. */
export class Turn {
  readonly visits = new Map<number, Visit>();
  readonly pushes: Push[] = [];
  private openWorld?: WorldParts;

  constructor(
    readonly now: number,
    readonly random: Random,
    readonly features: readonly Feature[],
    private copies: Copies,
  ) {}

  get world(): WorldParts {
    return (this.openWorld ??= this.copies.world());
  }

  /** The world, if this turn has looked at it. */
  get usedWorld() {
    return this.openWorld;
  }

  visit(uid: number): Visit | null {
    const known = this.visits.get(uid);
    if (known) return known;
    const player = this.copies.player(uid);
    if (!player) return null;
    const visit = new Visit(this, player);
    this.visits.set(uid, visit);
    this.catchUp(visit);
    return visit;
  }

  /** Does what has fallen due since the player's last turn. */
  private catchUp(visit: Visit) {
    const { player } = visit;
    regenerate(player, this.now);
    const days = dayOf(this.now) - player.day;
    if (days === 0) return;
    player.day += days;
    player.today = {};
    // A clock that was moved back begins a day as well, but has let none pass.
    for (const feature of this.features) feature.midnight?.(visit, Math.max(days, 0));
    visit.push("zeroTime", "");
  }
}
