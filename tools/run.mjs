/**
 * Runs the steps of a command on any clone: installs the packages when the lock file has changed, then the steps.
 * Plain JavaScript without packages, since there may be none yet.
 */
import { execSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";

/** `npm run bench -- start` measures only that. */
const parts = process.argv.slice(3).join(" ");

const commands = {
  start: ["npm run art", "npm run sounds", "vite build --logLevel warn", "tsx server/main.ts"],
  dev: ["npm run art", "npm run sounds", "tsx watch --clear-screen=false tools/dev.ts"],
  test: [
    "tsc",
    "biome check --error-on-warnings .",
    "tsx tools/texts.ts --check",
    "tsx tools/house.ts",
    "npm run art",
    "npm run sounds",
    "vite build --logLevel warn",
    "tsx tools/browser.ts",
    "vitest run",
  ],
  bench: ["npm run art", "npm run sounds", "tsx tools/browser.ts", `tsx bench/run.ts ${parts}`],
};

/** What is built here is played with the stand-in server: any number is an account there, and nothing costs money. */
const settings = { VITE_TEST_ACCOUNT: "1001", VITE_TEST_PAYMENT: "true", TEST_PAYMENT: "true" };

const separator = process.platform === "win32" ? ";" : ":";
const steps = commands[process.argv[2]];
const run = (step) =>
  execSync(step, {
    stdio: "inherit",
    env: { ...settings, ...process.env, PATH: `node_modules/.bin${separator}${process.env.PATH}` },
  });

const stamp = "node_modules/.installed";
const lock = createHash("sha256").update(readFileSync("package-lock.json")).digest("hex");
try {
  if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== lock) {
    run("npm ci --no-audit --no-fund");
    writeFileSync(stamp, lock);
  }
  for (const step of steps) run(step);
} catch (error) {
  // The step has told what was wrong.
  process.exitCode = error.status || 1;
}
