import type { Path } from "#core/net/wire.ts";
import { carryOut } from "./carryOut.ts";
import type { Game } from "./core/game.ts";
import { Refusal } from "./core/refusal.ts";
import type { Visit } from "./core/visit.ts";

export type Bag = Record<string, number>;
export type Params = Record<string, string>;

/** Values that no honest client sends for a number or an id. */
export const hostile = [
  "-1",
  "-100",
  "0.5",
  "1e3",
  "9007199254740991",
  "",
  "x",
  "__proto__",
  "constructor",
  "[]",
  "{}",
  "null",
  "[-1]",
  "1,1",
];

/** A request that pays this often in a row without costing anything has no limit. */
export const repeats = 150;

/** Where the test payment is switched on, it pays for nothing on purpose. */
export const skipped: Path[] = ["/pay/pay-on-test"];

export const gains = (before: Bag, after: Bag) => Object.keys(after).filter((key) => after[key]! > (before[key] ?? 0));

export const isFreeGain = (before: Bag, after: Bag) => gains(before, after).length > 0 && !gains(after, before).length;

export const isSpoilt = (bag: Bag) => Object.values(bag).some((count) => !Number.isSafeInteger(count) || count < 0);

/** Thrown to undo a turn that went well. */
const undo = new Error("undo");

/** Runs a turn and undoes it, the use of random numbers too. Returns null after a refusal. */
function tryOut<T>(game: Game, uid: number, act: (visit: Visit) => T): T | null {
  let result: T | null = null;
  try {
    game.visit(uid, (visit) => {
      const dice = { ...visit.random };
      try {
        result = act(visit);
      } finally {
        Object.assign(visit.random, dice);
      }
      throw undo;
    });
  } catch (error) {
    if (error !== undo && !(error instanceof Refusal)) throw error;
  }
  return result;
}

/** The request with one parameter missing, hostile, or naming the sender; and with the first id of a list repeated. */
const variantsOf = (params: Params, uid: number): Params[] =>
  Object.entries(params).flatMap(([name, honest]) => {
    const { [name]: _, ...rest } = params;
    const values = [...hostile, String(uid), `${honest}`.replace(/^(\[?)(\d+)([,_])\d+/, "$1$2$3$2")];
    return [rest, ...values.filter((value) => value !== honest).map((value) => ({ ...rest, [name]: value }))];
  });

/** Attacks requests that are about to succeed, in turns that are undone: the game goes on as if nothing had happened. */
export class Cheater {
  /** What went wrong, with the parameters that did it. */
  readonly findings: string[] = [];
  /** The endpoints that were attacked. */
  readonly reached = new Set<Path>();
  private attacked = new Set<string>();

  /** Attacks each endpoint once for each set of parameter names. Returns the new findings. */
  attack(game: Game, uid: number, path: Path, params: Params): string[] {
    const form = `${path} ${Object.keys(params)}`;
    if (this.attacked.has(form) || skipped.includes(path)) return [];
    const found: string[] = [];
    const report = (what: string, sent: Params) => found.push(`${path} ${what}: ${JSON.stringify(sent)}`);

    /** Returns the bag after the request; null when it was refused. */
    function send(sent: Params, act = (visit: Visit) => void carryOut(visit, path, sent)): Bag | null {
      try {
        const bag = tryOut(game, uid, (visit) => {
          act(visit);
          return visit.player.bag;
        });
        if (bag && isSpoilt(bag)) report("spoils the bag", sent);
        return bag;
      } catch (error) {
        report(`throws ${(error as Error).message}`, sent);
        return null;
      }
    }

    const honest = send(params);
    if (!honest) return [];
    this.attacked.add(form);
    this.reached.add(path);

    const before = send({}, () => {})!;
    for (const variant of variantsOf(params, uid)) {
      const bag = send(variant);
      if (bag && isFreeGain(honest, bag) && isFreeGain(before, bag))
        report("pays more than when asked honestly", variant);
    }
    send(params, (visit) => {
      for (let count = 0; count < repeats; count++) {
        const before = { ...visit.player.bag };
        carryOut(visit, path, params);
        if (!isFreeGain(before, visit.player.bag)) return;
      }
      report("pays without a limit", params);
    });
    this.findings.push(...found);
    return found;
  }
}
