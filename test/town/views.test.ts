import { afterAll, vi } from "vitest";
import { testViews } from "../driver/testViews.ts";

// After a raid the building button leads to the repairs first.
vi.mock("../../server/town/tables/trouble.ts", async (original) => {
  const real = await original<typeof import("../../server/town/tables/trouble.ts")>();
  return { ...real, mischief: { ...real.mischief, perDay: 0 } };
});
afterAll(() => vi.doUnmock("../../server/town/tables/trouble.ts"));

await testViews("town");
