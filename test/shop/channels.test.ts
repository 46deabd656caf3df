import { afterAll, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import { returned } from "#core/data/intake.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { UIView } from "#core/view/UIView.tsx";
import { host } from "#engine";
import { front } from "#platform/front.ts";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import type { Person } from "#platform/host/standIn/Person.ts";
import { ShellStandIn } from "#platform/host/standIn/ShellStandIn.ts";
import type { PayPlan } from "#platform/host/standIn/StandInStore.ts";
import { QQAPI } from "#platform/miniGame/QQAPI.ts";
import { TTAPI } from "#platform/miniGame/TTAPI.ts";
import { WXAPI } from "#platform/miniGame/WXAPI.ts";
import { connectShell } from "#platform/native/connect.ts";
import { JsToNative } from "#platform/native/JsToNative.ts";
import { platform } from "#platform/platform.ts";
import { settings } from "#platform/settings.ts";
import { Manager } from "#shop/pay/PayManager.ts";
import { Game } from "../driver.ts";

/** In seconds: how long the same order is not placed again. */
const checkoutWait = 3;
/**
 * Read at the moment the person is asked, so a test can change it after the host has been built.
 */
let agrees = true;
const person: Person = { answer: (_modal, done) => done(agrees), watch() {}, share() {}, allow() {}, leave() {} };
const game = new Game();
const dice = { product: "purchase2001", count: 60 };

beforeAll(async () => {
  vi.spyOn(console, "debug").mockReturnValue();
  await game.start("1001", "veteran", ({ player }) => (player.bag.energy = 500));
  // With this off, payments go through the channel's store; the "web" case further down turns it
  // on for its own taps.
  settings.testPayment = false;
});
afterAll(() => game.stop());
// Every test buys the same product, so the wait started by the previous test has to run out first.
beforeEach(() => game.play(checkoutWait));

/** Puts the running game on a channel, and returns that channel's store. */
function moveTo(channel: string, system: "Android" | "iOS") {
  Global.channel = channel;
  Object.assign(Global.WxSystemInfo, { system, SDKVersion: "3.0.0" });
  // A purchase kept in storage by an earlier test must not turn up in the new store.
  host.storage.removeItem("standInPurchase");
  // Channels other than wx, qq and tt find nothing here and fall through to the native shell.
  const Api = { wx: WXAPI, qq: QQAPI, tt: TTAPI }[channel];
  if (Api) {
    const miniGame = new MiniGameStandIn(person);
    // When the mini game comes to the front it fetches the state again, which can bring in goods
    // it was not told about.
    miniGame.onShow(() => DataProxy.rereadState());
    platform.api = new Api(miniGame);
    return miniGame.store;
  }
  const shell = new ShellStandIn(person, system);
  connectShell(shell);
  return shell.store;
}

describe.each([
  ["wx", "Android"],
  ["wx", "iOS"],
  ["qq", "Android"],
  ["tt", "Android"],
  ["tt", "iOS"],
  ["zr", "Android"],
  ["zr", "iOS"],
  ["pvq", "Android"],
  ["taptap", "Android"],
  ["tw", "Android"],
  ["tw", "iOS"],
  ["baidu", "Android"],
] as const)("%s on %s", (channel, system) => {
  it("opens one checkout for two taps", async () => {
    moveTo(channel, system);
    // This answer never calls done, so the checkout stays open while the second tap arrives.
    const waiting = vi.fn<Person["answer"]>();
    const checkout = vi.spyOn(person, "answer").mockImplementation(waiting);
    for (let taps = 0; taps < 2; taps++) {
      Manager.pay(dice.product, { style: "none" });
      // Two taps take one second in all, well inside the three seconds of checkoutWait.
      await game.play(0.5);
    }
    if (channel === "tt" && system === "iOS") await game.tapTwice("ComAlert/BtnConfirm");
    expect(waiting).toHaveBeenCalledTimes(1);
    // The second argument of answer is the done callback; false cancels the checkout.
    waiting.mock.calls[0]![1](false);
    // These hosts tell at once that the player has cancelled, who may then have another thought.
    if (["wx", "qq", "tt"].includes(channel) && system === "Android") {
      await game.play(0.1);
      Manager.pay(dice.product, { style: "none" });
      await game.play(0.5);
      expect(waiting).toHaveBeenCalledTimes(2);
      waiting.mock.calls[1]![1](false);
    }
    checkout.mockRestore();
    // The loading cover can outlast the cancelled checkout, so it is waited out before the next
    // test taps anything.
    if (game.find("PaidLoading")) await game.until(() => !game.find("PaidLoading"), 31);
  });

  it.each<[string, boolean, PayPlan, number]>([
    ["paid", true, "works", 1],
    ["cancelled", false, "works", 0],
    ["failed", true, "fails", 0],
    ["paid without the game being told", true, "silent", 1],
  ])("%s", async (_name, answer, plan, deliveries) => {
    // The plan belongs to the store just made, so it must be set after moveTo and before paying.
    moveTo(channel, system).plan = plan;
    agrees = answer;
    const before = LoginData.energy;
    const onReply = vi.fn();
    Manager.pay(dice.product, { onReply, style: "none" });
    if (channel === "tt" && system === "iOS") await game.tap("ComAlert/BtnConfirm");
    // On iOS, wx and tt get 4.5 seconds to settle the purchase; the others get one.
    await game.play(system === "iOS" && ["wx", "tt"].includes(channel) ? 4.5 : 1);
    if (plan === "silent") {
      // The store has charged but said nothing, so no energy has come yet. It arrives only after
      // the game asks again below.
      expect(LoginData.energy).toBe(before);
      if (game.find("PaidLoading")) await game.until(() => !game.find("PaidLoading"), 31);
      if (channel === "baidu") JsToNative._ins.queryHistory();
      DataProxy.rereadState();
      await game.play(1);
    }
    // A delivered purchase gives [1, 60] and a cancelled or failed one [0, 0], so onReply has to
    // run exactly as often as goods arrive.
    expect([onReply.mock.calls.length, LoginData.energy - before]).toEqual([deliveries, deliveries * dice.count]);
    expect(game.find("PaidLoading")).toBeNull();
  });
});

it("charges once on baidu although the player buys again before the first purchase has arrived", async () => {
  const store = moveTo("baidu", "Android");
  agrees = true;
  const before = LoginData.energy;
  const charged = game.sent("/pay/stand-in-paid").length;
  // The first purchase is charged but not reported. The second tap must fetch that one instead of
  // paying again, which makes one more charge and 60 energy, not 120.
  for (const plan of ["silent", "works"] as const) {
    store.plan = plan;
    Manager.pay(dice.product, { style: "none" });
    await game.play(checkoutWait);
  }
  expect(game.sent("/pay/stand-in-paid")).toHaveLength(charged + 1);
  expect(LoginData.energy).toBe(before + dice.count);
});

it("delivers a purchase on baidu although the connection was away when the store reported it", async () => {
  moveTo("baidu", "Android");
  agrees = true;
  const before = LoginData.energy;
  // Only the next create-order request fails, so the goods can come solely through a later
  // attempt.
  game.failNext("/paid/create-order", "unsent");
  Manager.pay(dice.product, { style: "none" });
  await game.until(() => LoginData.energy > before, 60);
  expect([LoginData.energy - before, Global.isPaying]).toEqual([dice.count, false]);
});

it("greets nobody who returns from the store after the goods have come", async () => {
  moveTo("baidu", "Android");
  agrees = true;
  const greet = vi.fn();
  returned.on(greet);
  onTestFinished(() => returned.off(greet));
  const before = LoginData.energy;
  Manager.pay(dice.product, { style: "none" });
  // The player leaves in the same moment as paying, so the goods arrive while the game is away.
  front.left.emit();
  await game.until(() => LoginData.energy > before);
  await game.play(4);
  front.returned.emit();
  // Waiting for the return to be fully handled gives a greeting its chance to appear before its
  // absence is checked.
  await game.until(() => Global.isOfflineEnd);
  expect(greet).not.toHaveBeenCalled();
});

it.each([
  ["wx", false],
  ["baidu", false],
  ["web", true],
])(
  "charges once on %s although the player taps again while the order waits behind another request",
  async (channel, isTest) => {
    moveTo(channel, "Android");
    settings.testPayment = isTest;
    agrees = true;
    const before = LoginData.energy;
    const payments = () => game.sent(isTest ? "/pay/pay-on-test" : "/pay/stand-in-paid").length;
    const charged = payments();
    // This request goes out first and keeps the order waiting; both taps then follow with no game
    // time between them.
    HttpServer._ins.getReq(ServerMsg.show_speed, {});
    for (let taps = 0; taps < 2; taps++) Manager.pay(dice.product, { style: "none" });
    await game.play(2);
    // Put back before the check, so that a failing expectation cannot leave test payment on for
    // later tests.
    settings.testPayment = false;
    expect([payments() - charged, LoginData.energy - before]).toEqual([1, dice.count]);
  },
);

it.each(["unsent", "lost"] as const)("delivers once although the request was %s", async (failure) => {
  moveTo("wx", "Android");
  agrees = true;
  const before = LoginData.energy;
  game.failNext("/pay-on-midas/dispatch", failure);
  Manager.pay(dice.product, { style: "none" });
  await game.until(() => LoginData.energy > before, 30);
  // Six more seconds give a repeated request time to deliver a second time, which the exact sum
  // below would show.
  await game.play(6);
  expect(LoginData.energy).toBe(before + dice.count);
  UIView._ins.destroyAllView();
});
