import { defineConfig } from "vitest/config";
import { textTables } from "./tools/textTables.ts";

export default defineConfig({
  publicDir: "assets",
  plugins: [textTables()],
  build: { target: "es2022", chunkSizeWarningLimit: 1000 },
  test: {
    setupFiles: "test/setup.ts",
    include: ["src/**/*.test.{ts,tsx}", "server/**/*.test.ts", "test/**/*.test.{ts,tsx}", "art/**/*.test.ts"],
  },
});
