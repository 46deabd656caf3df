/*
 * Plays the pet league through its views against one running game, from the lineup to fights,
 * rewards, tickets, a season change and the entry from the activity list. The tests form a chain:
 * they share one player, whose tickets, open view and sent requests carry over from one test to
 * the next. Their order therefore matters, and a test that spends tickets or starts a fight shifts
 * the numbers expected further down.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { formatPower, getTeamScore, smash } from "#battle/model/PetSmashProxy.ts";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { pet } from "#pets/model/PetsProxy.ts";
import { followGuide } from "../driver/guides.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const game = new Game();
const claims = () => game.sent("/pet-fight/got-success-rewards").length;

// Pets that beat anybody, and a full stage just below the next grade.
beforeAll(() =>
  game.start("1001", "veteran", ({ player }) => {
    player.pets.followerBonus = [500, 500, 500];
    player.league.stars = 27;
    // Enough for exactly two fights at 10 tickets each, so the third attempt below finds none
    // left.
    player.bag.petTicket = 20;
  }),
);
afterAll(() => game.stop());

it("picks a lineup, and leaves the picker without saving", async () => {
  await game.goto("petFight");
  await game.see("PetSmashView");
  await game.tapAndWait("PetSmashView/BtnLineup");
  await game.tapAndWait("PetLineupView/PetLineupItem");
  expect(game.find("PetLineupView/SaveBtn")).toBeFalsy();
  await game.tapAndWait("PetLineupView/BtnBack");
  // The tap on a pet changed the choice, but going back must drop it: no save request may have
  // been sent so far.
  expect(game.sent("/pet-fight/save-team")).toEqual([]);

  await game.tapAndWait("PetSmashView/BtnLineup");
  await game.tapAndWait("PetLineupView/OnKeyBtn");
  await game.tapAndWait("PetLineupView/SaveBtn");
  // OnKeyBtn fills the team by itself, and the expected result is the first six of the adult list,
  // in that order.
  expect(smash.Data.team.list).toEqual(pet.Data.adultList.slice(0, 6).map(({ id }) => id));
  expect(getTeamScore()).toBe(smash.Data.team.score);
});

it("shows a card's attributes at a long press, and takes no pet out at that or at a stroke", async () => {
  await game.tapAndWait("PetSmashView/BtnLineup");
  await game.hold(await game.row("PetLineupView", 0), 0.8);
  await game.play(0.3);
  // Six items still in the team show that the long press was not also taken as a tap, which would
  // have removed the pet.
  expect([Boolean(game.find("PetLineupView/TipProp")), game.findAll("PetLineupItem").length]).toEqual([true, 6]);
  await game.tapAndWait("PetLineupView/TipProp");
  const card = await game.row("PetLineupView", 0);
  const { x, y } = card.toWorld();
  // A stroke that starts and ends within the list, 60 to the right, must not count as a tap
  // either.
  await game.drag(card, { x: x + 60, y });
  expect(game.findAll("PetLineupItem")).toHaveLength(6);
  await game.tapAndWait("PetLineupView/BtnBack");
});

it("opens the player's own card from the ranking", async () => {
  await game.tapAndWait("PetSmashView/BtnRank", 2);
  expect(game.text("PetSmashRankView/Own/Power")).toBe(`战力:${formatPower(smash.Data.team.score)}`);
  await game.tapAndWait("PetSmashRankView/Own/Head");
  await game.tapAndWait("PlayerInfoView/BtnClose");
  await game.tapAndWait("PetSmashRankView/BtnClose");
});

it("plays a fight back, pays one box, and shows the new grade and the pass points", async () => {
  await game.tap("PetSmashView/BattleBtn");
  await game.see("PetSmashBattleView");
  // Looks once per second for the end of the fight and gives up after 30, so that a fight that
  // hangs fails at the next check instead of looping forever.
  for (let second = 0; second < 30 && !game.find("PetSmashBattleEndView"); second++) await game.play(1);
  expect([game.text("SelfInfoNode/Hp"), game.text("OtherInfoNode/Hp")]).toEqual([formatPower(getTeamScore()), "0"]);
  await game.play(1);
  const [first, second] = game.findAll("PetSmashBattleEndView/Box");
  await game.tap(first!);
  await game.play(0.4);
  // The second box is tapped by its position while the first one is still being handled. Both taps
  // together may send only one claim, as checked below.
  await game.tapAt(second!.toWorld());
  await game.closeRewards("ComReward2");
  expect(claims()).toBe(1);
  await game.see("PetSmashGradeUpView");
  await game.play(7);
  // One fight took the tickets from 20 to 10.
  expect(["GradeName", "Tickets", "PassPoints"].map((name) => game.text(`PetSmashView/${name}`))).toEqual([
    "精英 III",
    "10",
    "70/100",
  ]);
});

it("stays usable when the reward of a skipped fight fails, and offers it at the next visit", async () => {
  await game.tapAndWait("PetSmashView/SkipToggle");
  await game.tapAndWait("PetSmashView/BattleBtn");
  // Set before the end view is closed, because closing it is what asks for the reward. The refused
  // reward stays open, so the end view has to come up again at the next visit.
  game.failNext("/pet-fight/got-success-rewards", "refused");
  await game.tapAndWait("PetSmashBattleEndView/BtnClose", 3);
  await game.tapAndWait("PetSmashView/BtnBack");
  await game.goto("petFight");
  await game.see("PetSmashBattleEndView");
  await game.play(1);
  // This time the reply is lost after a tap on a box. The end view must still close, since the
  // next test starts on the league's main view.
  game.failNext("/pet-fight/got-success-rewards", "lost");
  await game.tapAndWait("PetSmashBattleEndView/Box", 3);
  await game.tapAndWait("PetSmashBattleEndView/BtnClose");
});

it("offers tickets instead of a fight when there are too few", async () => {
  await game.tapAndWait("PetSmashView/BattleBtn");
  await game.tap("PetSmashTipAddView/BtnDiamond");
  await game.closeRewards("ComReward2");
  await game.tapAndWait("PetSmashTipAddView/BtnClose");
  // The two fights above used up all 20 tickets, so 30 is just what was bought. The count of 2
  // matches is theirs too: the refused attempt sent no request.
  expect([game.text("PetSmashView/Tickets"), game.sent("/pet-fight/match").length]).toEqual(["30", 2]);
  await game.tapAndWait("PetSmashView/BtnBack");
});

it("sells the gift pack once a day", async () => {
  await game.goto("petFight");
  await game.tapAndWait("PetSmashView/BtnGift");
  await game.tap("PetFightGiftView/payBtn");
  await game.closeRewards("ComReward2");
  // The 30 tickets from before plus 100 from the pack.
  expect(game.text("PetSmashView/Tickets")).toBe("130");
  await game.tapAndWait("PetSmashView/BtnGift");
  expect(game.text("PetFightGiftView/SoldOut/Words")).toBe("今日已购买");
  await game.tapAndWait("PetFightGiftView/BtnClose");
  await game.tapAndWait("PetSmashView/BtnBack");
});

it("gives tickets for a video", async () => {
  await game.goto("petFight");
  await game.tapAndWait("PetSmashView/BtnPlus");
  await game.tap("PetSmashTipAddView/BtnVideo");
  await game.closeRewards("ComReward2");
  // The video adds 10 to the 130 tickets.
  expect([game.text("PetSmashView/Tickets"), game.text("PetSmashTipAddView/UsesLeft")]).toEqual(["140", "剩余：4次"]);
  await game.tapAndWait("PetSmashTipAddView/BtnClose");
  await game.tapAndWait("PetSmashView/BtnBack");
});

it("closes the old season and opens the new one, also while the league is open and the news is lost at first", async () => {
  await game.goto("petFight");
  await game.see("PetSmashView");
  // The league view is already open here, and its first request after the season's end fails. The
  // season view must appear all the same, which takes another request.
  game.failNext("/pet-fight/show", "lost");
  await game.skip({ days: 31 });
  await game.play(5);
  await game.see("PetSmashOpenView");
  await game.play(1);
  // A tap on a bare spot of the screen moves on from the old season; the button for the new one is
  // used after that.
  await game.tapAt({ x: 375, y: 100 });
  await game.play(1);
  await game.tapAndWait("PetSmashOpenView/BtnOpen");
  // Grade and tickets start afresh: none of the 140 tickets from before are carried over.
  expect([game.text("PetSmashView/GradeName"), game.text("PetSmashView/Tickets")]).toEqual(["萌新 III", "30"]);
  expect(game.onServer(({ player }) => player.league.ended)).toBeNull();
  await game.tapAndWait("PetSmashView/BtnBack");
});

it("guides from the hub to the first fight", async () => {
  services.setGuideStep?.(GuideEventType.GuidePetSmash, 0);
  await game.tap("MainButton/menu_btn_explore");
  // Used at step 5 of the guide in place of the usual action: it taps the third row, as rows count
  // from 0.
  const pickAnother = async () => game.tap(await game.row("PetLineupView/PetList", 2));
  await followGuide(game, GuideEventType.GuidePetSmash, { at: { 5: pickAnother } });
  await game.play(1);
  // Two matches came from the earlier tests, so the guide has started exactly one.
  expect(game.sent("/pet-fight/match").length).toBe(3);
});

it("lists the peak tournament as soon as the league is unlocked", async () => {
  await leave(game, "PetSmashBattleView");
  // Locks the league again on the server, so that the peak tournament is first missing from the
  // list and appears after the league has been entered.
  await game.follow({ view: "MainButton", title: "town", prepare: ({ player }) => (player.league.isUnlocked = false) });
  await game.tapInTurn("main_btn_activity");
  expect(game.find("act_petPeak")).toBeNull();
  await game.tapAndWait("act_petSmash", 3);
  await leave(game, "PetSmashView");
  await game.tapInTurn("main_btn_activity");
  await game.see("act_petPeak");
});

it("tells a player with too few pets what the league needs", async () => {
  await game.follow({
    view: "MainButton",
    title: "town",
    prepare: ({ player }) => {
      // The test before has unlocked the league, so it is locked again here; the lack of pets is
      // then what stops the player.
      player.league.isUnlocked = false;
      player.pets.adults.length = 3;
    },
  });
  if (!game.find("act_petSmash")) await game.tapInTurn("main_btn_activity");
  await game.tapAndWait("act_petSmash");
  await game.see("PetsSmashUnlockView");
  expect(game.find("PetSmashView")).toBeNull();
});
