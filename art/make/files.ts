import { createHash, randomUUID } from "node:crypto";
import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { folders } from "../settings.ts";

export const hashOf = (...parts: (string | Uint8Array)[]) => {
  const hash = createHash("sha256");
  for (const part of parts) hash.update(part).update("\0");
  return hash.digest("hex").slice(0, 16);
};

/** Another build may read or write the same file, so a file appears only once it is complete. */
export async function writeWhole(file: string, data: string | Uint8Array): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  const unfinished = join(folders.cache, "unfinished", randomUUID());
  await mkdir(dirname(unfinished), { recursive: true });
  await writeFile(unfinished, data);
  await rename(unfinished, file);
}

/**
 * A file cache: makes and stores the content when it is missing. The name must cover everything that the content
 * depends on.
 */
export async function kept(file: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
  try {
    return await readFile(file);
  } catch {
    const data = await make();
    await writeWhole(file, data);
    return data;
  }
}

/** Like kept(), for a file whose content is not needed now. */
export async function ensure(file: string, make: () => Promise<Uint8Array>): Promise<void> {
  const now = new Date();
  await utimes(file, now, now).catch(async () => writeWhole(file, await make()));
}

/** Removes files that no longer ship, except recent ones: another build may just have written them. */
export async function sweep(folder: string, wanted: Set<string>, youngest = 10 * 60_000): Promise<void> {
  for (const name of await readdir(folder)) {
    const file = join(folder, name);
    if (wanted.has(name) || Date.now() - (await stat(file)).mtimeMs < youngest) continue;
    await rm(file, { force: true });
  }
}

export async function versionOf(module: string): Promise<string> {
  const { version } = JSON.parse(await readFile(join(folders.modules, module, "package.json"), "utf8"));
  return `${module}@${version}`;
}
