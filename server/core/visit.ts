import type { Pushes } from "#core/net/wire.ts";
import type { Deed } from "./deeds.ts";
import type { Collections, PlayerState } from "./state.ts";
import type { Turn } from "./turn.ts";

/**
 * One player's side of a turn. `player`, `world` and `records` give working copies: changes to them are saved when the
 * turn ends, and dropped when it throws.
 */
export class Visit {
  /** How much `charge` may still take: the price that the request names. */
  price = Number.POSITIVE_INFINITY;

  constructor(
    private turn: Turn,
    readonly player: PlayerState,
    readonly now = turn.now,
  ) {}

  /** The same player at an earlier time. What they own and have done is still today's. */
  asOf(time: number) {
    return new Visit(this.turn, this.player, time);
  }

  get random() {
    return this.turn.random;
  }

  get world() {
    return this.turn.world;
  }

  get features() {
    return this.turn.features;
  }

  /** The players whom this turn has touched so far. */
  get visits(): Turn["visits"] {
    return this.turn.visits;
  }

  /** The pushes that are sent once the turn is saved. */
  get pushes(): Turn["pushes"] {
    return this.turn.pushes;
  }

  /** A collection that all players share; see `Collections`. */
  records<K extends keyof Collections>(name: K) {
    return this.turn.records(name);
  }

  /** The uids of all who have ever signed in, oldest first. */
  playerUids() {
    return this.turn.playerUids();
  }

  /**
   * Another player's or a townsperson's side of the same turn; null when there is nobody of that uid, or their state is
   * damaged: whoever lists their friends goes on without them.
   */
  of(uid: number) {
    return this.turn.find(uid);
  }

  /** Lets the tasks of all features count what the player has just done. */
  did(deed: Deed, count = 1) {
    for (const feature of this.features) feature.deed?.(this, deed, count);
  }

  /** Sends the player a push message once the turn is saved. */
  push<T extends keyof Pushes>(type: T, content: Pushes[T], fromUid = 0) {
    this.turn.pushes.push({ toUid: this.player.uid, fromUid, type, content });
  }
}
