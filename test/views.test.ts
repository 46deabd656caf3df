/*
 * Opens and closes, one after another, the views that have a prefab and aren't listed as unseen,
 * and checks that they leave no nodes, faults or covering layer behind. One game serves all cases,
 * so whatever a view left would disturb those after it.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { PlainView } from "#core/tables/declared.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { prefabNames } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { stage } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";
import { Game } from "./driver.ts";
import { openers, unseen } from "./openers.ts";

const game = new Game();
beforeAll(async () => {
  await game.start("1001");
  await game.until(() => game.find("MainButton") && !game.find("Cloud"));
  await game.play(2);
});
afterAll(() => game.stop());

const names = Object.keys(ViewType) as (keyof typeof ViewType)[];
const made = new Set(prefabNames().filter((name) => !unseen.includes(name)));

const stack = () => stage.root.find("UIView")!;
const nodes = () => [...stack().walk()].length;
/**
 * Names the topmost node of the view stack that a touch at the centre would reach, or gives
 * undefined if nothing of the stack lies there.
 */
const cover = () => reachableAt(stage.centre).find(({ node }) => stack().contains(node))?.node.name;

it.each(names.filter((name) => made.has(name)))("%s opens, and closes without a trace", async (name) => {
  const view = ViewType[name];
  // Views without an opener of their own are shown plainly, without arguments.
  const open = openers[name] ?? (() => UIView._ins.showView(view as PlainView, LayerType.uiLayer));
  const before = cover();
  const left: number[] = [];
  // What the first opening leaves may serve the next one; the second must leave nothing more.
  for (let round = 0; round < 2; round++) {
    open();
    await game.until(() => UIView._ins.getView(view));
    await game.play(1);
    UIView._ins.destroyView(view);
    await game.until(() => !UIView._ins.getView(view));
    // Also removes other views that the opening may have brought along, before the nodes are
    // counted.
    UIView._ins.destroyAllView();
    await game.play(1);
    left.push(nodes());
  }
  // `splice(0)` empties the list while reading it, so one view's faults don't fail the next view's
  // case as well.
  expect(game.faults.splice(0)).toEqual([]);
  expect(left[1]).toBe(left[0]);
  // Afterwards the centre must be free or covered by the same node as before; a cover that goes
  // away is fine, a new one is not.
  expect([undefined, before]).toContain(cover());
});
