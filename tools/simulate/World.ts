import type { Feature } from "../../server/core/feature.ts";
import { Game } from "../../server/core/game.ts";
import { duties, features, playerParts, worldParts } from "../../server/features.ts";
import { type Entry, entriesOf } from "./Ledger.ts";

/** The server and the clock that all simulated players share. */
export class World {
  readonly game: Game;
  /** The players who have the game open. */
  readonly present = new Set<number>();
  /** By player: the goods that have moved in their latest request. */
  readonly entries = new Map<number, Entry[]>();
  /** While it is set, playing takes no time, so that nothing regenerates. */
  isClockStopped = false;

  constructor(
    public now: number,
    readonly seed: number,
  ) {
    const bookkeeper: Feature = {
      deed: ({ player }, deed, count) => void this.entries.get(player.uid)?.push(...entriesOf(deed, count)),
    };
    this.game = new Game({
      features: [...features, bookkeeper],
      duties,
      player: playerParts,
      world: worldParts,
      seed,
      time: () => this.now,
      present: () => [...this.present],
      send: () => {},
      onFault: (error) => {
        throw error;
      },
    });
  }

  pass(seconds: number) {
    if (this.isClockStopped) return;
    this.now += Math.round(seconds * 1000);
    this.game.pass();
  }
}
