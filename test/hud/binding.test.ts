import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dot } from "#core/kit/index.ts";
import { platform } from "#core/platform.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ShellStandIn } from "#platform/host/standIn/ShellStandIn.ts";
import { connectShell } from "#platform/native/connect.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";

const nobody = { watch() {}, share() {}, answer() {}, allow() {}, leave() {} };
const game = new Game();
beforeAll(() => game.start("1001", "settled", ({ player }) => (player.town.islands[0] = finishedIsland(1))));
// The last test deletes the account while the client's restart is mocked, so the holdings are not
// compared at the end.
afterAll(() => game.stop({ compareHoldings: false }));

function playOn(channel: string, system: "Android" | "iOS") {
  Global.channel = channel;
  connectShell(new ShellStandIn(nobody, system));
}

it("binds Facebook and pays for it", async () => {
  playOn("baidu", "Android");
  const { diamond } = LoginData;
  const dot = () => game.find("main_btn_fb")!.findComponent(Dot)!.count;
  // The game was started before the channel changed, so the state is read again before the button
  // is looked up.
  DataProxy.rereadState();
  await game.play(1);
  expect(dot()).toBe(1);
  await game.tapAndWait("main_btn_fb");
  expect(dot()).toBe(0);
  await game.tap("FacebookBindingView/BtnBind");
  await game.until(() => LoginData.fbUname);
  // The dot is lit again because the bound account now has a reward waiting. The same button
  // claims it, which adds 100 diamonds and takes the entry off the screen.
  expect(dot()).toBe(1);
  await game.tap("FacebookBindingView/BtnBind");
  await game.tap("ComReward2/eBtn");
  await game.play(4);
  expect([LoginData.diamond, LoginData.clientDaily.fbDayShow]).toEqual([diamond + 100, 1]);
  expect(game.find("main_btn_fb")).toBeNull();
});

it("binds Apple, and deletes the account only after asking", async () => {
  playOn("tw", "iOS");
  // Deleting ends in a restart, which is only counted here so that the test can go on.
  const restart = vi.spyOn(platform, "restart").mockReturnValue();
  openView(ViewType.SettingView);
  await game.see("SettingView/musicBtn");
  // The operator has named no page for the community.
  expect(game.find("SettingView/joinQQBtn")).toBeNull();
  await game.tap("SettingView/eAccountBtn2");
  await game.tap("AccountBindingView/BtnBind");
  await game.see("AccountBindingView/InUse");
  await game.tap("AccountBindingView/BtnClose");
  await game.tap("eDeleteAccountBtn");
  await game.see("ComAlert");
  // The question is on the screen, and nothing may have been sent before the player confirms.
  expect(game.sent("/player/del-account")).toEqual([]);
  await game.tap("ComAlert/BtnConfirm");
  await game.until(() => restart.mock.calls.length);
  // Admitting the same player again shows that the server starts a new account without the Apple
  // binding.
  game.server.game.admit(1001);
  expect(game.onServer(({ player }) => player.account)).toMatchObject({ isNew: true, hasApple: false });
});
