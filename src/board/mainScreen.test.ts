import { setImmediate } from "node:timers/promises";
import { expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Node, stage } from "#engine";
import { diceRoll } from "./diceRoll.ts";
import { greetings } from "./mainScreen.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";

const [pending] = greetings!;

class Board extends Component {}

it("resumes an unfinished board event, and continues the chain afterwards", async () => {
  const next = vi.fn();
  expect(pending!.show(next)).toBe(false);

  vi.spyOn(ViewManager._ins, "viewToDice").mockImplementation((done) => {
    diceRoll.enterBoard(stage.root.add(new Node("board")).addComponent(Board));
    done?.();
  });
  // The scratch card closes at once.
  vi.spyOn(UIView._ins, "showView").mockImplementation((_name, _layer, options) => options?.closeCall?.());
  let finish = () => {};
  const play = () => diceRoll.waitUntil(new Promise<void>((over) => (finish = over)));
  EventCenter.onEvent(EventConst.EndRoleEventFunc, play, {});
  QipanInfoData.stepStatus = "lottery";
  expect(pending!.show(next)).toBe(true);
  await setImmediate();
  expect(next).not.toHaveBeenCalled();
  finish();
  await setImmediate();
  expect(next).toHaveBeenCalledOnce();
});
