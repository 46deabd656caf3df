/*
 * Runs the game on the wx channel inside a simulated mini-game host and checks the places where
 * the two meet: the host's own button laid over the game, its dialogs, the clipboard and sharing.
 * The agreement and the real-name form are tried in the same game. Its player is made ready on the
 * server before the start, and the tests then share the game, the host and the list of shown
 * titles. Most of them close the views they open, so that the next can begin from the main screen.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { EditBox, Label, RichText } from "#engine";
import { typeText } from "#engine/host/headless.ts";
import { NumberStatus } from "#platform/dialogs/idCard.ts";
import { UserVerifiedView } from "#platform/dialogs/UserVerifiedView.tsx";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import { markSigned } from "../../server/daily/welfare/signIn.ts";
import { finishGuides } from "../../server/guide/progress.ts";
import { minors } from "../../server/platform/tables/minors.ts";
import { starterGifts } from "../../server/shop/gifts/starter.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";

/** What the host has shown the player. */
const shown: string[] = [];
const host = new MiniGameStandIn({
  answer({ title }, done) {
    shown.push(title);
    done(true);
  },
  // These never call back, so nothing in these tests can succeed through a finished video or a
  // completed share.
  watch() {},
  share() {},
  allow() {},
  leave() {},
});
const game = new Game();
/**
 * Gathers the text of every label below the view; a view that is not open makes it throw.
 */
const wordsIn = (view: string) =>
  game
    .find(view)!
    .findComponents(Label)
    .map((label) => label.string);

beforeAll(async () => {
  vi.spyOn(console, "debug").mockReturnValue();
  Global.channel = "wx";
  globalThis.miniGameHost = host;
  // The player must exist before the visits below can change it, and all of them must be done
  // before the client signs in and reads the state.
  game.server.game.admit(1001);
  game.server.game.visit(1001, ({ player }) => (player.town.islands[0] = finishedIsland(1)));
  game.server.game.visit(1001, (visit) => finishGuides(visit, [GuideEventType.GuideFirst]));
  game.server.game.visit(1001, markSigned);
  game.server.game.visit(1001, starterGifts.settled);
  await game.start("");
  // The button alone does not mean that it can be tapped: the cloud and the day's opening view
  // must have gone as well.
  await game.until(() => game.find("main_btn_wx") && !game.find("Cloud") && !game.find("DayOpenView"));
  await game.play(2);
});
afterAll(() => game.stop());

it("takes the player's name through the host's button", async () => {
  openView(ViewType.SettingChangeRoleView);
  await game.see("HostPatch");
  await game.tap("SettingChangeRoleView/BtnSure");
  await game.tap("ComReward2/eBtn");
  await game.play(4);
  // The name is read from the server, which proves that it was sent and not merely displayed.
  expect([game.onServer(({ player }) => player.account.name), game.find("HostPatch")]).toEqual(["镇长", null]);
});

it("leads from the main screen to the community, with the host's button only where ours can be reached", async () => {
  const copied = vi.spyOn(host, "setClipboardData");
  await game.tap("main_btn_wx");
  await game.tap("WXExchangeView/BtnCopy");
  expect(copied).toHaveBeenCalledWith("1001");
  await game.tap("WXExchangeView/btn1");
  await game.tap("WXExchangeView/btn3");
  expect(shown).toEqual(["游戏圈", "其他应用"]);

  await game.tap("WXExchangeView/btn4");
  expect(wordsIn("WXJoinGroupView")).toContain("官方交流群");
  // The host's button lies above everything the game draws. If it stayed while another view covers
  // ours, it would take the taps meant for that view. The alert further down checks the same for a
  // dialog.
  expect(game.find("HostPatch")).toBeNull();
  await game.tap("WXJoinGroupView/BtnClose");
  await game.until(() => game.find("HostPatch"));
  openView(ViewType.ComAlert, { desc: "", confirmBtnLabel: "好" });
  await game.until(() => game.find("ComAlert") && !game.find("HostPatch"));
  await game.tap("ComAlert/BtnConfirm");

  await game.tap("WXExchangeView/BtnClose");
  await game.play(1);
  expect([game.find("HostPatch"), game.faults]).toEqual([null, []]);
});

it("gives a VIP at once what others get for a share", async () => {
  const share = vi.spyOn(host, "shareAppMessage");
  // Server and client each hold their own value, and changing one by hand does not change the
  // other, so both are set.
  game.onServer(({ player, now }) => (player.vipUntil = now + 1e9));
  LoginData.vipRemain = 1e6;
  await game.goto("gotGold");
  await game.tap("GetGoldView/BtnVideo");
  await game.takeRewards();
  // The daily count goes up as if the player had shared, although the host was never asked.
  expect([share.mock.calls.length, LoginData.clientDaily.GetGoldViewShare]).toEqual([0, 1]);
  await game.tap("GetGoldView/BtnClose");
});

it("shows the terms that a link of the agreement names", async () => {
  openView(ViewType.QQAgreementView, { success() {} });
  const gate = await game.until(() => game.find("QQAgreementView"));
  // Calls the link's handler directly, so the test need not know where in the text the link is
  // drawn.
  gate.findComponent(RichText)!.handlers.onPrivacyClick!("");
  await game.until(() => game.find("QQAgreementPrivacy"));
  await game.play(0.5);
  expect(wordsIn("QQAgreementPrivacy").join()).toContain("《海岛小镇》隐私政策");
  await game.tap("QQAgreementPrivacy/BtnClose");
  await game.tap("QQAgreementView/BtnAccept");
});

/**
 * The texts go into the fields from top to bottom, first the name and then the number. The closing
 * three seconds leave time for the server's answer.
 */
async function submitForm(...texts: string[]) {
  const fields = (await game.until(() => game.find("UserVerifiedView"))).findComponents(EditBox);
  for (const [index, text] of texts.entries()) {
    await game.tap(fields[index]!.node);
    typeText(text);
  }
  await game.tap("UserVerifiedView/BtnSure");
  await game.play(3);
}

// Three attempts with one form: a name in Latin letters fails despite a valid number, a minor gets
// a tip instead of success, and a long name with a middle dot passes. Only the last may call
// successCall, hence the count of 1.
it("lets only an adult with a valid name pass the real-name form", async () => {
  const successCall = vi.fn();
  openView(ViewType.UserVerifiedView, { successCall });
  const adult = "11010519491231002X";
  await submitForm("Li", adult);
  await submitForm("李明", "110105202001010015");
  await game.tap("UserVerifiedTipView/BtnClose");
  expect(successCall).not.toHaveBeenCalled();
  const name = "买买提·阿卜杜热合曼";
  await submitForm(name, adult);
  expect([successCall.mock.calls.length, game.find("UserVerifiedView")]).toEqual([1, null]);
  expect(game.sent("/player/check-id-card").at(-1)).toMatchObject({ name });
  expect(UserVerifiedView.getVerifiedStatus()).toBe(NumberStatus.Adult);
});

it("asks a minor who was let in at the right hour again at the next start", async () => {
  // Moves the permitted time so that the number refused in the test above is now let in. The
  // status must still say Minor, which keeps this pass apart from an adult's.
  Object.assign(minors, { hour: 10, weekdays: [3] });
  const successCall = vi.fn();
  openView(ViewType.UserVerifiedView, { successCall });
  await submitForm("李明", "110105202001010015");
  expect(successCall).toHaveBeenCalledOnce();
  expect(UserVerifiedView.getVerifiedStatus()).toBe(NumberStatus.Minor);
});
