/**
 * Runs the steps of a command on any clone: installs the packages when the lock file has changed, then the steps.
 * Plain JavaScript without packages, since there may be none yet.
 */
import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import { once } from "node:events";
import { existsSync, readFileSync, writeFileSync } from "node:fs";

/** `npm run bench -- start` measures only that. */
const parts = process.argv.slice(3).join(" ");

const commands = {
  start: ["tsx art/build.ts", "vite build --logLevel warn", "tsx server/main.ts"],
  dev: ["tsx art/build.ts", "tsx watch --clear-screen=false tools/dev.ts"],
  test: [
    "tsc",
    "biome check --error-on-warnings .",
    "tsx tools/texts.ts --check",
    "tsx tools/house.ts",
    "tsx art/build.ts --check",
    "vite build --logLevel warn",
    "tsx tools/browser.ts",
    "vitest run",
  ],
  bench: ["tsx art/build.ts", "tsx tools/browser.ts", `tsx bench/run.ts ${parts}`],
};

/** What is built here is played with the stand-in server: any number is an account there, and nothing costs money. */
const settings = { VITE_TEST_ACCOUNT: "1001", VITE_TEST_PAYMENT: "true", TEST_PAYMENT: "true" };

const isWindows = process.platform === "win32";
const separator = isWindows ? ";" : ":";
const steps = commands[process.argv[2]];
const env = { ...settings, ...process.env, PATH: `node_modules/.bin${separator}${process.env.PATH}` };

let running;
const run = async (step) => {
  // Without `exec` a signal would end the shell alone.
  running = spawn(isWindows ? step : `exec ${step}`, { shell: true, stdio: "inherit", env });
  const [status] = await once(running, "exit");
  if (status !== 0) throw Object.assign(new Error(step), { status });
};

// The server ends with this process, and saves its state. Ctrl+C reaches it by itself, and npm ends without a word.
for (const signal of ["SIGTERM", "SIGHUP"]) process.on(signal, () => running?.kill());
process.on("SIGINT", () => {});
const parent = process.ppid;
setInterval(() => process.ppid === parent || running?.kill(), 1000).unref();

const stamp = "node_modules/.installed";
const lock = createHash("sha256").update(readFileSync("package-lock.json")).digest("hex");
try {
  if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== lock) {
    await run("npm ci --no-audit --no-fund");
    writeFileSync(stamp, lock);
  }
  for (const step of steps) await run(step);
} catch (error) {
  // The step has told what was wrong.
  process.exitCode = error.status || 1;
}
