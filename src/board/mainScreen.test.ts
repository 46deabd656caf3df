/*
 * Checks the greeting that takes up an unfinished board event: it declines when nothing is
 * pending, and otherwise lasts as long as the roll it has resumed.
 */
import { expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { pass } from "../../test/time.ts";
import { diceRoll } from "./diceRoll.ts";
import { greetings } from "./mainScreen.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";

const [pending] = greetings!;

it("resumes an unfinished board event, and continues the chain afterwards", async () => {
  // No step is pending yet, so the answer is a plain false and the board stays closed.
  expect(pending!.show()).toBe(false);

  vi.spyOn(ViewManager._ins, "viewToDice").mockImplementation(async (done) => {
    diceRoll.enterBoard();
    done?.();
  });
  // The scratch card closes at once.
  vi.spyOn(UIView._ins, "showView").mockImplementation((_name, _layer, options) => options?.closeCall?.());
  let finish = () => {};
  // Acts as a further link of the chain: it holds the roll after the event, so the promise must
  // stay open until `finish` is called.
  EventCenter.onEvent(EventConst.EndRoleEventFunc, () => (finish = diceRoll.hold()), {});
  QipanInfoData.stepStatus = "lottery";
  const over = vi.fn();
  (pending!.show() as Promise<void>).then(over);
  await pass(0.1);
  expect(over).not.toHaveBeenCalled();
  finish();
  await pass(0.1);
  expect(over).toHaveBeenCalledOnce();
});
