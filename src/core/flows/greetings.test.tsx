import { expect, it, vi } from "vitest";
import { faults, Node, stage } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { pass } from "../../../test/time.ts";
import { flightGroup } from "../kit/flights/flightGroup.tsx";
import { addFeatures } from "../plugins.ts";
import { ViewType } from "../tables/ViewType.ts";
import { BaseView } from "../view/BaseView.ts";
import { addPrefabFiles } from "../view/prefabs.ts";
import { UIView } from "../view/UIView.tsx";
import { greet, greetWith } from "./greetings.ts";

class Panel extends BaseView {
  override render = () => <Node />;
}
class OfflineView extends Panel {}
class SettingView extends Panel {}
class ComHelp extends Panel {}
addPrefabFiles({
  "OfflineView.tsx": async () => ({ OfflineView }),
  "SettingView.tsx": async () => ({ SettingView }),
  "ComHelp.tsx": async () => ({ ComHelp }),
  "SatisfactionView.tsx": () => Promise.reject(new Error("the connection broke")),
});

const ui = UIView._ins;
const views = [ViewType.OfflineView, ViewType.SettingView, ViewType.ComHelp];
const open = () => views.filter((view) => ui.isShow(view)).map((view) => view.split("/")[1]);

// Order 1 throws, 2 has no file among those added and 3 fails to load, so `OfflineView` with order
// 4 is the first to appear, although it is listed after `SettingView`.
addFeatures([
  {
    name: "some",
    greetings: [
      { order: 5, show: () => greetWith(ViewType.SettingView) },
      { order: 4, onReturn: true, show: () => greetWith(ViewType.OfflineView) },
    ],
  },
  {
    name: "faulty",
    greetings: [
      {
        order: 1,
        show() {
          throw new Error("a faulty feature");
        },
      },
      { order: 2, show: () => greetWith(ViewType.InviteView) },
      { order: 3, show: () => greetWith(ViewType.SatisfactionView) },
    ],
  },
]);

it("shows pop-ups one after another, skips those that fail, and waits for a free screen", async () => {
  const report = vi.spyOn(faults, "report").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
  greet();
  await pass();
  expect(report).toHaveBeenCalledTimes(2);
  expect(open()).toEqual(["OfflineView"]);

  // Opened over the greeting, so that closing the greeting alone does not free the screen for
  // `SettingView`.
  ui.showView(ViewType.ComHelp, undefined, { data: [] });
  await pass();
  ui.destroyView(ViewType.OfflineView);
  await pass();
  expect(open()).toEqual(["ComHelp"]);
  // Takes over as the obstacle before `ComHelp` goes, so the screen is at no time free in between.
  const reward = flightGroup("Pieces");
  ui.destroyView(ViewType.ComHelp);
  await pass();
  expect(open()).toEqual([]);
  reward.destroy();
  touchStart(1, stage.centre);
  await pass();
  expect(open()).toEqual([]);
  touchEnd(1, stage.centre);
  await pass();
  expect(open()).toEqual(["SettingView"]);

  // The player leaves the game and comes back meanwhile.
  greet(true);
  // The first `greet` is still waiting for `SettingView` to close. This call only adds
  // `OfflineView` to its queue, and the same loop shows it next.
  await pass();
  ui.destroyView(ViewType.SettingView);
  await pass();
  expect(open()).toEqual(["OfflineView"]);
  ui.destroyView(ViewType.OfflineView);
  await pass();
  expect(open()).toEqual([]);
});
