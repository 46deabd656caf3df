import { posix } from "node:path";

/** Each may import those before it. Any other folder of `src`, but for the app, is a feature. */
const base = ["engine", "core", "platform"];

/**
 * The layers of the core: each may import those before it. "core" stands for the files directly in it, through which
 * features plug in. Declarations of the wire are types, which all may use.
 */
const layers = ["texts", "tables", "state", "core", "text", "utils", "sound", "net", "data", "view", "kit", "flows"];
const layerOf = (path: string) => layers.indexOf(/^src\/core\/(\w+)\//.exec(path)?.[1] ?? "core");

/** The only files outside `src` that the client may import. */
const shared = ["package.json", "art/islands/format.ts"];

/** A feature's `rules` run on the server too, so they import only what the server may. */
const pureRules = /^src\/\w+\/rules\/(?!.*\.test\.ts$)/;
const forServer = /\/wire\w*\.ts$|^src\/core\/(tables|texts)\/|^src\/\w+\/rules\//;

/** The top folder of a file: "core", "town", "server". */
const folderOf = (path: string) => path.replace(/^src\//, "").split("/")[0]!;

function mayImport(path: string, target: string): boolean {
  const [from, to] = [folderOf(path), folderOf(target)];
  if (!path.startsWith("src/")) return !target.startsWith("src/") || forServer.test(target);
  if (pureRules.test(path)) return forServer.test(target) && target.startsWith("src/");
  if (!target.startsWith("src/")) return shared.includes(target);
  if (from === to && from === "core") return layerOf(target) <= layerOf(path) || /\/wire\w*\.ts$/.test(target);
  if (from === to || from === "app") return true;
  if (base.includes(to)) return !base.includes(from) || base.indexOf(from) > base.indexOf(to);
  // Features know each other's models, never their views.
  return !base.includes(from) && to !== "app" && target.endsWith(".ts");
}

/** Views and rows are loaded by their file's name, so of two files with one name only one could be reached. */
export function findNameClashes(paths: string[]): string[] {
  const classFiles = paths.filter((path) => /\/[A-Z]\w*\.tsx$/.test(path));
  return classFiles.flatMap((path) => {
    const first = classFiles.find((other) => posix.basename(other) === posix.basename(path));
    return first === path ? [] : [`${path} has the same class name as ${first}`];
  });
}

/** The house rules that a file of the client or the server breaks. */
export function findFaults(path: string, source: string): string[] {
  const faults: string[] = [];
  for (const [, name = ""] of source.matchAll(/\b(?:from|import)\s*\(?\s*"([^"]+)"/g)) {
    if (/^(pixi\.js|@pixi)(\/|$)/.test(name) && folderOf(path) !== "engine") {
      faults.push(`${path} imports ${name}; only the engine does`);
    }
    const target = name.startsWith("#") ? `src/${name.slice(1)}` : name.startsWith(".") && posix.join(path, "..", name);
    if (target && !mayImport(path, target)) faults.push(`${path} must not import ${name}`);
  }
  return faults;
}

const found = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(([, name]) => name!);

/** What tasks would wait for in vain: deeds that the server never reports, and videos of buttons that don't exist. */
export function findIdleDeeds(table: string, server: string): string[] {
  const deeds = found(table, /\| ("\w+"|`\w+:)/g);
  const videos = found(server, /\bdeed: "video:(\w+)"/g);
  if (!deeds.length || !videos.length) return ["the house rule for deeds no longer finds any"];
  const reports = found(server, /\.did\((.*)/g).join("\n");
  const buttons = found(server, /\bshare: "(\w+)"/g);
  return [
    ...deeds.filter((deed) => !reports.includes(deed)).map((deed) => `nothing reports the deed ${deed}`),
    ...videos.filter((name) => !buttons.includes(name)).map((name) => `no video button is called ${name}`),
  ];
}
