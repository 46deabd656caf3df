/*
 * Bundles a script with Vite, keeps the result in memory and answers requests for it on localhost.
 * The root path gives a bare HTML page, which asks for the bundle; paths that are not handled here
 * go to serveFile with the assets folder. The build is finished before the server listens, and the
 * caller closes the server when done.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { resolve } from "node:path";
import { build, type Plugin, type Rolldown } from "vite";
import { serveFile } from "../../server/web/files.ts";
import { textTables } from "../textTables.ts";

const html = '<!doctype html><body style="margin:0"><script type="module" src="/page.js"></script>';

/** The `views.ts` files import server code for steps that the page never runs. */
function withoutServer(): Plugin {
  // Module ids have forward slashes on Windows too. The final slash keeps out folders whose names
  // merely begin with "server".
  const folder = `${resolve("server").replaceAll("\\", "/")}/`;
  // A server module becomes an empty one. Imports by name from it would fail the build, were it
  // not for shimMissingExports below, which makes them undefined.
  return { name: "without-server", enforce: "pre", load: (id) => (id.startsWith(folder) ? "export {};" : null) };
}

/** Bundles a page's script in memory, unminified, and serves it with the art on a free port. */
export async function serveSite(input: string) {
  const { output } = (await build({
    configFile: false,
    logLevel: "error",
    publicDir: false,
    define: { "import.meta.env.VITE_TEST_PAYMENT": '"true"' },
    plugins: [withoutServer(), textTables()],
    build: {
      write: false,
      minify: false,
      target: "es2022",
      modulePreload: false,
      reportCompressedSize: false,
      rolldownOptions: {
        input,
        shimMissingExports: true,
        external: /\/(browserAll|webworkerAll)\.mjs$/,
        output: { entryFileNames: "page.js", codeSplitting: false },
      },
    },
  })) as Rolldown.RolldownOutput;
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url ?? "/", "http://localhost");
    if (pathname === "/") response.setHeader("content-type", "text/html; charset=utf-8").end(html);
    else if (pathname === "/page.js") response.setHeader("content-type", "text/javascript").end(output[0].code);
    else if (pathname === "/favicon.ico") response.end();
    else serveFile("assets", request, pathname, response);
  });
  // The port is chosen by the system and can be read only once the server listens.
  await new Promise<void>((listening) => server.listen(0, "localhost", listening));
  return { address: `http://localhost:${(server.address() as AddressInfo).port}`, close: () => server.close() };
}
