import { defineConfig } from "vitest/config";
import { chunks } from "./tools/chunks.ts";
import { compressed } from "./tools/compressed.ts";
import { featureFiles } from "./tools/featureFiles.ts";
import { manifests } from "./tools/manifests.ts";
import { pagePictures } from "./tools/pagePictures.ts";
import { preloads } from "./tools/preloads.ts";
import { checkedSettings } from "./tools/settings.ts";
import { textTables } from "./tools/textTables.ts";

export default defineConfig({
  publicDir: "assets",
  plugins: [checkedSettings(), textTables(), featureFiles(), pagePictures(), preloads(), compressed(), manifests()],
  // The renderer's own loader for sheets of pictures is never used.
  resolve: { alias: [{ find: /^\.\/spritesheet\/init\.mjs$/, replacement: "data:text/javascript," }] },
  build: {
    target: "es2022",
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      // The renderer's own events, page elements and filters: the engine tells it never to load them.
      external: /\/(browserAll|webworkerAll)\.mjs$/,
      output: { codeSplitting: { groups: chunks } },
    },
  },
  test: {
    silent: "passed-only",
    // Machines differ and are busy: only a test that hangs runs into this.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    isolate: false,
    // A flow that nobody waits for may end early; see `Ended`.
    onUnhandledError: (error) => !("isExpected" in error),
    setupFiles: ["test/isolate.ts"],
    projects: [
      { extends: true, test: { name: "server", include: ["{server,art,tools}/**/*.test.ts"] } },
      {
        extends: true,
        test: {
          name: "client",
          include: ["{src,test}/**/*.test.{ts,tsx}"],
          setupFiles: ["test/setup.ts"],
          // The renderer is imported as one file, not as hundreds.
          deps: { optimizer: { ssr: { enabled: true, include: ["pixi.js"] } } },
        },
      },
    ],
  },
});
