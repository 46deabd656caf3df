import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock, stage } from "#engine";
import { startConfig } from "../../../server/platform/tables/startConfig.ts";
import { GameServer } from "../../../server/web/server.ts";
import { pass } from "../../../test/time.ts";
import type { Modal } from "../host/MiniGameHost.ts";
import { MiniGameStandIn } from "../host/standIn/MiniGameStandIn.ts";
import { ShareManager } from "../sharing/ShareManager.ts";
import { openLoadingScene } from "../start/LoadingScene.tsx";
import { connectMiniGame, miniGame } from "./connect.ts";
import { WXLoading } from "./WXLoading.tsx";

const folder = mkdtempSync(join(tmpdir(), "hosts-"));
/**
 * Port 0 lets the system pick a free port, so the address is known only after `start`. The server
 * reads the game's clock, so both sides agree on the time.
 */
const server = new GameServer({ port: 0, data: folder, seed: 1, time: () => clock.now });
let address: string;

/** The player's answer to the host's dialogs; set by each test. */
let answer: (modal: Modal) => boolean;
let hasLeft: boolean;
/**
 * A spy without a replacement: requests still reach the server while their forms are recorded.
 */
const posted = vi.spyOn(HttpServer._ins, "postReq");
const formsFor = (path: string) => posted.mock.calls.filter(([url]) => url === path).map(([, form]) => form);

function start(channel: string, changes: Partial<MiniGameStandIn> = {}) {
  Global.channel = channel;
  Global.isAudit = false;
  const host = new MiniGameStandIn({
    answer: (modal, done) => done(answer(modal)),
    leave: () => (hasLeft = true),
    watch() {},
    share() {},
    allow() {},
  });
  // The changes go in before the loading component exists, so its first step already reads the
  // changed launch options.
  connectMiniGame(Object.assign(host, changes));
  const preloadIsland = vi.fn();
  const scene = openLoadingScene();
  // Both fields are assigned before the component is added, because `onLoad` depends on them.
  scene.node.addComponent(Object.assign(new WXLoading(), { scene, preloadIsland }));
  return { host, scene, preloadIsland };
}

/**
 * Taps the last active node of that name in tree order. If there is none, nothing happens and no
 * error is raised, so a test has to check the effect of the tap.
 */
const tap = (name: string) =>
  [...stage.root.walk()]
    .filter((node) => node.activeInTree && node.name === name)
    .at(-1)
    ?.getComponent(Button)
    ?.onClick?.();

beforeAll(async () => {
  vi.spyOn(console, "debug").mockReturnValue();
  await i18n.init("zh");
  addPrefabFiles({ "./QQAgreementView.tsx": () => import("./QQAgreementView.tsx") });
  address = await server.start();
});
afterAll(async () => {
  await server.stop();
  rmSync(folder, { recursive: true });
});
// The tests share one server and the game's singletons. Views, uid and recorded calls are reset
// here, but accounts on the server are not, hence the separate accounts 1003, 1004 and 1005 in the
// agreement tests.
beforeEach(() => {
  UIView._ins.destroyAllView();
  ServerMsg.path = address;
  LoginData.uid = 0;
  posted.mockClear();
  hasLeft = false;
  answer = () => false;
});

const nothing = { shareCode: "", shareType: "", adId: "", clue_token: "", ad_id: "", creative_id: "" };
const noTicks = { zijie_adid: "", zijie_creativeid: "", zijie_creativetype: "", zijie_clickid: "" };
/**
 * The form expected from a start without a link: `wxLogin` sends missing values as empty strings,
 * and each case below overrides what its launch adds.
 */
const plain = { code: "1001", isMini: 0, channel: "", language: "zh", ...nothing, ...noTicks };

