/*
 * Goes through the mailbox and the settings by taps and typed text, and compares the screen with
 * the client's and the server's state. One player and one game serve the whole file, and the tests
 * build on each other: the language test leaves its dialog open, and the gift test begins by
 * closing it.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { sendMail } from "../../server/core/mail.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("pays an attachment once after a lost reply, deletes the mail, and closes one that expires", async () => {
  game.onServer((visit) => {
    // 60 / 86,400 of a day is one minute, which the 70 s wait further down outlasts.
    sendMail(visit, { title: "mail3", content: "mail4", days: 60 / 86_400 });
    sendMail(visit, { title: "mail7", content: "mail8", rewards: { diamond: 7 } });
  });
  const { diamond } = LoginData;
  await game.tapInTurn("main_btn_menu", "m_mails");
  // Row 0 is the mail sent last, the one with the diamonds.
  await game.tap(await game.row("MailView", 0, "BtnAction"));
  game.failNext("/mail/get", "lost");
  await game.tapInTurn("MailDetailView/BtnClaim");
  await game.until(() => LoginData.diamond === diamond + 7, 30);
  await game.until(() => game.text("MailDetailView/BtnClaim") === "已领取");
  await game.tapInTurn("MailDetailView/BtnClose");
  // On a claimed mail the same button deletes, so its title has to leave the list.
  await game.tap(await game.row("MailView", 0, "BtnAction"));
  await game.until(() => !game.text("MailView").includes("订单补发"));
  // Row 0 is now the mail that expires. It is opened only after the other title has gone, or the
  // tap could still hit the deleted row.
  await game.tap(await game.row("MailView", 0, "BtnAction"));
  await game.see("MailDetailView/BtnOk");
  // The detail view stays open while the minute runs out, and must close by itself.
  await game.until(() => !game.text("MailView").includes("更新补偿"), 70);
  await game.until(() => !game.find("MailDetailView"));
  await game.tapInTurn("MailView/BtnClose");
  // The wait above ends as soon as 7 diamonds have come. Only this later look would notice a
  // second payment.
  expect(LoginData.diamond).toBe(diamond + 7);
});

it("explains a locked frame until the list is scrolled", async () => {
  openView(ViewType.SettingView);
  await game.tapInTurn("SettingView/changeHead", "SettingHeadView/Tab", "SettingHeadView/frame5");
  const { x, y } = (await game.see("ComIconBubble/effectNode")).toWorld();
  // The drag starts where the bubble stands and moves only in y, so it scrolls the list.
  await game.drag({ x, y }, { x, y: y + 200 });
  await game.play(0.5);
  expect(game.find("ComIconBubble")).toBeNull();
  await game.tapInTurn("SettingHeadView/BtnClose", "SettingView/BtnClose");
});

it("changes name, head, signature, sound and language", async () => {
  openView(ViewType.SettingView);
  await game.tapInTurn("SettingView/editorBtn");
  // The dialog has to survive the blank name and the one with markup, as the next name is typed
  // without opening it again. The last has eight characters, of which seven are kept.
  for (const name of ["  ", "<b>x</b>", "一二三四五六七八"]) {
    await game.type("SettingChangeRoleView/NameEditBox", name);
    await game.tapInTurn("SettingChangeRoleView/BtnSure");
  }
  expect([game.text("SettingView/nameLab"), LoginData.stat.rename]).toEqual(["一二三四五六七", 2]);
  await game.tapInTurn("SettingView/editorBtn");
  await game.type("SettingChangeRoleView/NameEditBox", "三");
  // A further rename has a price, shown on the button in place of its usual words.
  expect(game.text("SettingChangeRoleView/BtnSure")).toBe("100");
  await game.tapInTurn("SettingChangeRoleView/BtnClose");
  await game.tapInTurn("SettingView/changeHead", "SettingHeadView/head3", "SettingView/signature");
  await game.type("SettingChangeView/Text", "hello");
  await game.tapInTurn("qianmingBtn", "musicBtn", "SettingMusic/sound", "SettingMusic/BtnClose");
  expect([LoginData.headImg, game.text("descLab"), LoginData.setting.sound]).toEqual(["3", "hello", false]);
  await game.tapInTurn("languageBtn", "SettingLanguage/tc");
  // The server must have stored the language before the screen's text is compared.
  await game.until(() => game.onServer(({ player }) => player.language) === "tc");
  expect([Global.language, game.text("SettingView/Title")]).toEqual(["tc", "設定"]);
});

it("keeps the gift dialog open after a wrong code, and pays a right one", async () => {
  const { doubleGoldCard } = LoginData;
  await game.play(1);
  await game.tapInTurn("SettingLanguage/BtnClose", "giftBtn");
  // The blank code is not sent at all. "a&b=c" must arrive whole instead of splitting into two
  // parameters, and the last one without its spaces.
  for (const code of [" ", "a&b=c", " island888 "]) {
    await game.type("SettingExChangeGiftView/Code", code);
    await game.tapInTurn("BtnRedeem");
  }
  await game.see("ComReward2");
  expect(game.sent("/player/redeem/get-reward")).toMatchObject([{ redeem: "a&b=c" }, { redeem: "island888" }]);
  expect(LoginData.doubleGoldCard).toBe(doubleGoldCard + 1);
});
