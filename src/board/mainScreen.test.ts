import { expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { diceRoll } from "./diceRoll.ts";
import { greetings } from "./mainScreen.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";

const [pending] = greetings!;

it("resumes an unfinished board event, and continues the chain afterwards", () => {
  const next = vi.fn();
  expect(pending!.show(next)).toBe(false);

  vi.spyOn(ViewManager._ins, "viewToDice").mockImplementation((done) => {
    diceRoll.enterBoard();
    done?.();
  });
  // The scratch card closes at once.
  vi.spyOn(UIView._ins, "showView").mockImplementation((_name, _layer, options) => options?.closeCall?.());
  let finish = () => {};
  EventCenter.onEvent(EventConst.EndRoleEventFunc, () => (finish = diceRoll.hold()), {});
  QipanInfoData.stepStatus = "lottery";
  expect(pending!.show(next)).toBe(true);
  clock.step(100);
  expect(next).not.toHaveBeenCalled();
  finish();
  clock.step(100);
  expect(next).toHaveBeenCalledOnce();
});
