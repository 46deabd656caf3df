import type { Params, Path, Reply } from "#core/net/wire.ts";
import type { Cheater } from "../../server/cheater.ts";
import { dayOf } from "../../server/core/clock.ts";
import type { Received } from "../../server/core/feature.ts";
import { Random } from "../../server/core/random.ts";
import { Refusal } from "../../server/core/refusal.ts";
import type { PlayerState } from "../../server/core/state.ts";
import { handlers } from "../../server/features.ts";
import { rollWorth } from "../../server/town/income.ts";
import { type Entry, Ledger, stockOf, unexplained } from "./Ledger.ts";
import type { Purchase } from "./paybacks.ts";
import { type Action, seconds } from "./seconds.ts";
import type { World } from "./World.ts";

type Sent<P extends Path> = { [K in keyof Params<P>]?: string | number };

const habits = {
  /** The share of the offered videos that the player watches. */
  videos: 0.25,
  /** Diamonds that are not spent on treats. */
  savings: 150,
};

/** A simulated player. All that they do goes through the server's handlers. */
export class Mayor {
  readonly ledger = new Ledger();
  readonly random: Random;
  /** Under this name the ledger books what is earned and spent now. */
  place = "";
  /** As of the last request that was not refused. */
  player: PlayerState;
  /** Seconds so far. */
  readonly busy = { playing: 0, watching: 0 };
  /** Seconds of play, by place. */
  readonly secondsIn: Record<string, number> = {};
  /** When each feature was first open, and each island. */
  readonly reached = new Map<string, number>();
  /** The most features that were announced in a row. */
  mostAnnounced = 0;
  /** For each action that was tried: whether it has ever worked. */
  readonly hasWorked = new Map<Path, boolean>();
  /** What was bought for a higher income. */
  readonly purchases: Purchase[] = [];
  /** The yuan that the player is still willing to pay. */
  money = 0;
  /** Sees each request before the server does. */
  cheater?: Cheater;
  private doneToday = new Set<string>();
  private lastArrival = 0;

  /** `budget` is in yuan a day. */
  constructor(
    readonly world: World,
    readonly uid: number,
    private readonly budget = 0,
  ) {
    this.random = new Random(world.seed + uid);
    world.game.admit(uid);
    this.player = world.game.visit(uid, ({ player }) => player);
  }

  // --- Time ---

  get now() {
    return this.world.now;
  }

  /** `shareCode` is that of the link by which the player comes. */
  arrive(time: number, shareCode = "") {
    if (dayOf(time) !== dayOf(this.lastArrival)) {
      this.doneToday.clear();
      this.money += this.budget;
    }
    this.lastArrival = time;
    this.world.now = Math.max(this.now, time);
    this.world.present.add(this.uid);
    this.place = "time";
    this.look("/basic/login", { shareCode });
  }

  leave() {
    this.world.present.delete(this.uid);
    this.world.game.pass();
  }

  /** Lets time pass that counts as nothing to do. */
  wait(duration: number) {
    this.world.pass(duration);
  }

  spend(action: Action, times = 1) {
    this.busy[action === "video" ? "watching" : "playing"] += seconds[action] * times;
    if (action !== "video") this.secondsIn[this.place] = (this.secondsIn[this.place] ?? 0) + seconds[action] * times;
    this.wait(seconds[action] * times);
  }

  // --- Requests ---

  /** Sends a request that takes no time and must not be refused. */
  look<P extends Path>(path: P, params: Sent<P> = {}): Reply<P> {
    const received = Object.fromEntries(Object.entries(params).map(([key, value]) => [key, String(value)]));
    this.cheater?.attack(this.world.game, this.uid, path, received);
    const entries: Entry[] = [];
    const { reply, player, before } = this.world.game.visit(this.uid, (visit) => {
      const before = stockOf(visit.player);
      this.world.entries.set(this.uid, entries);
      return { reply: handlers[path]!(visit, received as Received<P>), player: visit.player, before };
    });
    this.world.entries.delete(this.uid);
    const roll = rollWorth(player.town);
    this.ledger.book("time", unexplained(stockOf(this.player), before), roll);
    this.ledger.book(this.place, [...entries, ...unexplained(before, stockOf(player), entries)], roll);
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

  canSpare(diamonds: number) {
    return this.has("diamond") >= diamonds + habits.savings;
  }

  /** Whether to spend diamonds on it: once a day at most, and only what can be spared. */
  treats(what: string, price: number) {
    return this.canSpare(price) && this.onceToday(what);
  }

  reach(what: string) {
    if (!this.reached.has(what)) this.reached.set(what, this.now);
  }
}
