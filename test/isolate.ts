import { afterAll, vi } from "vitest";

// One process runs many test files, because starting one and fetching all modules costs more than most journeys do.
// Each file still gets modules of its own, and leaves no globals to the next.
vi.resetModules();

const { fetch } = globalThis;
afterAll(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
  Object.assign(globalThis, { fetch, appShell: undefined, miniGameHost: undefined });
});
