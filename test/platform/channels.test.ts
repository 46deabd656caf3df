/*
 * Starts the headless game on many channels, with a simulated app shell or mini-game host around
 * it, and checks where each start ends: in the town, at a sign-in button, at the real-name form or
 * at the notice of a newer app. start() sets the channel and makes a new game; startApp() installs
 * the update server and the shell before that and launches the shell afterwards. Channel, storage,
 * settings and start configuration are shared by the whole process, so they are put back after
 * each test. A test that starts twice has to call quit() in between.
 */
import { afterEach, beforeAll, expect, it, vi } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, EditBox, host, stage } from "#engine";
import { typeText } from "#engine/host/headless.ts";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import type { Person } from "#platform/host/standIn/Person.ts";
import { ShellStandIn } from "#platform/host/standIn/ShellStandIn.ts";
import { StandInFiles } from "#platform/host/standIn/StandInFiles.ts";
import { packaged, type UpdatePlan, updateServer } from "#platform/host/standIn/updateServer.ts";
import { settings } from "#platform/settings.ts";
import { startConfig } from "../../server/platform/tables/startConfig.ts";
import { Game } from "../driver.ts";

/** Agrees to everything. */
const person: Person = {
  // The answers come within the same call, so no test has to wait for the person. leave() is a
  // mock because its calls are how the tests notice that the app wants to close.
  watch: (done) => done(true),
  share: (_card, back) => back(),
  answer: (_modal, done) => done(true),
  allow: (_what, done) => done(true),
  leave: vi.fn(),
};

/**
 * The spy replaces nothing: requests still reach the server, and the recorded calls show which
 * form was sent.
 */
const posted = vi.spyOn(HttpServer._ins, "postReq");
let game: Game;
beforeAll(() => {
  vi.spyOn(console, "debug").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
});
afterEach(async () => {
  // These keys outlive a game. Left behind, they could change the next start, as a remembered iOS
  // sign-in does by skipping the buttons.
  for (const key of ["iosLogined", "twLastLoginWay", "randomUser", "standInFiles"]) host.storage.removeItem(key);
  Object.assign(Global, { channel: "web", isAudit: false, version: packaged.version });
  settings.realName = false;
  // The imported object itself is shared with the server's code, so it is emptied key by key
  // instead of being replaced.
  for (const key of Object.keys(startConfig)) Reflect.deleteProperty(startConfig, key);
  vi.mocked(person.leave).mockClear();
  posted.mockClear();
  await quit();
});

async function quit() {
  UIView._ins.destroyAllView();
  UIView._ins.destroyView(ViewType.MainButton);
  // The children are copied first, since destroying a node while walking the live list could skip
  // its neighbour. The UIView node stays because the next game uses the same UIView instance.
  for (const node of [...stage.root.children]) if (node.name !== "UIView") node.destroy();
  await game.stop();
}

async function start(channel: string, account = "1002") {
  Global.channel = channel;
  // Without this reset, a later check for 1002 could pass on the number that an earlier sign-in
  // left.
  LoginData.uid = 0;
  game = new Game();
  await game.start(account);
}

/**
 * The shell has to be in place before the game starts, and is launched only when the game is
 * there. The returned shell lets a test change the account or its answers while the game runs.
 */
async function startApp(channel: string, system: "Android" | "iOS" = "Android", update: UpdatePlan = "same") {
  settings.updateServer = updateServer;
  const shell = Object.assign(new ShellStandIn(person, system, new StandInFiles(update)), { account: "1002" });
  globalThis.appShell = shell;
  await start(channel);
  return shell.launch();
}

