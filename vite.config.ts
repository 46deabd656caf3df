import { defineConfig } from "vitest/config";

export default defineConfig({
  publicDir: "assets",
  build: { target: "es2022", chunkSizeWarningLimit: 1000 },
  test: {
    setupFiles: "test/setup.ts",
    include: ["src/**/*.test.{ts,tsx}", "server/**/*.test.ts", "test/**/*.test.{ts,tsx}", "art/**/*.test.ts"],
  },
});
