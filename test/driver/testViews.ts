/*
 * Registers the tests for the views of one feature folder: a check that no view lacks a way, then
 * one test per way, all on one shared game. Each test opens and closes its view twice, compares
 * what remains on the stage, and finally looks for texts that go stale while the view stays open.
 * The lists are loaded before any test is registered, so callers must await `testViews`.
 */
import { readdirSync } from "node:fs";
import { basename } from "node:path";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { stage } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";
import { Game } from "../driver.ts";
import { outdatedTexts } from "./leftOpen.ts";
import { brokenTexts } from "./screen.ts";
import { leave, listWays, type Views } from "./ways.ts";

/**
 * Without `eager`, each value is a function that loads the file and returns its `views` export.
 */
const files = import.meta.glob<Views>("../*/**/{views,*.views}.ts", { import: "views" });

const stack = () => stage.root.find("UIView")!;
const nodeCount = () => [...stack().walk()].length;
const cover = () =>
  reachableAt(stage.centre).find(({ node, listener }) => !listener.watch && stack().contains(node))?.node.name;

/** Opens and closes the views of a folder of `src`, by the ways that the folder of that name in `test` lists. */
export async function testViews(feature: string) {
  const own = Object.entries(files).filter(([file]) => file.startsWith(`../${feature}/`));
  const lists = await Promise.all(own.map(([, load]) => load()));
  const ways = lists.flatMap(listWays);

  it(`every view in src/${feature} has a way in test/${feature}/views.ts`, () => {
    const made = readdirSync(`src/${feature}`, { recursive: true, encoding: "utf8" })
      .map((file) => basename(file, ".tsx"))
      .filter((name) => name in ViewType);
    // Only the key counts, so a view whose entry is a text that explains why it cannot be shown
    // passes too.
    expect(made.filter((name) => !lists.some((views) => name in views))).toEqual([]);
  });

  if (!ways.length) return;
  describe("opens, reads well and closes without a trace:", () => {
    const game = new Game();
    beforeAll(() => game.start("1001", "veteran"));
    afterAll(() => game.stop({ compareHoldings: false }));

    it.each(ways.map((way) => [way.title, way] as const))("%s", async (_, way) => {
      const before = cover();
      const left: number[] = [];
      // The first opening may fill pools and caches; the second must leave nothing more.
      for (let round = 0; round < 2; round++) {
        // Leaving in `finally` brings the next way back to the town even after a failure. The soft
        // check does not hide the error that was thrown, and `splice` empties the faults so that
        // none is blamed on a later round.
        try {
          await game.follow(way);
          expect(brokenTexts()).toEqual([]);
        } finally {
          await leave(game, way.view);
          expect.soft(game.faults.splice(0)).toEqual([]);
        }
        left.push(nodeCount());
      }
      // Toasts and flying rewards end by themselves.
      await game.until(
        () => nodeCount() <= left[0]!,
        5,
        `the view stack to shrink from ${left[1]} to ${left[0]} nodes`,
      );
      expect(UIView._ins.isHideAllView(), "all views are closed").toBe(true);
      // A gate that flies home blocks touches for a moment.
      if (cover() !== before) await game.play(0.5);
      // Either nothing in the view stack takes a touch at the centre, or the same node as before
      // the first opening.
      expect([undefined, before]).toContain(cover());

      try {
        expect(await outdatedTexts(game, way), "texts of a view that was left open").toEqual({});
      } finally {
        await leave(game, way.view);
      }
      expect(game.faults.splice(0)).toEqual([]);
    });
  });
}
