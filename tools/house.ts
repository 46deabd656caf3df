/** Checks the house rules: which folder may import which, and that class files have unique names. */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { findFaults, findNameClashes } from "./houseRules.ts";

const paths = ["src", "server"]
  .flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }))
  .map((entry) => join(entry.parentPath, entry.name).replaceAll("\\", "/"))
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path));
const faults = [...findNameClashes(paths), ...paths.flatMap((path) => findFaults(path, readFileSync(path, "utf8")))];

for (const fault of faults) console.error(fault);
if (faults.length) process.exitCode = 1;
