import { afterAll, vi } from "vitest";

// One process runs many test files, because starting one and fetching all modules costs more than most journeys do.
// Each file still gets modules of its own, and leaves no globals to the next.
vi.resetModules();

const { fetch } = globalThis;
afterAll(async () => {
  // A view that is still being imported would end up among the next file's modules.
  await vi.dynamicImportSettled();
  vi.unstubAllGlobals();
  Object.assign(globalThis, { fetch, appShell: undefined, miniGameHost: undefined });
});
