/*
 * Plays the cards through one game session that all its tests share: a guide unlocks the first
 * card, the shop opens packs while requests are refused, lost or unsent, and a last guide resumes
 * from a prepared record. The tests between the first and the last start on the view that the one
 * before left open, so their order matters. Checks compare the client's state with the texts and
 * nodes on screen.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { card } from "#games/cards/card.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", ({ player }) => {
    // A veteran may already hold cards, so levels and card entries of the bag are emptied for the
    // newcomer's guide. Object.keys gives a fixed list, so deleting inside the loop skips no key.
    player.cards = { levels: {}, hasVisited: false };
    for (const key of Object.keys(player.bag)) if (key.startsWith("card")) delete player.bag[key];
  }),
);
afterAll(() => game.stop());

it("guides a newcomer to the first card, which raises the town's income", async () => {
  // Read anew at each call, so the same two values can be compared before and after the guide.
  const incomes = () => [LoginData.speed, islandData.islandBuilds[0]!.buildSpeed];
  const before = incomes();
  await game.tap("MainButton/main_btn_menu");
  services.setGuideStep?.(GuideEventType.GuideUnlockHall, 1);
  services.showGuide?.(GuideEventType.GuideUnlockHall, 1);
  await followGuide(game, GuideEventType.GuideUnlockHall);
  for (const [index, income] of incomes().entries()) expect(income).toBeGreaterThan(before[index]!);
  expect(game.text("CardInfoView/upgradeBtn/Words")).toBe("员工卡片不足");
  await game.tap("CardInfoView/BtnClose");
  expect([game.text("CardView/Collected"), game.text("Card201/Level")]).toEqual(["已解锁：1/20", "等级：1级"]);
});

it("keeps a held pack when its opening fails, and shows new pieces after the shop", async () => {
  const { diamond } = LoginData;
  await game.tap("CardView/BtnDraw");
  game.failNext("/card/shop-buy", "refused");
  await game.tap("CardGiftView/BtnOpen");
  await game.play(1);
  // The held count stays 2 after the refusal and falls to 1 with the second opening. The pack
  // bought next costs 135 diamonds and leaves that count at 1.
  expect(card.cardShop[1]?.hasCnt).toBe(2);
  await game.tap("CardGiftView/BtnOpen");
  await game.takeRewards();
  // The pack itself does what its button does.
  await game.tap(await game.row("CardGiftView/Packs", 2, "Pack"));
  await game.tap("DiamondConfirmView/BtnSure");
  await game.takeRewards();
  expect([card.cardShop[1]?.hasCnt, LoginData.diamond]).toEqual([1, diamond - 135]);
  await game.tap("CardGiftView/BtnBack");
  await game.play(1);
  // The first test ended with 1 of 20 cards unlocked, so 19 locks would remain if the new pieces
  // had changed nothing.
  expect(game.findAll("CardView/Lock").length).toBeLessThan(19);
});

it("takes no diamonds unasked after the reply to the last held pack is lost", async () => {
  await game.tap("CardView/BtnDraw");
  game.failNext("/card/shop-buy", "lost");
  await game.tap("CardGiftView/BtnOpen");
  await game.play(1);
  // The count is 0 although no reply came, and without BtnOpen a further tap cannot turn into a
  // purchase.
  expect([card.cardShop[1]?.hasCnt, game.find("CardGiftView/BtnOpen")]).toEqual([0, null]);
});

it("claims a watched video again without a second advert", async () => {
  const sent = game.sent("/card/shop-buy").length;
  game.failNext("/card/shop-buy", "unsent");
  await game.tap("CardGiftView/BtnVideo");
  // Requests of earlier tests are in the list too, hence the comparison with the count taken
  // before. An unsent request is still counted there.
  await game.until(() => game.sent("/card/shop-buy").length > sent, 40);
  await game.play(1);
  await game.tap("CardGiftView/BtnVideo");
  await game.play(0.5);
  expect(card.cardShop[0]?.dayCnt).toBe(1);
  await game.takeRewards();
  await game.tap("CardGiftView/BtnBack");
  await game.play(1);
});

it("leaves the shop although the server fails", async () => {
  await game.tap("CardView/BtnDraw");
  game.failNext("/card/show", "status");
  await game.tap("CardGiftView/BtnBack");
  await game.play(1);
  expect(game.find("CardGiftView")).toBeNull();
});

it("goes on with an interrupted guide at a card that can be unlocked, wherever it stands in the list", async () => {
  const id = Math.max(...card.cardData.cards.map((one) => one.id));
  UIView._ins.closeAllView();
  game.onServer(({ player }) => {
    // The digit in the pattern spares other keys that merely begin with "card". Afterwards one
    // card alone, that with the highest id, is at level 0 and has pieces, so the guide has to
    // search for it.
    for (const key of Object.keys(player.bag)) if (/^card\d/.test(key)) player.bag[key] = 0;
    player.cards.levels = Object.fromEntries(card.cardData.cards.map((one) => [one.id, 1]));
    player.cards.levels[id] = 0;
    player.bag[`card${id}`] = 10;
  });
  services.setGuideStep?.(GuideEventType.GuideUnlockHall, 2);
  await game.goto("card");
  await followGuide(game, GuideEventType.GuideUnlockHall);
  expect(game.onServer(({ player }) => player.cards.levels[id])).toBe(1);
});
