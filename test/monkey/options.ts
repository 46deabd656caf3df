/*
 * Turns command line words into checked numbers and a player kind, or throws a message that names
 * the faulty option. Every option is a string with a default, so an empty list yields a complete
 * set.
 */
import { parseArgs } from "node:util";
import { isPlayerKind, playerKinds } from "../../server/core/playerKinds.ts";

/** Reads the arguments of `npm run monkey`. The defaults are the short run of `npm test`. */
export function readOptions(args: string[]) {
  // The const keeps "string" as a literal type, which parseArgs needs to infer the type of each
  // value.
  const option = (value: string) => ({ type: "string", default: value }) as const;
  const options = {
    seed: option("1"),
    taps: option("150"),
    as: option("veteran"),
    failures: option("0.1"),
    damage: option("0"),
  };
  const { values } = parseArgs({ args, options });
  const [seed, taps] = [Number(values.seed), Number(values.taps)];
  const [failures, damage] = [Number(values.failures), Number(values.damage)];
  if (!isPlayerKind(values.as)) throw new Error(`--as is one of: ${playerKinds.join(", ")}.`);
  // NaN fails every comparison, so the negated form turns away "--taps abc" too, which taps < 1
  // would let through.
  if (!Number.isInteger(seed) || !(taps >= 1)) throw new Error("--seed and --taps are whole numbers.");
  if (![failures, damage].every(isShare)) throw new Error("--failures and --damage are shares from 0 to 1.");
  return { seed, taps, player: values.as, failures, damage };
}

export type Options = ReturnType<typeof readOptions>;

/**
 * NaN is no share either. Being a const below its use is fine, as readOptions runs after the
 * module has loaded.
 */
const isShare = (value: number) => value >= 0 && value <= 1;
