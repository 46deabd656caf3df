import { expect, it, vi } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, instantiate, stage } from "#engine";
import { ShellStandIn } from "../host/standIn/ShellStandIn.ts";
import { connectShell } from "../native/connect.ts";
import { platform } from "../platform.ts";
import { WXExchangeView } from "./WXExchangeView.tsx";

const nobody = { watch() {}, share() {}, answer() {}, allow() {}, leave() {} };

it.each([
  ["Android", [["AppActivity", "copyText"]], []],
  ["iOS", [], ["7"]],
] as const)("copies the player's id on %s by what that shell has", async (system, calls, copied) => {
  await i18n.init("zh");
  Object.assign(Global, { channel: "zr" });
  LoginData.uid = 7;
  const shell = new ShellStandIn(nobody, system);
  connectShell(shell);
  // Set up after connectShell, so calls made while connecting are not counted.
  const call = vi.spyOn(shell, "call");
  const copy = vi.spyOn(platform.api, "setClipboardData").mockReturnValue();
  const { node } = instantiate(WXExchangeView);
  stage.root.add(node);
  const button = [...node.walk()].find(({ name }) => name === "BtnCopy")!;
  button.getComponent(Button)!.onClick!();
  expect(call.mock.calls.map(([type, method]) => [type, method])).toEqual(calls);
  expect(copy.mock.calls.map(([text]) => text)).toEqual(copied);
  node.destroy();
  // platform.api outlives the case, unlike the shell, so its spy has to be removed.
  copy.mockRestore();
});
