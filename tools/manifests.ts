import { createHash } from "node:crypto";
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join, relative, resolve } from "node:path";
import type { Plugin } from "vite";
import app from "../package.json" with { type: "json" };
import { type Project, readProject } from "../src/platform/update/manifests.ts";

/** Writes the two manifests of a folder's files. */
export function writeManifests(folder: string, version: string, packageUrl: string) {
  const project: Project = { version, packageUrl, assets: {} };
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    // Compressed copies are the web server's business.
    if (!entry.isFile() || /\.(br|gz|manifest)$/.test(entry.name)) continue;
    const file = join(entry.parentPath, entry.name);
    const data = readFileSync(file);
    const md5 = createHash("md5").update(data).digest("hex");
    project.assets[relative(folder, file).replaceAll("\\", "/")] = { md5, size: data.length };
  }
  const text = JSON.stringify(project);
  if (!readProject(text)) throw new Error(`No app would take this update: a file in ${folder} has no plain name.`);
  writeFileSync(join(folder, "project.manifest"), text);
  writeFileSync(join(folder, "version.manifest"), JSON.stringify({ version }));
}

/** A build with an update server is both what the app ships with and what that server hands out. */
export function manifests(): Plugin {
  let folder = "";
  let server = "";
  return {
    name: "manifests",
    apply: "build",
    configResolved(config) {
      folder = resolve(config.root, config.build.outDir);
      server = config.env.VITE_UPDATE_SERVER;
    },
    writeBundle: {
      order: "post",
      sequential: true,
      handler: () => void (server && writeManifests(folder, app.version, server)),
    },
  };
}
