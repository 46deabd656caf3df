/** Holds the rules of the house: which folder may import which, and that every text that is named exists. */
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join, normalize } from "node:path";

const features = "town hud board guide pets battle social guild shop games contests daily merge parking".split(" ");
const base = ["engine", "core", "platform"];

/** What a file of one folder may import of another. */
function mayImport(from: string, to: string, file: string): boolean {
  if (from === to || from === "app") return true;
  if (base.includes(to)) return base.indexOf(from) > base.indexOf(to) || !base.includes(from);
  // Features know each other's models, never their views.
  return features.includes(from) && features.includes(to) && file.endsWith(".ts");
}

const faults: string[] = [];
const texts = new Set(
  readdirSync("src/core/texts").flatMap((file) =>
    Object.keys(JSON.parse(readFileSync(join("src/core/texts", file), "utf8"))),
  ),
);

for (const entry of readdirSync("src", { recursive: true, withFileTypes: true })) {
  const path = join(entry.parentPath, entry.name).replaceAll("\\", "/");
  if (!/\.tsx?$/.test(path) || /\.test\.tsx?$/.test(path)) continue;
  const source = readFileSync(path, "utf8");
  const from = path.split("/")[1]!;
  for (const [, name = ""] of source.matchAll(/(?:from|import)\s*\(?\s*"([^"]+)"/g)) {
    if (name === "pixi.js" && from !== "engine") faults.push(`${path} imports pixi.js; only the engine does`);
    const target = name.startsWith("#")
      ? `src/${name.slice(1)}`
      : name.startsWith(".")
        ? normalize(join(dirname(path), name))
        : "";
    const to = target.split("/")[1];
    if (target.startsWith("src/") && to && !mayImport(from, to, target)) faults.push(`${path} must not import ${name}`);
  }
  for (const [, attribute, argument] of source.matchAll(/\b(?:text|title)="(\w+)"|\bi18n\.t\(\s*"([^"]+)"/g)) {
    const key = attribute ?? argument ?? "";
    if (!texts.has(key)) faults.push(`${path} names the text "${key}", which does not exist`);
  }
}

for (const fault of faults) console.error(fault);
if (faults.length) process.exitCode = 1;
