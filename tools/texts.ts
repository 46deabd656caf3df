/**
 * Completes and checks the text tables.
 *
 * An entry is written as "key": "简体" and becomes "key": ["简体", "繁體"]; the drafted second text is then read
 * over by hand. With --check nothing is written, and any fault ends with exit code 1.
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { Converter } from "opencc-js/cn2t";
import { languages } from "../src/core/tables/languages.ts";

const folder = new URL("../src/core/texts/", import.meta.url);
const check = process.argv.includes("--check");
const convert = Converter({ from: "cn", to: "twp" });
const faults: string[] = [];
const owners = new Map<string, string>();

/** Its traditional text names a fixed share instead of a placeholder. */
const fixed = new Set(["ui_shop138"]);

const placeholders = (text: string) => [...new Set(text.match(/\{\w+\}/g))].sort().join();

for (const file of readdirSync(folder).filter((name) => name.endsWith(".json"))) {
  const source = readFileSync(new URL(file, folder), "utf8");
  const table: Record<string, string | string[]> = JSON.parse(source);
  const incomplete: string[] = [];
  const lines = Object.entries(table).map(([key, entry]) => {
    const [zh = "", tc = convert(zh), ...others] = typeof entry === "string" ? [entry] : entry;
    const owner = owners.get(key);
    if (owner) faults.push(`${file}: "${key}" stands in ${owner} too`);
    owners.set(key, file);
    if (tc && !fixed.has(key) && placeholders(zh) !== placeholders(tc))
      faults.push(`${file}: "${key}" has other placeholders in tc`);
    const texts = [zh, tc, ...others];
    if (texts.length < languages.length) incomplete.push(key);
    return `  ${JSON.stringify(key)}: [${texts.map((text) => JSON.stringify(text)).join(", ")}]`;
  });
  // The server would answer with empty texts.
  if (incomplete.length) faults.push(`${file}: ${incomplete.length} texts lack a language, first "${incomplete[0]}"`);
  const formed = `{\n${lines.join(",\n")}\n}\n`;
  if (formed === source) continue;
  if (check) faults.push(`${file}: run "npm run texts"`);
  else writeFileSync(new URL(file, folder), formed);
}

for (const fault of faults) console.error(fault);
console.log(`${owners.size} texts`);
if (faults.length) process.exitCode = 1;
