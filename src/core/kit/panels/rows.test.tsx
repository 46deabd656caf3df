import { expect, it } from "vitest";
import { buttonTapped } from "#engine";
import { mount, tap } from "../../../../test/pieces.ts";
import { TextButton } from "../buttons/TextButton.tsx";
import { ItemRow } from "./rows.tsx";

it.each([null, undefined])("a row sounds like its button, %s", (sound) => {
  const heard: unknown[] = [];
  buttonTapped.on((button) => heard.push(button.sound));
  const action = <TextButton string="a" ref={(button) => (button.sound = sound)} onClick={() => {}} />;
  const row = mount(<ItemRow action={action} onClick={() => {}} />);
  tap(row);
  tap(action);
  expect(heard).toEqual([sound, sound]);
});