// Each row names the channel, the system, the buttons in the order of tapping, and the part of the
// login form that matters; toMatchObject ignores other fields. With no buttons, the channel signs
// in by itself. On tw for Android, for example, BtnEnter sends the remembered visitor as `user`
// with guest 1, while the way through BtnAccount sends the account as `idToken` with guest 0.
it.each([
  ["taptap", "Android", ["BtnLogin"], { user_id: "1002", token: "" }],
  ["taptap", "iOS", ["BtnLogin"], { user_id: "1002" }],
  ["zr", "Android", ["BtnLogin"], { isApp: true, uid: "1002", token: "token", channel: "Android-yx" }],
  ["zr", "iOS", ["BtnLogin"], { uid: "1002", channel: "iOS-yx" }],
  ["zoru_save", "Android", ["BtnLogin"], { uid: "1002", channel: "zoru_save" }],
  ["baidu", "Android", ["BtnFacebook"], { fbToken: "1002", fbUserId: "1002", channel: "Android-1" }],
  ["tw", "Android", ["BtnEnter"], { user: "1002", guest: 1, idToken: "", channel: "duz_google" }],
  ["tw", "Android", ["BtnAccount", "AccountChangeView/BtnAccount"], { idToken: "1002", user: "", guest: 0 }],
  ["tw", "iOS", ["BtnAccount", "AccountChangeView/BtnAccount"], { user: "1002", isIos: 1, channel: "duz_ios" }],
  ["pvq", "Android", [], { isApp: true, deviceID: "1002", channel: "pvq" }],
  ["pvq", "iOS", [], { deviceID: "1002" }],
] as const)("leads players of %s on %s to their town", async (channel, system, taps, form) => {
  // The visitor whom this device knows.
  host.storage.setItem("randomUser", "1002");
  await startApp(channel, system);
  for (const button of taps) await game.tap(button);
  await game.seeTown();
  expect(posted.mock.calls.find(([path]) => path === ServerMsg.user_login)?.[1]).toMatchObject(form);
  expect(LoginData.uid).toBe(1002);
  expect(game.faults).toEqual([]);
});

it("lets a guest cancel the sign-in, and then sign in", async () => {
  await startApp("baidu");
  await game.tap("BtnGuest");
  await game.tap("ComAlert/BtnClose");
  await game.tap("BtnGuest");
  await game.tap("ComAlert/BtnConfirm");
  await game.seeTown();
});

it("signs a returning iOS player in without a tap, and shows the buttons when the shell has lost the account", async () => {
  host.storage.setItem("iosLogined", "1");
  await startApp("zr", "iOS");
  await game.seeTown();
  await quit();
  // `iosLogined` is still stored at this second start, but the shell now answers undefined. The
  // flag alone must not keep the player waiting, so the button has to appear.
  vi.spyOn(await startApp("zr", "iOS"), "call").mockReturnValue(undefined);
  await game.until(() => game.find("BtnLogin"));
});

it("lets an overseas player try again at once after a failed sign-in", async () => {
  const shell = await startApp("tw", "iOS");
  shell.account = "nobody";
  await game.tap("BtnAccount");
  await game.tap("AccountChangeView/BtnAccount");
  // Waits until a login request has gone out and the progress has left. The short limit is what
  // "at once" means here.
  await game.until(() => posted.mock.calls.length && !game.find("LoadingScene/Progress"), 2);
  expect(game.find("BtnEnter")?.getComponent(Button)?.interactable).toBe(true);
  shell.account = "1002";
  await game.tap("BtnEnter");
  await game.seeTown();
});

it("takes the progress away while a shell signs the player in", async () => {
  // With launch() replaced, the shell stays silent for as long as the test likes. mockReturnThis()
  // keeps startApp() returning the shell, which is launched for real further down.
  const launch = vi.spyOn(ShellStandIn.prototype, "launch").mockReturnThis();
  const shell = await startApp("pvq");
  await game.play(12);
  expect([game.find("LoadingScene/Progress"), game.find("BtnRetry")]).toEqual([null, null]);
  launch.mockRestore();
  shell.launch();
  await game.seeTown();
});

it("lets nobody in without a real name, and asks again", async () => {
  settings.realName = true;
  await startApp("pvq");
  await game.tap("UserVerifiedView/BtnClose");
  await game.tap("LoadingScene/BtnRetry");
  const fields = (await game.see("UserVerifiedView")).findComponents(EditBox);
  for (const [index, text] of ["李明", "11010519491231002X"].entries()) {
    await game.tap(fields[index]!.node);
    typeText(text);
  }
  // Filling in the fields must not be enough; the town may appear only after the form has been
  // sent.
  expect(game.find("Island")).toBeNull();
  await game.tap("UserVerifiedView/BtnSure");
  await game.seeTown();
});

