/*
 * Mounts rows and dialogs, taps them and checks what reaches the button: its sound, its handler or
 * the `squeeze` that points it out.
 */
import { expect, it, vi } from "vitest";
import { buttonTapped, type Node } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { mount, named, play, tap } from "../../../../test/pieces.ts";
import { TextButton } from "../buttons/TextButton.tsx";
import { Dialog } from "./Dialog.tsx";
import { ItemRow } from "./rows.tsx";

// Null and undefined are separate cases because `toEqual` tells them apart, so a default that
// replaced either would fail here.
it.each([null, undefined])("a row sounds like its button, %s", (sound) => {
  const heard: unknown[] = [];
  buttonTapped.on((button) => heard.push(button.sound));
  // The sound is set in `ref` because `ItemRow` copies it once, while the row is built.
  const action = <TextButton string="a" ref={(button) => (button.sound = sound)} onClick={() => {}} />;
  const row = mount(<ItemRow action={action} onClick={() => {}} />);
  tap(row);
  tap(action);
  expect(heard).toEqual([sound, sound]);
});

it("a tap on a row that has to be paid for only points out its button", () => {
  const pay = vi.fn();
  const button = <TextButton text="ui_shop51" size={[100, 84]} onClick={pay} />;
  tap(mount(<ItemRow action={button} />));
  play(0.1);
  expect([button.squeeze > 1, pay.mock.calls.length]).toEqual([true, 0]);
});

it.each([
  ["its exit", true, [true, false]],
  ["its buttons when it has no exit", false, [undefined, true]],
])("a tap beside a dialog points out %s", (_, hasExit, expected) => {
  const button = <TextButton text="ui_shop51" onClick={() => {}} />;
  const dialog = mount(<Dialog onClose={hasExit ? () => {} : undefined}>{button}</Dialog>);
  const corner = { x: 10, y: 10 };
  touchStart(1, corner);
  touchEnd(1, corner);
  play(0.1);
  // Without `onClose` there is no `BtnClose`, so the missing node passes through as undefined:
  // [undefined, true].
  const isPointedOut = (node?: Node) => node && node.squeeze > 1;
  expect([named(dialog, "BtnClose"), button].map(isPointedOut)).toEqual(expected);
});
