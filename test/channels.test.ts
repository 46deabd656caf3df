import { afterEach, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, host, stage } from "#engine";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import type { Person } from "#platform/host/standIn/Person.ts";
import { ShellStandIn } from "#platform/host/standIn/ShellStandIn.ts";
import { Game } from "./driver.ts";

/** Agrees to everything. */
const person: Person = {
  watch: (done) => done(true),
  share: (_card, back) => back(),
  answer: (_modal, done) => done(true),
  allow: (_what, done) => done(true),
  leave() {},
};

let game: Game;
beforeAll(() => {
  vi.spyOn(console, "debug").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
});
afterEach(async () => {
  UIView._ins.destroyAllView();
  for (const node of [...stage.root.children]) if (node.name !== "UIView") node.destroy();
  for (const key of ["iosLogined", "twLastLoginWay", "randomUser"]) host.storage.removeItem(key);
  Global.channel = "web";
  await game.stop();
});

async function start(channel: string, account = "1002") {
  Global.channel = channel;
  LoginData.uid = 0;
  game = new Game();
  await game.start(account);
}

const inTown = () => game.until(() => game.find("Island/mainBuild1") && !game.find("Cloud"));

it.each([
  ["taptap", "Android", ["BtnLogin"]],
  ["taptap", "iOS", ["BtnLogin"]],
  ["zr", "Android", ["BtnLogin"]],
  ["zr", "iOS", ["BtnLogin"]],
  ["zoru_save", "Android", ["BtnLogin"]],
  ["baidu", "Android", ["BtnFacebook"]],
  ["tw", "Android", ["BtnEnter"]],
  ["tw", "Android", ["BtnAccount", "AccountChangeView/BtnAccount"]],
  ["tw", "iOS", ["BtnAccount", "AccountChangeView/BtnAccount"]],
  ["pvq", "Android", []],
] as const)("leads players of %s on %s to their town", async (channel, system, taps) => {
  globalThis.appShell = Object.assign(new ShellStandIn(person, system), { account: "1002" });
  // The visitor whom this device knows.
  host.storage.setItem("randomUser", "1002");
  if (channel === "pvq") clock.after(300, () => TolvoManageToJs.login("1002"));
  await start(channel);
  for (const button of taps) await game.tap(button);
  await inTown();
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
  await start("web", "nobody");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
  expect(game.find("Island")).toBeNull();
  await game.tap("LoadingScene/BtnRetry");
  await game.until(() => game.find("LoadingScene/BtnRetry"));
});
