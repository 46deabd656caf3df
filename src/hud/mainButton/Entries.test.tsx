/*
 * Mounts Entries for one place, with a prefab item and an icon button, and checks what the column
 * shows. The first test covers order, heights, the callback that waits for an item, and a tap; the
 * second hides the item and brings it back. Both share the root and the entries, and the second
 * needs the item that was made during the first.
 */
import { expect, it, vi } from "vitest";
import type { MainEntry } from "#core/feature.ts";
import { addFeatures } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { entryItem, refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { nodeIn } from "#core/view/hands.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Layout, Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { bareIsland } from "#town/model/bareIsland.ts";
import { setIslandData } from "#town/model/IslandProxy.ts";
import { pass } from "../../../test/time.ts";
import { Entries } from "./Entries.tsx";

class GoalCard extends Component {
  override render = () => <Node name="goal" size={[400, 90]} />;
}
// The item comes from a promise, so the tests have to let time pass before it exists.
addPrefabFiles({ "GoalCard.tsx": async () => ({ GoalCard }) });
setIslandData({ ...bareIsland, islandIdx: 2 });

let isRunning = true;
/**
 * The list runs against the order numbers, so the expected result, 1 before 2, can only come from
 * sorting.
 */
const entries: MainEntry[] = [
  { name: "newGoalNode", place: "middle", order: 2, item: "GoalCard", isShown: () => isRunning },
  {
    name: "m_setting",
    place: "middle",
    order: 1,
    icon: "image/main/menu",
    text: "ui_set_enter5",
    view: ViewType.SettingView,
  },
];
addFeatures([{ name: "some", entries }]);

async function tap(node: Node | null) {
  const place = node!.toWorld();
  touchStart(1, place);
  touchEnd(1, place);
  await pass(0.5);
}

const root = stage.root.add(<Layout type="column" x={375} y={400} components={[use(Entries, { place: "middle" })]} />);
/**
 * Each active child of the column wraps one entry: the name is that of the entry's own node, the
 * height that of the wrapper.
 */
const shown = () =>
  root.children.filter(({ active }) => active).map(({ children, height }) => [children[0]!.name, height]);

it("draws buttons and items in order, and passes an item to a waiting callback", async () => {
  const opened = vi.spyOn(UIView._ins, "showView").mockReturnValue();
  const waiting = vi.fn();
  // Registered before the item is made, so the callback really has to wait for it.
  withEntryItem("newGoalNode", waiting);
  await pass(0.5);
  expect(shown()).toEqual([
    ["m_setting", 122],
    ["newGoalNode", 90],
  ]);
  expect(waiting).toHaveBeenCalledExactlyOnceWith(expect.any(GoalCard));
  await tap(nodeIn(root, "m_setting"));
  expect(opened.mock.calls.map(([view]) => view)).toEqual([ViewType.SettingView]);
});

it("frees the room of a gate that hides itself, and shows it again with the next offer", async () => {
  entryItem("newGoalNode")!.node.active = false;
  // Nothing calls for a refresh here: the column has to notice the hidden node by itself within
  // this time.
  await pass(1.1);
  expect(shown()).toHaveLength(1);
  // The loop assigns the shared flag that isShown reads, so one refresh sees the gate closed and
  // the next sees it open, which makes a new offer.
  for (isRunning of [false, true]) refreshEntries();
  expect(shown()).toHaveLength(2);
});