describe("the sign-in", () => {
  // An empty `path` is dropped as malformed, so the second case falls back to the scene, and scene
  // 0 is sent as "0" instead of counting as missing. The unknown key `more` must not show up in
  // the form.
  it.each([
    ["wx", {}, plain],
    ["wx", { scene: 0, query: { path: "" } }, { ...plain, channel: "0" }],
    ["wx", { scene: 7, query: { path: "forum", channel: "ad" } }, { ...plain, channel: "forum", adId: "ad" }],
    ["tt", { query: { clickid: "c1", more: "x" } }, { ...plain, isMini: 1, zijie_clickid: "c1" }],
    ["qq", {}, { openid: "1001", sign: "signed", channel: "", language: "zh", shareCode: "", isIOS: 0 }],
  ])("on %s started with %j", async (channel, launch, form) => {
    start(channel, { launch });
    await pass(2);
    expect(formsFor(ServerMsg.user_login)).toEqual([form]);
  });

  it("ignores parameters that a crafted link adds", async () => {
    // The share code passes `readQuery`, since `&` and `=` are plain characters, so uid 1001 shows
    // that `user_id=1666` remained part of the value. The array and the object are dropped for not
    // being strings.
    const { preloadIsland } = start("wx", { launch: { query: { shareCode: "x&user_id=1666", path: ["y"], uid: {} } } });
    await pass(2);
    expect([LoginData.uid, preloadIsland.mock.calls.length]).toEqual([1001, 1]);
  });

  // Each row breaks one step and repairs it. An address containing "test" makes `readConfig`
  // return early, so that row fails at the sign-in, while the address without it fails at the
  // configuration.
  it.each([
    ["the host", (host: MiniGameStandIn) => (host.account = ""), (host: MiniGameStandIn) => (host.account = "1002")],
    ["the game server", () => (ServerMsg.path = "http://localhost:1/test"), () => (ServerMsg.path = address)],
    ["the configuration", () => (ServerMsg.path = "http://localhost:1"), () => (ServerMsg.path = address)],
  ])("is tried again when %s has failed", async (_name, fail, mend) => {
    const { host, preloadIsland } = start("wx");
    fail(host);
    let asked = 0;
    answer = ({ title }) => {
      expect(title).toBe("登录失败");
      // The first confirmation repeats a step that is still broken and the second follows the
      // repair, which makes two dialogs in all.
      if (++asked === 2) mend(host);
      return true;
    };
    await pass(4);
    expect([asked, preloadIsland.mock.calls.length]).toEqual([2, 1]);
  });

  it("is the only way into the game", async () => {
    // The default `answer` declines the retry dialog, and `insist` then quits the game.
    start("tt", { account: "" });
    await pass(2);
    expect(hasLeft).toBe(true);
  });

  it("waits on qq for a new player's agreement, once", async () => {
    // They have closed the game at the agreement before.
    await fetch(`${address}/basic/login`, { method: "POST", body: new URLSearchParams({ openid: "1003" }) });
    const { host, preloadIsland } = start("qq", { account: "1003" });
    const createRole = vi.spyOn(host.dyb, "createRole");
    await pass(2);
    // The server has replied by now, but `dealLoginData`, which sets the uid and preloads, runs
    // only after the agreement.
    expect([LoginData.uid, preloadIsland.mock.calls.length]).toEqual([0, 0]);
    tap("BtnAccept");
    await pass(2);
    expect([LoginData.uid, preloadIsland.mock.calls.length]).toEqual([1003, 1]);
    expect(createRole).toHaveBeenCalledOnce();

    // The acceptance was stored on the server with the account, so this start gets through without
    // a tap.
    const again = start("qq", { account: "1003" });
    await pass(2);
    expect(again.preloadIsland).toHaveBeenCalledOnce();
  });

  it("does not time out while the player reads, and remembers links followed meanwhile", async () => {
    const call = (shareCode: string) => ({ query: { shareCode, shareType: "petHelp" } });
    const { host, scene } = start("qq", { account: "1005", launch: call("first") });
    await pass(12);
    // While the terms are open `waitForPlayer` keeps `isLoginShown` set, so the wait must not
    // bring up the retry button.
    expect(scene.node.find("Progress/BtnRetry")?.activeInTree).toBe(false);
    // "first" arrives with the launch and again on a return, "second" only on a return. Both wait
    // in `links` until the sign-in, where `dealPetHelp` removes the duplicate.
    for (const shareCode of ["first", "second"]) host.events.show.emit(call(shareCode));
    tap("BtnAccept");
    await pass(2);
    expect(scene.node.find("Progress")?.active).toBe(true);
    expect(formsFor(ServerMsg.pet_boost_help)).toEqual([{ shareCode: "first" }, { shareCode: "second" }]);
  });

  it("lets nobody in who refuses twice", async () => {
    start("qq", { account: "1004" });
    await pass(2);
    tap("BtnRefuse");
    await pass(0.2);
    // `answer` returned false, so the dialog after the first refusal was cancelled and the terms
    // are still open.
    expect(hasLeft).toBe(false);
    tap("BtnRefuse");
    await pass(0.2);
    expect(hasLeft).toBe(true);
  });
});

// A review version equal to the game's own turns the audit on, a higher one does not, and "tt"
// looks at `ttVersion` alone.
it.each([
  ["wx", { version: Global.version }, true],
  ["wx", { version: "99.0" }, false],
  ["tt", { version: Global.version, ttVersion: "99.0" }, false],
  ["wx", {}, false],
])("on %s with the review version %j: audit %s", async (channel, config, isAudit) => {
  // The cases share this object, so both versions are cleared first to keep one case from
  // affecting the next.
  Object.assign(startConfig, { version: undefined, ttVersion: undefined }, config);
  start(channel);
  await pass(2);
  expect(Global.isAudit).toBe(isAudit);
});

it("knows how long the player was away before the first frame after the return", async () => {
  const { host } = start("wx");
  await pass(2);
  const judge = vi.spyOn(miniGame.shares, "judge").mockReturnValue();
  // Adds 4000 to the clock as if time had passed without frames. `judge` can see that number only
  // if `comeBack` catches the clock up before it calls `shareBack`.
  vi.spyOn(clock, "catchUp").mockImplementationOnce(() => void (clock.now += 4000));
  ShareManager._ins.share({});
  host.events.show.emit({});
  expect(judge).toHaveBeenCalledWith(expect.anything(), 4000);
});

it("helps the friend whose link was followed, but not the player themselves", async () => {
  const { host } = start("wx");
  await pass(2);
  // Empty codes are skipped anyway, so without a code of their own the player's case below would
  // prove nothing.
  expect(LoginData.shareCode).not.toBe("");
  for (const shareCode of [LoginData.shareCode, "friend"])
    host.events.show.emit({ query: { shareCode, shareType: "petHelp" } });
  // A link of type "relay" asks for no help, so the friend's code is still sent just once.
  host.events.show.emit({ query: { shareCode: "friend", shareType: "relay" } });
  expect(formsFor(ServerMsg.pet_boost_help)).toEqual([{ shareCode: "friend" }]);
});
