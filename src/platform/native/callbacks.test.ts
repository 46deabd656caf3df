import { beforeEach, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { clock, host } from "#engine";
import { connect } from "../connect.ts";
import type { AppShell } from "../host/AppShell.ts";
import { ShellStandIn } from "../host/standIn/ShellStandIn.ts";
import { connectShell } from "./connect.ts";
import { JsToNative } from "./JsToNative.ts";

const nobody = { watch() {}, share() {}, answer() {}, allow() {}, leave() {} };
const told = vi.fn();
const hear = (event: EventConst) => EventCenter.onEvent(event, told, told);

beforeEach(() => {
  // The listeners are shared by all tests; without this, one registered earlier would still call
  // `told`.
  EventCenter.events.clear();
  told.mockClear();
  Global.channel = "taptap";
  connectShell(new ShellStandIn(nobody));
});

it("lets only native shells call into the page", async () => {
  // `beforeEach` has already installed the object, so it has to go before its absence can be
  // tested.
  Reflect.deleteProperty(globalThis, "NativeToJs");
  Global.channel = "web";
  await connect();
  expect("NativeToJs" in globalThis).toBe(false);
  Global.channel = "taptap";
  globalThis.appShell = new ShellStandIn(nobody);
  await connect();
  expect("NativeToJs" in globalThis).toBe(true);
});

// Each row holds a shell's call, the event it has to cause and the payload that listeners get.
it.each<[string, () => void, EventConst, unknown]>([
  ["the main shell", () => NativeToJs.loginSucess("7===t"), EventConst.onLoginSuccess, "7===t"],
  [
    "an account of another maker",
    () => NativeToJs.tapLoginSuccess('{"openId":"o","unionid":"u"}'),
    EventConst.thirdLoginSuccess,
    { openId: "o", unionid: "u" },
  ],
  [
    "the operator on iOS",
    () => NativeToJs.iosAppLoginSuccess("7", "t", "o", "u", "s"),
    EventConst.thirdLoginSuccess,
    { uid: "7", token: "t", wxData: { openid: "o", unionid: "u", sign: "s" } },
  ],
  ["the overseas shell", () => GoogleToJs.loginSuccess("t"), EventConst.TwLoginSuccess, { idToken: "t" }],
  [
    "the overseas shell on iOS",
    () => GoogleToJs.twIOSLoginSuccess("a", "t"),
    EventConst.TwLoginSuccess,
    { idToken: "t", user: "a" },
  ],
])("reports the sign-in by %s", (_name, call, event, account) => {
  hear(event);
  call();
  // Gives callbacks that wait up to 100 ms the time to report; those in the first three rows
  // dispatch at once.
  clock.step(100);
  expect(told.mock.calls).toEqual([[account]]);
});

it("recognises a guest again, whatever id the shell gives", () => {
  hear(EventConst.TwLoginSuccess);
  // The id stored earlier has to win over the one that the shell passes.
  host.storage.setItem("randomUser", "first");
  GoogleToJs.twIOSVisitorLogin("second");
  clock.step(100);
  expect(told).toHaveBeenCalledWith({ guest: 1, user: "first" });
});

it("keeps a device's id until somebody signs in with it", () => {
  TolvoManageToJs.loginSucess("device");
  // Nobody listens yet, so `login` keeps trying again after 100 ms.
  clock.step(5000);
  hear(EventConst.thirdLoginSuccess);
  clock.step(100);
  // A further step shows that the retries end with the delivery: the list below allows a single
  // call.
  clock.step(100);
  expect(told.mock.calls).toEqual([["device"]]);
});

it("delivers a purchase and the device's token once the town is open", () => {
  const twIosDispatch = vi.fn();
  // Keeps the request from the server and records its route and body.
  const post = vi.spyOn(HttpServer._ins, "postReq").mockReturnValue();
  Object.assign(services, { purchases: { twIosDispatch } });
  Global.MainSceneOpen = false;
  GoogleToJs.twIOSPaySuccess("order", "receipt");
  GoogleToJs.twIOSDeviceToken("device");
  clock.step(1000);
  expect([twIosDispatch.mock.calls, post.mock.calls]).toEqual([[], []]);
  Global.MainSceneOpen = true;
  // The first step reaches the next check in `whenTownIsOpen`, which repeats after 1000 ms. The
  // second covers the 100 ms that it still waits once the town is open.
  clock.step(1000);
  clock.step(100);
  expect(twIosDispatch.mock.calls).toEqual([["order", "receipt"]]);
  expect(post.mock.calls).toEqual([["/player/set-device-token", { deviceToken: "device" }]]);
});

// No video is requested here, so the reported amount must leave the global as it was.
it("ignores the revenue of an advert that was not requested", () => {
  Global.admob_ad_revenue = "";
  GoogleToJs.videoSuccess("0.5");
  expect(Global.admob_ad_revenue).toBe("");
});

// "tc" takes a language with "zh" and a country with "tw" in lower case, so "TW" leaves "zh". On
// iOS the answer is "zh" without asking the shell, whatever the device's language.
it.each<[AppShell["system"], language: string, country: string, code: string]>([
  ["Android", "zh", "tw", "tc"],
  ["Android", "zh", "TW", "zh"],
  ["Android", "pt", "br", "pt"],
  ["iOS", "pt", "br", "zh"],
])("on %s, %s in %s is %s", (system, language, country, code) => {
  const shell = new ShellStandIn(nobody, system);
  // Every method other than `getLanguage` gets the country as its answer.
  vi.spyOn(shell, "call").mockImplementation((_class, method) => (method === "getLanguage" ? language : country));
  connectShell(shell);
  expect(JsToNative._ins.getLanguage()).toBe(code);
});
