import { availableParallelism, totalmem } from "node:os";
import { Tinypool } from "tinypool";
import type * as jobs from "./jobs.ts";

type Jobs = typeof jobs;
type Result<Name extends keyof Jobs> = Awaited<ReturnType<Jobs[Name]>>;

let pool: Tinypool | undefined;
let begun = 0;
let done = 0;
let told = Date.now();

/** They take some seconds to start, so whoever knows that there is much to do calls them early. */
export function startWorkers() {
  // Each takes up to half a gigabyte.
  const size = Math.min(availableParallelism(), Math.ceil(totalmem() / 2 ** 30));
  pool ??= new Tinypool({
    filename: new URL("./jobs.ts", import.meta.url).href,
    // The loader of TypeScript does not reach threads.
    runtime: "child_process",
    serialization: "advanced",
    env: process.env as Record<string, string>,
    minThreads: size,
    maxThreads: size,
  });
  return pool;
}

/** Has a process on another core do a job of `jobs.ts`. */
export async function inWorker<Name extends keyof Jobs>(
  name: Name,
  task: Parameters<Jobs[Name]>[0],
): Promise<Result<Name>> {
  begun++;
  const result: Result<Name> = await startWorkers().run(task, { name });
  done++;
  tell();
  return result;
}

/** Tells how far the jobs are: in a line that renews itself, or now and then where there is no terminal. */
function tell() {
  const { isTTY } = process.stdout;
  if (Date.now() - told < (isTTY ? 100 : 10_000) && done < begun) return;
  told = Date.now();
  const line = `${done} of ${begun} done`;
  // What is printed next overwrites the line.
  if (isTTY) process.stdout.write(done < begun ? `${line}\r` : "\x1b[K");
  else if (done < begun) console.log(line);
}
