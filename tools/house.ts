/** Holds the rules of the house: which folder may import which, and that every text that is named exists. */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { findFaults } from "./houseRules.ts";

const texts = new Set(
  readdirSync("src/core/texts").flatMap((file) =>
    Object.keys(JSON.parse(readFileSync(join("src/core/texts", file), "utf8"))),
  ),
);

const faults = ["src", "server"]
  .flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }))
  .map((entry) => join(entry.parentPath, entry.name).replaceAll("\\", "/"))
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) => findFaults(path, readFileSync(path, "utf8"), texts));

for (const fault of faults) console.error(fault);
if (faults.length) process.exitCode = 1;
