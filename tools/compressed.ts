import { readdir, readFile, writeFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { Plugin } from "vite";

const brotli = promisify(brotliCompress);
const zip = promisify(gzip);
/** Files below this size travel in one packet anyway. */
const smallest = 1400;

/** Writes a compressed copy beside each text file of the build, for the server to send. */
export function compressed(): Plugin {
  let folder = "";
  return {
    name: "compressed",
    apply: "build",
    configResolved(config) {
      folder = resolve(config.root, config.build.outDir);
    },
    async writeBundle() {
      const names = (await readdir(folder, { recursive: true })).filter((name) =>
        /\.(html|js|css|json|txt)$/.test(name),
      );
      await Promise.all(names.map((name) => compress(join(folder, name))));
    },
  };
}

async function compress(file: string) {
  const data = await readFile(file);
  if (data.length < smallest) return;
  const params = { [constants.BROTLI_PARAM_QUALITY]: 10, [constants.BROTLI_PARAM_SIZE_HINT]: data.length };
  await Promise.all([
    brotli(data, { params }).then((packed) => writeFile(`${file}.br`, packed)),
    zip(data, { level: 9 }).then((packed) => writeFile(`${file}.gz`, packed)),
  ]);
}
