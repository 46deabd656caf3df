/**
 * `npm run monkey -- --seed 7 --taps 2000 --as new --failures 0.2 --damage 0.1` runs the monkey's test with these
 * options.
 */
import { spawnSync } from "node:child_process";
import { readOptions } from "../test/monkey/options.ts";

// A later argument overrides an earlier one.
const args = ["--seed", String(Date.now() % 100_000), "--taps", "1000", ...process.argv.slice(2)];
try {
  console.log(readOptions(args));
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
// With more room for short-lived objects, less of a long run is garbage collection.
const youngHeap = "--max-semi-space-size=64";
const { status } = spawnSync(
  process.execPath,
  ["node_modules/vitest/vitest.mjs", "run", "test/monkey/monkey", "--silent", `--execArgv=${youngHeap}`],
  {
    stdio: "inherit",
    env: { ...process.env, MONKEY: JSON.stringify(args) },
  },
);
process.exitCode = status ?? 1;
