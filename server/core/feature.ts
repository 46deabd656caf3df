import type { LoginReply } from "#core/data/wire.ts";
import type { AnyReply, Params, Path, Reply } from "#core/net/wire.ts";
import type { Settlement, Tick } from "./catchUp.ts";
import type { Deed } from "./deeds.ts";
import type { ProfileFields } from "./directory.ts";
import type { Beginnings, PlayerParts, WorldParts } from "./state.ts";
import type { Townsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

/** What a request carries: texts, as the wire does. Nothing in it is to be trusted. */
export type Received<P extends Path> = { [K in keyof Params<P>]?: string };

export type Handlers = { [P in Path]?: (visit: Visit, params: Received<P>) => Reply<P> & AnyReply };

/** Some fields of the login reply; records that several features share are joined from what each gives. */
export type LoginPart = { [K in keyof LoginReply]?: Partial<LoginReply[K]> };

export interface Duty {
  minutes: number;
  /** How often at most it is made up for when the player returns from an absence; never when left out. */
  whileAway?: number;
  /** `at` is when it happened: now, or during the absence. */
  run: (visit: Visit, at: number) => void;
}

/**
 * All that a feature does on the server. It is one constant, `{ … } satisfies Feature`, listed in `features.ts`; what
 * is missing in the login reply or in a new state does not compile there.
 */
export interface Feature {
  /** How its parts of a player's state begin. */
  player?: Partial<Beginnings<PlayerParts>>;
  /** How its parts of the world that all players share begin. */
  world?: Partial<Beginnings<WorldParts>>;
  /** What it adds to the whole state that a login and a re-entry fetch. */
  login?: (visit: Visit) => LoginPart;
  handlers?: Handlers;
  /** For tests and developers: turns its part of a new player into that of one who has the first guide behind them. */
  settled?: (visit: Visit) => void;
  /** Turns a settled player's part into a veteran's: unlocked, introduced, well stocked, and with something to claim. */
  veteran?: (visit: Visit) => void;
  /** Begins a new day, before anything else of that day; `days` have passed since the player's last one. */
  midnight?: (visit: Visit, days: number) => void;
  /** Happens now and then to players who are there, every `minutes` on average. */
  duties?: Record<string, Duty>;
  /** What happens once for every round of a schedule. */
  settlements?: readonly Settlement[];
  /** What happens in the world now and then, whoever is there. */
  ticks?: readonly Tick[];
  /** Brings its part of a townsperson up to their progress. Runs when they are touched, at most once an hour. */
  townsperson?: (visit: Visit, who: Townsperson) => void;
  /** The fields that it adds to the directory of everybody. */
  profile?: Partial<ProfileFields>;
  /** Rewards that act at once instead of lying in the bag. */
  rewards?: Record<string, (visit: Visit, count: number) => void>;
  /** Hears what the player has done anywhere in the game, for tasks that count it. */
  deed?: (visit: Visit, deed: Deed, count: number) => void;
}
