/*
 * Tests the mini-game API through a simulated host, from `platform.api` down to the host's methods
 * and events. Each test opens a host for a channel, which replaces the connection of the test
 * before, and then calls the API or emits a host event. Toasts are collected in a shared list that
 * is emptied before each test, while the permission answer keeps its last value.
 */
import { beforeAll, beforeEach, expect, it, vi } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import * as logs from "#core/net/logs.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { clock, EditBox, Node, stage } from "#engine";
import { MiniGameStandIn } from "../host/standIn/MiniGameStandIn.ts";
import { platform } from "../platform.ts";
import { settings } from "../settings.ts";
import { connectMiniGame } from "./connect.ts";

let isAllowed = true;
const toasts: string[] = [];

/**
 * The channel is set before connecting so that the connection is made for it. The person answers
 * only permission requests, at once and with the current `isAllowed`; the other actions do
 * nothing.
 */
function open(channel: string) {
  Global.channel = channel;
  const allow = (_what: string, done: (isAllowed: boolean) => void) => done(isAllowed);
  const host = new MiniGameStandIn({ allow, watch() {}, share() {}, answer() {}, leave() {} });
  connectMiniGame(host);
  return host;
}

/**
 * A timer runs after the pending promise callbacks, so chained host answers have arrived by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeAll(async () => {
  await i18n.init("zh");
  vi.spyOn(console, "debug").mockReturnValue();
  // The toasts are recorded instead of drawn, so the tests can compare their texts.
  for (const tip of [TipDefeat, TipSuccess]) vi.spyOn(tip, "show").mockImplementation((text) => void toasts.push(text));
});
beforeEach(() => {
  toasts.length = 0;
});

// Each case either opens the program or shows one toast, hence `1 - times`. WX 2.1.9 is just below
// a limit of 2.2.0, whereas "tt" opens programs even at 1.0.0.
it.each([
  ["wx", "2.1.9", 0],
  ["qq", "2.2.0", 1],
  ["tt", "1.0.0", 1],
])("on %s %s opens %s other programs", (channel, SDKVersion, times) => {
  const opened = vi.spyOn(open(channel), "gameToMiniProgram");
  // The API reads the version at each call, so setting it after connecting is enough.
  Global.WxSystemInfo.SDKVersion = SDKVersion;
  platform.api.gameToMiniProgram?.({ appId: "news" });
  expect([opened.mock.calls.length, toasts.length]).toEqual([times, 1 - times]);
});

// A refusal is still posted to the server, as "reject", but shows no toast.
it.each([
  [true, "accept", ["订阅成功"]],
  [false, "reject", []],
])("reports an accepted subscription: %s", async (allowed, tmpStatus, expected) => {
  isAllowed = allowed;
  settings.wxTemplates.dice = "template";
  const wxSubscribe = { dice: 1 };
  // Replaces the server and answers at once with the new subscription counts, which the test then
  // expects in `LoginData`.
  const post = vi.spyOn(HttpServer._ins, "postReq").mockImplementation((_url, _form, success) => {
    success?.({ wxSubscribe } as never);
  });
  open("wx");
  platform.api.requestSubscribeMessage?.("dice");
  await settle();
  // The second argument of the post is the form; the template goes by its name "dice", not by the
  // host's id.
  expect(post.mock.lastCall?.[1]).toEqual({ success: 1, tmpId: "dice", tmpStatus });
  expect([LoginData.wxSubscribe, toasts]).toEqual([wxSubscribe, expected]);
  post.mockRestore();
});

// Both fields are focused in turn, but the host has one keyboard, so its text belongs to the
// second.
it("gives the text of the host's keyboard to the field that was edited last", () => {
  const host = open("tt");
  const fields = [0, 1].map(() => stage.root.add(new Node()).addComponent(EditBox));
  for (const field of fields) {
    // The four typed characters are cut to this length, leaving "镇长".
    field.maxLength = 2;
    field.focus();
  }
  host.events.typed.emit({ value: "镇长大人" });
  expect(fields.map((field) => field.string)).toEqual(["", "镇长"]);
  expect(fields[1]!.isEditing).toBe(false);
});

it("reports at most one error a second", () => {
  const report = vi.spyOn(logs, "errorLogNew").mockReturnValue();
  const host = open("wx");
  platform.api.onError?.();
  // The first error is reported, the second comes exactly 1000 ms later and is still dropped, and
  // the third, at 1001 ms, is reported: two in all.
  for (const pause of [0, 1000, 1]) {
    clock.step(pause);
    host.events.fault.emit({ message: "broken" });
  }
  expect(report).toHaveBeenCalledTimes(2);
});
