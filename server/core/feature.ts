import type { Flag, LoginReply } from "#core/data/wire.ts";
import type { AnyReply, Params, Path, Reply } from "#core/net/wire.ts";
import type { Settlement, Tick } from "./catchUp.ts";
import type { Deed } from "./deeds.ts";
import type { ProfileFields } from "./directory.ts";
import type { Leftovers } from "./leftovers.ts";
import type { Places } from "./places.ts";
import type { Beginnings, PlayerParts, WorldParts } from "./state.ts";
import type { Townsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

/** A request's parameters, as untrusted strings; see `params.ts`. */
export type Received<P extends Path> = { [K in keyof Params<P>]?: string };

/** The endpoints that need no sign-in of their own. The web server answers them itself. */
export type OpenPath = "/get-config" | "/basic/log-no-auth" | "/basic/send-ahead";

export type Handlers = { [P in Path]?: (visit: Visit, params: Received<P>) => Reply<P> & AnyReply };

/** A feature's fields of the login reply; objects that several features give are merged. */
export type LoginPart = { [K in keyof LoginReply]?: Partial<LoginReply[K]> };

export interface Duty {
  minutes: number;
  /** How many missed runs are caught up when the player returns; none by default. */
  whileAway?: number;
  /** `at` is when it happened: now, or during the absence. */
  run: (visit: Visit, at: number) => void;
}

/**
 * All that a feature does on the server: one constant, `{ … } satisfies Feature`, listed in `features.ts`. A field
 * missing from the login reply or from the initial state is a compile error there.
 */
export interface Feature {
  /** The initial values of its parts of a player's state. */
  player?: Partial<Beginnings<PlayerParts>>;
  /** The initial values of its parts of the shared world. */
  world?: Partial<Beginnings<WorldParts>>;
  /** Its fields of the login and re-entry replies. */
  login?: (visit: Visit) => LoginPart;
  /** Called when a sign-in's reply has reached the client: notes what it has told. A re-entry's reply tells nobody. */
  greeted?: (visit: Visit) => void;
  /** Its entries of the login reply's `loginDot`, by index. */
  loginDots?: (visit: Visit) => Record<number, Flag>;
  handlers?: Handlers;
  /** For tests and developers: turns its part of a new player into that of one who has the first guide behind them. */
  settled?: (visit: Visit) => void;
  /** Turns a settled player's part into a veteran's: unlocked, introduced, well stocked, and with something to claim. */
  veteran?: (visit: Visit) => void;
  /** Called first on each new day; `days` have passed since the player's last one. */
  midnight?: (visit: Visit, days: number) => void;
  /** Called when the player's push channel opens: makes up for pushes that were lost while it was down. */
  connected?: (visit: Visit) => void;
  /** Called before the player's account is deleted: removes what other players and the world hold of them. */
  deleting?: (visit: Visit) => void;
  /** Jobs that run at random times for connected players, every `minutes` on average. */
  duties?: Record<string, Duty>;
  /** Jobs that run once for every round of a schedule. */
  settlements?: readonly Settlement[];
  /** What a player has earned there and must still tap for, so that no end takes it. */
  leftovers?: readonly Leftovers[];
  /** World jobs that run at intervals, even if nobody is online. */
  ticks?: readonly Tick[];
  /** Brings its part of a townsperson up to their progress. Runs when they are loaded, at most once an hour. */
  townsperson?: (visit: Visit, who: Townsperson) => void;
  /** The fields that it adds to the directory's profiles. */
  profile?: Partial<ProfileFields>;
  /** Rewards that take effect at once instead of going into the bag. */
  rewards?: Record<string, (visit: Visit, count: number) => void>;
  /** Called for every player action reported with `visit.did`, so that tasks can count it. */
  deed?: (visit: Visit, deed: Deed, count: number) => void;
  /** Where the player does what its handlers report, for the buttons of tasks. */
  places?: Places;
}
