/*
 * Tests the tools that check imports between folders, class file names and the deeds that tasks
 * count. The tools get short made-up paths and sources as text, and the tests compare the faults
 * they return.
 */
import { expect, it } from "vitest";
import { findFaults, findIdleDeeds, findNameClashes } from "../tools/houseRules.ts";

// The verdict depends on both ends of the import: src/board may use the town's model but not its
// SheetView, which src/app may use, and the server may use the town's wire.ts but not its model.
it.each([
  ["src/engine/a.ts", "#core/feature.ts", false],
  ["src/core/view/a.ts", "../../town/wire.ts", false],
  ["src/core/a.ts", "#platform/settings.ts", false],
  ["src/platform/a.ts", "#core/kit/Dialog.tsx", true],
  ["src/core/view/a.ts", "../kit/index.ts", false],
  ["src/core/net/a.ts", "../state/LoginData.ts", true],
  ["src/core/state/a.ts", "../data/wire.ts", true],
  ["src/board/a.ts", "#town/model/IslandProxy.ts", true],
  ["src/board/a.ts", "#town/builds/SheetView.tsx", false],
  ["src/board/a.ts", "../app/features.ts", false],
  ["src/board/a.ts", "../../server/shop/tables/shop.ts", false],
  ["src/board/a.ts", "pixi.js/events", false],
  ["src/engine/a.ts", "pixi.js", true],
  ["src/fishing/a.ts", "#town/model/IslandProxy.ts", true],
  ["src/app/a.ts", "#town/builds/SheetView.tsx", true],
  ["server/a.ts", "#town/wire.ts", true],
  ["server/a.ts", "#town/model/IslandProxy.ts", false],
])("%s may import %s: %s", (path, name, isAllowed) => {
  // Static and dynamic imports must be judged alike, and a forbidden one gives exactly one fault.
  for (const source of [`import { a } from "${name}";`, `await import("${name}");`]) {
    expect(findFaults(path, source)).toHaveLength(isAllowed ? 0 : 1);
  }
});

it("finds two class files of one name", () => {
  // Both rows.tsx files share a name too, but only the capitalised RankItem files count as a
  // clash.
  const paths = ["src/pets/RankItem.tsx", "src/pets/rows.tsx", "src/guild/rows.tsx", "src/guild/race/RankItem.tsx"];
  expect(findNameClashes(paths)).toEqual([
    "src/guild/race/RankItem.tsx has the same class name as src/pets/RankItem.tsx",
  ]);
});

it("finds deeds and videos that tasks would count in vain", () => {
  const table = `
    | "roll"
    | "park"
    | \`gain:\${string}\`
    | \`spend:\${string}\`;`;
  // "roll" and the gain deeds are reported by did, whereas "park" is only counted by a task.
  // BoxShare has a button, SeatShare has none.
  const server = `
    visit.did("roll", dice);
    visit.did(\`gain:\${kind}\`);
    const tasks = [{ deed: "park" }, { deed: "video:BoxShare" }, { deed: "video:SeatShare" }];
    const button = { share: "BoxShare" };`;
  expect(findIdleDeeds(table, server)).toEqual([
    'nothing reports the deed "park"',
    "nothing reports the deed `spend:",
    "no video button is called SeatShare",
  ]);
});