it("resumes an interrupted update, restarts, and enters with the new version", async () => {
  await startApp("taptap", "Android", "breaks");
  await game.until(() => game.find("BtnLogin"), 20);
  await quit();
  // Set only after the first start, so the list below holds nothing but the downloads of the
  // second. Besides the two manifests that is a single file: what arrived before the break is not
  // fetched again.
  const download = vi.spyOn(StandInFiles.prototype, "download");
  await startApp("taptap", "Android", "newer");
  await game.until(() => vi.mocked(person.leave).mock.calls.length);
  expect(download.mock.calls.map(([address]) => address.split("/").at(-1))).toEqual([
    "version.manifest",
    "project.manifest",
    "4.txt",
  ]);
  expect(game.find("BtnLogin")).toBeNull();
  // The game can only ask for the restart, which is seen in leave(). The test performs it by
  // quitting and starting once more, and this third start runs the new version.
  await quit();
  await startApp("taptap", "Android", "newer");
  await game.tap("BtnLogin");
  await game.seeTown();
  expect([Global.version, game.faults]).toEqual([`${packaged.version}.1`, []]);
});

// The last column counts the faults that the game may report; it is 0 unless given, and only the
// garbled configuration is allowed one.
it.each<[string, UpdatePlan, config: object, faults?: number]>([
  ["the update server is silent", "silent", {}],
  ["the update server sends rubbish", "rubbish", {}],
  ["a file is damaged", "damaged", {}],
  ["the update is for other devices", "newer", { updateWhiteList: ["other"] }],
  ["the configuration is garbled", "newer", { googleProdVersion: 3 }, 1],
])("enters the old game, without asking for a new start, when %s", async (_name, update, config, faults = 0) => {
  Object.assign(startConfig, config);
  await startApp("pvq", "Android", update);
  // Waiting for either outcome lets a wrong one fail in the comparison below, which shows the
  // values, instead of running into the time limit.
  await game.until(() => LoginData.uid || game.find("BtnRetry"), 30);
  expect([LoginData.uid, Global.version]).toEqual([1002, packaged.version]);
  await game.seeTown();
  expect(person.leave).not.toHaveBeenCalled();
  // splice() also takes the expected faults off the list before afterEach stops the game.
  expect(game.faults.splice(0)).toHaveLength(faults);
});

it("sends players to the store for a newer app, and recognises a build under review", async () => {
  Object.assign(startConfig, { iosProdVersion: "1", iosAppStoreVersion: "1.1", iosAppStoreURL: "https://store.test/" });
  await startApp("zr", "iOS");
  await game.until(() => game.find("UpAppView"));
  expect(game.find("BtnLogin")).toBeNull();
  // An app on iOS can only start again.
  await game.tap("UpAppView/BtnUpData");
  expect(person.leave).toHaveBeenCalled();
  await quit();
  // Only this value differs from the first start. With 1.1 the player was sent to the store; with
  // 1.0 the sign-in goes on through its own button, and Global.isZrIos is set.
  startConfig.iosAppStoreVersion = "1.0";
  await startApp("zr", "iOS");
  await game.tap("BtnZrIos");
  await game.seeTown();
  expect(Global.isZrIos).toBe(true);
});

it.each([
  ["wx", []],
  ["tt", []],
  ["qq", ["QQAgreementView/BtnAccept"]],
])("leads players of %s to their town", async (channel, taps) => {
  // Here the host object alone is enough: there is no update server and no launch, but it too must
  // exist before the game starts.
  globalThis.miniGameHost = Object.assign(new MiniGameStandIn(person), { account: "1002" });
  await start(channel);
  for (const button of taps) await game.tap(button);
  await game.seeTown();
  expect(LoginData.uid).toBe(1002);
  expect(game.faults).toEqual([]);
});

// The account fails at every attempt, so the retry button has to come back after it has been used.
it("shows a failed sign-in, and lets the player try again", async () => {
  await start("web", "nobody");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
  expect(game.find("Island")).toBeNull();
  await game.tap("LoadingScene/BtnRetry");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
});
