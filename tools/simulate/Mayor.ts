import type { Params, Path, Reply } from "#core/net/wire.ts";
import type { Cheater } from "../../server/cheater.ts";
import type { Feature, Received } from "../../server/core/feature.ts";
import { Game } from "../../server/core/game.ts";
import { Random } from "../../server/core/random.ts";
import { Refusal } from "../../server/core/refusal.ts";
import type { PlayerState } from "../../server/core/state.ts";
import { duties, features, handlers, playerParts, worldParts } from "../../server/features.ts";
import { rollWorth } from "../../server/town/values.ts";
import { type Entry, entriesOf, Ledger, stockOf, unexplained } from "./Ledger.ts";
import { type Action, seconds } from "./seconds.ts";

type Sent<P extends Path> = { [K in keyof Params<P>]?: string | number };

const uid = 1001;

const habits = {
  /** The share of the offered videos that the player watches. */
  videos: 0.25,
  /** Diamonds that are not spent on treats. */
  savings: 150,
};

/** A simulated player who pays no money. All that they do goes through the server's handlers. */
export class Mayor {
  readonly ledger = new Ledger();
  readonly random: Random;
  /** Under this name the ledger books what is earned and spent now. */
  place = "";
  /** As of the last request that was not refused. */
  player: PlayerState;
  /** Seconds so far. */
  readonly busy = { playing: 0, watching: 0 };
  /** When each feature was first open, and each island. */
  readonly reached = new Map<string, number>();
  /** For each action that was tried: whether it has ever worked. */
  readonly hasWorked = new Map<Path, boolean>();
  private game: Game;
  private isPresent = false;
  private entries: Entry[] = [];
  private doneToday = new Set<string>();

  constructor(
    public now: number,
    seed: number,
    /** Sees each request before the server does. */
    private cheater?: Cheater,
  ) {
    const bookkeeper: Feature = {
      deed: ({ player }, deed, count) => {
        if (player.uid === uid) this.entries.push(...entriesOf(deed, count));
      },
    };
    this.random = new Random(seed);
    this.game = new Game({
      ...{ features: [...features, bookkeeper], duties, player: playerParts, world: worldParts, seed },
      time: () => this.now,
      present: () => (this.isPresent ? [uid] : []),
      send: () => {},
      onFault: (error) => {
        throw error;
      },
    });
    this.game.admit(uid);
    this.player = this.game.visit(uid, ({ player }) => player);
  }

  // --- Time ---

  arrive(time: number) {
    if (new Date(time).getDate() !== new Date(this.now).getDate()) this.doneToday.clear();
    this.now = Math.max(this.now, time);
    this.isPresent = true;
    this.look("/basic/login");
  }

  leave() {
    this.isPresent = false;
    this.game.pass();
  }

  /** Lets time pass that counts as nothing to do. */
  wait(duration: number) {
    this.now += Math.round(duration * 1000);
    this.game.pass();
  }

  spend(action: Action, times = 1) {
    this.busy[action === "video" ? "watching" : "playing"] += seconds[action] * times;
    this.wait(seconds[action] * times);
  }

  // --- Requests ---

  /** Sends a request that takes no time and must not be refused. */
  look<P extends Path>(path: P, params: Sent<P> = {}): Reply<P> {
    const received = Object.fromEntries(Object.entries(params).map(([key, value]) => [key, String(value)]));
    this.cheater?.attack(this.game, uid, path, received);
    const { reply, player, before } = this.game.visit(uid, (visit) => {
      const before = stockOf(visit.player);
      this.entries = [];
      return { reply: handlers[path]!(visit, received as Received<P>), player: visit.player, before };
    });
    const roll = rollWorth(player.town);
    this.ledger.book("time", unexplained(stockOf(this.player), before), roll);
    this.ledger.book(this.place, [...this.entries, ...unexplained(before, stockOf(player), this.entries)], roll);
    this.player = player;
    return reply;
  }

  /** Does something that takes time. Returns null when the server refuses. */
  tries<P extends Path>(action: Action, path: P, params: Sent<P> = {}): Reply<P> | null {
    try {
      const reply = this.look(path, params);
      this.hasWorked.set(path, true);
      this.spend(action);
      return reply;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      if (!this.hasWorked.has(path)) this.hasWorked.set(path, false);
      return null;
    }
  }

  /** Does it until the server refuses. */
  repeats<P extends Path>(action: Action, path: P, params: Sent<P> = {}) {
    for (let times = 0; this.tries(action, path, params); times++) {
      if (times > 200) throw new Error(`${path} is never refused`);
    }
  }

  /** Watches a video for it, now and then. */
  watches<P extends Path>(path: P, params: Sent<P> = {}): Reply<P> | null {
    return this.random.chance(habits.videos) ? this.tries("video", path, { ...params, rewardType: 1 }) : null;
  }

  // --- Decisions ---

  has(key: string) {
    return this.player.bag[key] ?? 0;
  }

  isOpen(system: string) {
    return this.player.unlocks.opened.includes(system);
  }

  /** True at the first call of a day. */
  onceToday(what: string) {
    return !this.doneToday.has(what) && Boolean(this.doneToday.add(what));
  }

  /** Whether to spend diamonds on it: once a day at most, and only what can be spared. */
  treats(what: string, price: number) {
    return this.has("diamond") >= price + habits.savings && this.onceToday(what);
  }

  reach(what: string) {
    if (!this.reached.has(what)) this.reached.set(what, this.now);
  }
}
