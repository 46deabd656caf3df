import { defineConfig } from "vitest/config";
import { compressed } from "./tools/compressed.ts";
import { featureFiles } from "./tools/featureFiles.ts";
import { textTables } from "./tools/textTables.ts";

/** Files of the build: the renderer, all that the game starts with, and one for the rest of each feature. */
const groups = [
  { name: "pixi", test: /node_modules[\\/]pixi\.js/, tags: ["$initial" as const], priority: 2 },
  { name: "game", tags: ["$initial" as const], priority: 1 },
  { name: (file: string) => /(?:[\\/]src[\\/]|^\0views:)(\w+)/.exec(file)?.[1] ?? null },
];

export default defineConfig({
  publicDir: "assets",
  plugins: [textTables(), featureFiles(), compressed()],
  build: {
    target: "es2022",
    chunkSizeWarningLimit: 1000,
    rolldownOptions: { output: { codeSplitting: { groups } } },
  },
  test: {
    setupFiles: "test/setup.ts",
    include: ["src/**/*.test.{ts,tsx}", "server/**/*.test.ts", "test/**/*.test.{ts,tsx}", "art/**/*.test.ts"],
  },
});
