import { expect, it, vi } from "vitest";
import type { MainEntry } from "#core/feature.ts";
import { addFeatures } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, clock, isWaiting, Layout, Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { bareIsland } from "#town/model/bareIsland.ts";
import { setIslandData } from "#town/model/IslandProxy.ts";
import { Entries } from "./Entries.tsx";

class GoalCard extends Component {
  override render = () => <Node name="goal" size={[400, 90]} />;
}
addPrefabFiles({ "GoalCard.tsx": async () => ({ GoalCard }), "MailView.tsx": async () => ({}) });
setIslandData({ ...bareIsland, islandIdx: 2 });

const round = { order: 1, icon: "image/main/menu", text: "ui_set_enter4" };
const entries: MainEntry[] = [
  { name: "newGoalNode", place: "middle", order: 2, item: "GoalCard" },
  { ...round, name: "more", place: "middle", holds: "menu" },
  { ...round, name: "m_mails", place: "menu", view: ViewType.MailView },
];
addFeatures([{ name: "some", entries }]);

async function pass(seconds = 0.5) {
  for (let left = seconds; left > 0; left -= 0.05) {
    do await new Promise((resolve) => setTimeout(resolve));
    while (isWaiting());
    clock.step(50);
  }
}

async function tap(node: Node | null) {
  const place = node!.toWorld();
  touchStart(1, place);
  touchEnd(1, place);
  await pass();
}

it("draws what has a look of its own, and opens the entries behind a button until the next touch", async () => {
  const opened = vi.spyOn(UIView._ins, "showView").mockReturnValue();
  const place = { x: 375, y: 400 };
  const root = stage.root.add(<Layout type="column" {...place} components={[use(Entries, { place: "middle" })]} />);
  await pass();
  expect(root.children.map(({ name, height }) => [name, height])).toEqual([
    ["more", 122],
    ["newGoalNode", 90],
  ]);

  const find = (name: string) => [...root.walk()].find((node) => node.name === name && node.activeInTree) ?? null;
  expect(find("m_mails")).toBeNull();
  await tap(find("more"));
  await tap(find("m_mails"));
  expect(opened.mock.calls.map(([view]) => view)).toEqual([ViewType.MailView]);
  expect(find("m_mails")).toBeNull();
  await tap(find("more"));
  await tap(find("more"));
  expect(find("m_mails")).toBeNull();
});
