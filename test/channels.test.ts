import { afterEach, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, host, stage } from "#engine";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import type { Person } from "#platform/host/standIn/Person.ts";
import { ShellStandIn } from "#platform/host/standIn/ShellStandIn.ts";
import { Game } from "./driver.ts";

/** Agrees to everything. */
const person: Person = {
  // The answers come at once, within the call itself, so no test has to wait for a dialog.
  watch: (done) => done(true),
  share: (_card, back) => back(),
  answer: (_modal, done) => done(true),
  allow: (_what, done) => done(true),
  leave() {},
};

/**
 * The spy only records, and the requests still go out. It is set once for the module, and
 * `mockClear` empties its record between tests without removing it.
 */
const posted = vi.spyOn(HttpServer._ins, "postReq");
let game: Game;
beforeAll(() => {
  vi.spyOn(console, "debug").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
});
afterEach(async () => {
  UIView._ins.destroyAllView();
  // Loops over a copy, so destroying a node cannot disturb the loop. The UIView node is kept
  // because its singleton serves the next test too.
  for (const node of [...stage.root.children]) if (node.name !== "UIView") node.destroy();
  // These entries outlive a game. A `randomUser` left behind, for instance, would make the next
  // test start on a device that already knows its visitor.
  for (const key of ["iosLogined", "twLastLoginWay", "randomUser"]) host.storage.removeItem(key);
  Global.channel = "web";
  posted.mockClear();
  await game.stop();
});

async function start(channel: string, account = "1002") {
  Global.channel = channel;
  // Without this, the 1002 of the test before would still be there, and the check of `uid` would
  // pass even if nobody had signed in.
  LoginData.uid = 0;
  game = new Game();
  await game.start(account);
}

/**
 * The building alone is not enough: the clouds must have gone as well.
 */
const inTown = () => game.until(() => game.find("Island/mainBuild1") && !game.find("Cloud"));

// Each row holds the channel, the system, the buttons to tap in order, and the part of the login
// form that matters. Fields missing from a row are not checked, as with the token of taptap on
// iOS.
it.each([
  ["taptap", "Android", ["BtnLogin"], { user_id: "1002", token: "" }],
  ["taptap", "iOS", ["BtnLogin"], { user_id: "1002" }],
  ["zr", "Android", ["BtnLogin"], { isApp: true, uid: "1002", token: "token", channel: "Android-yx" }],
  ["zr", "iOS", ["BtnLogin"], { uid: "1002", channel: "iOS-yx" }],
  ["zoru_save", "Android", ["BtnLogin"], { uid: "1002", channel: "zoru_save" }],
  ["baidu", "Android", ["BtnFacebook"], { fbToken: "token", fbUserId: "1002", channel: "Android-1" }],
  ["tw", "Android", ["BtnEnter"], { user: "1002", guest: 1, idToken: "", channel: "duz_google" }],
  ["tw", "Android", ["BtnAccount", "AccountChangeView/BtnAccount"], { idToken: "1002", user: "", guest: 0 }],
  ["tw", "iOS", ["BtnAccount", "AccountChangeView/BtnAccount"], { user: "1002", isIos: 1, channel: "duz_ios" }],
  ["pvq", "Android", [], { isApp: true, deviceID: "1002", channel: "pvq" }],
] as const)("leads players of %s on %s to their town", async (channel, system, taps, form) => {
  globalThis.appShell = Object.assign(new ShellStandIn(person, system), { account: "1002" });
  // The visitor whom this device knows.
  host.storage.setItem("randomUser", "1002");
  // This channel has no button to tap. Its login comes from outside, so it is put on the clock
  // before the start, which is awaited.
  if (channel === "pvq") clock.after(300, () => TolvoManageToJs.login("1002"));
  await start(channel);
  for (const button of taps) await game.tap(button);
  await inTown();
  // Looks up the first login request by its path. If none was sent, the lookup gives undefined and
  // the match fails.
  expect(posted.mock.calls.find(([path]) => path === ServerMsg.user_login)?.[1]).toMatchObject(form);
  expect(LoginData.uid).toBe(1002);
  expect(game.faults).toEqual([]);
});

it.each([
  ["wx", []],
  ["tt", []],
  ["qq", ["QQAgreementView/BtnAccept"]],
])("leads players of %s to their town", async (channel, taps) => {
  globalThis.miniGameHost = Object.assign(new MiniGameStandIn(person), { account: "1002" });
  await start(channel);
  for (const button of taps) await game.tap(button);
  await inTown();
  expect(LoginData.uid).toBe(1002);
  expect(game.faults).toEqual([]);
});

it("tells a player who cannot sign in, and lets them try again", async () => {
  // A refused login does not make the start throw. It shows up on the loading screen as a button
  // for another try.
  await start("web", "nobody");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
  expect(game.find("Island")).toBeNull();
  await game.tap("LoadingScene/BtnRetry");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
});
