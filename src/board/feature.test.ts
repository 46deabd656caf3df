/*
 * Checks that the board's first greeting declines while no event is pending, and that with one
 * pending its promise settles only after the follow-up work has ended. Opening the board and
 * showing views are mocked, while the roll logic itself runs on a bare node.
 */
import { setImmediate } from "node:timers/promises";
import { expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Node, stage } from "#engine";
import { board } from "./feature.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";
import { diceRoll } from "./model/DiceRoll.ts";

const [pending] = board.greetings!;

class Board extends Component {}

it("resumes an unfinished board event, and continues the chain afterwards", async () => {
  expect(pending!.show()).toBe(false);

  vi.spyOn(ViewManager._ins, "viewToDice").mockImplementation(async () =>
    diceRoll.enterBoard(stage.root.add(new Node("board")).addComponent(Board)),
  );
  // The scratch card closes at once.
  vi.spyOn(UIView._ins, "showView").mockImplementation((_name, _layer, options) => options?.closeCall?.());
  // The promise's resolver replaces this when play runs, so the test decides when the follow-up
  // ends.
  let finish = () => {};
  const play = () => diceRoll.waitUntil(new Promise<void>((over) => (finish = over)));
  EventCenter.onEvent(EventConst.EndRoleEventFunc, play, {});
  QipanInfoData.stepStatus = "lottery";
  const over = vi.fn();
  (pending!.show() as Promise<void>).then(over);
  // Lets the queued promise callbacks run first; without this the next check would pass before the
  // chain had got anywhere.
  await setImmediate();
  expect(over).not.toHaveBeenCalled();
  finish();
  await setImmediate();
  expect(over).toHaveBeenCalledOnce();
});
