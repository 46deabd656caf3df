/*
 * Opens real views through the shared `UIView` and checks which of them are still shown after a
 * tap or click. Each test waits with `pass` after acting, because opening and closing do not
 * finish within the call. The views are closed after each test, since the same `UIView` serves
 * them all.
 */
import { afterEach, beforeAll, expect, it, vi } from "vitest";
import { Button, faults, stage } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { pass } from "../../../../test/time.ts";
import { LoginData } from "../../state/LoginData.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { BaseView } from "../../view/BaseView.ts";
import { addPrefabFiles } from "../../view/prefabs.ts";
import { UIView } from "../../view/UIView.tsx";
import { Celebration, TextButton } from "../index.ts";

// Registers the loaders of the views' modules, without the tests among them; `showView` can then
// open views that this file does not import.
addPrefabFiles(import.meta.glob<Record<string, unknown>>(["../../**/*.tsx", "!../../**/*.test.tsx"]));
const ui = UIView._ins;

async function open(view: ViewType, data: unknown) {
  ui.showView(view, undefined, { data: data as never });
  await pass();
}

/**
 * Both touches hit the same point, which makes a tap rather than a drag.
 */
async function tap(x: number, y: number) {
  touchStart(1, { x, y });
  touchEnd(1, { x, y });
  await pass(0.5);
}

beforeAll(() => i18n.init("zh"));
afterEach(async () => {
  ui.destroyAllView();
  await pass();
});

it("a shortage tip stays until the player taps outside it", async () => {
  await open(ViewType.TipNotEnoughWood, { y: 100 });
  // This point, off the centre, still counts as inside the tip; the next one, at the height of
  // 100, is outside.
  await tap(stage.centre.x - 200, stage.centre.y + 100);
  expect(ui.isShow(ViewType.TipNotEnoughWood)).toBe(true);
  await tap(stage.centre.x, 100);
  expect(ui.isShow(ViewType.TipNotEnoughWood)).toBe(false);
});

it("a celebration whose button has failed is closed by a tap beside it", async () => {
  const fail = () => {
    throw new Error("a fault of the view");
  };
  class MailView extends BaseView {
    private button = <TextButton text="ui_dice11" onClick={fail} />;
    override render() {
      return <Celebration button={this.button}>{this.button}</Celebration>;
    }
  }
  addPrefabFiles({ "./MailView.tsx": async () => ({ MailView }) });
  // Counts the fault and keeps it from being reported further.
  const report = vi.spyOn(faults, "report").mockReturnValue();
  await open(ViewType.MailView, undefined);
  // The tap misses the button but still runs its `onClick`, hence the one report; the view has to
  // close despite the error.
  await tap(100, 100);
  expect([report.mock.calls.length, ui.isShow(ViewType.MailView)]).toEqual([1, false]);
  report.mockRestore();
});

it("an exchange that the player cannot pay opens the diamond offer and stays open", async () => {
  // One diamond short of the price of 60 below.
  LoginData.diamond = 59;
  const item = { id: 110, num: 10, money: 60, money10Bet: 600, numAdd10Bet: "", iconPath: "", nameIcon: "" };
  await open(ViewType.DiamondChangeView, item);
  const buttons = ui.getView(ViewType.DiamondChangeView)!.findComponents(Button);
  // Clicking the button directly makes its place on the screen irrelevant.
  buttons.find(({ node }) => node.name === "BtnBuy1")!.click();
  await pass();
  expect([ViewType.GetResourceView, ViewType.DiamondChangeView].map((view) => ui.isShow(view))).toEqual([true, true]);
});
