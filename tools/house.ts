/** Checks the house rules: who may import what, that class files have unique names, and that all deeds are reported. */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { findFaults, findIdleDeeds, findNameClashes } from "./houseRules.ts";

const paths = ["src", "server"]
  .flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }))
  .map((entry) => join(entry.parentPath, entry.name).replaceAll("\\", "/"))
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path));
const sources = new Map(paths.map((path) => [path, readFileSync(path, "utf8")]));
const server = paths.filter((path) => path.startsWith("server/")).map((path) => sources.get(path));
const faults = [
  ...findNameClashes(paths),
  ...[...sources].flatMap(([path, source]) => findFaults(path, source)),
  ...findIdleDeeds(sources.get("server/core/deeds.ts")!, server.join("\n")),
];

for (const fault of faults) console.error(fault);
if (faults.length) process.exitCode = 1;
