/*
 * Plays tournaments in one running game: a failed entry, bets, results, replays, the shop and the
 * way back to the league. The tests depend on their order, since most go on from the view and
 * phase where the one before stopped. Time moves by skipping to the end of the current phase,
 * after which a test waits for the view or status that the new phase brings. The last test needs
 * no game and checks placesOf on a bracket written by hand.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { placesOf } from "#battle/peak/bracket.ts";
import { petPeak } from "#battle/peak/PetPeakProxy.ts";
import { isDotLit } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * The tabs share one path, so they are found together and told apart by their index.
 */
const showTab = async (index: number) => {
  await game.tap(game.findAll("PetPeakView/Tabs/Tab")[index]!);
  await game.play(1);
};

beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("stays in the league when the tournament cannot be fetched, and follows the phases once it is open", async () => {
  await game.goto("petFight");
  await game.see("PetSmashView");
  await game.play(1);
  // This failure is used up by the first tap on BtnPeak. The button is still there, and the second
  // tap gets through.
  game.failNext("/pet-peak/show", "status");
  await game.tapAndWait("PetSmashView/BtnPeak");
  await game.tapAndWait("PetSmashView/BtnPeak");
  await game.see("PetPeakView/Notice");
  expect(game.find("PetSmashView")).toBeNull();
  await showTab(1);
  await game.tapAndWait("PetPeakView/BtnMine");
  // While there is only the notice, BtnMine must not ask the server for fights.
  expect(game.sent("/pet-peak/show-fight-history")).toEqual([]);
  await showTab(0);

  game.failNext("/pet-peak/show", "status");
  await game.skip({ seconds: petPeak.phaseEnd.left });
  await game.see("PetPeakView/Verdict");
  await game.skip({ seconds: petPeak.phaseEnd.left });
  await game.see("PetPeakView/FeaturedFight");
  // News of the guild may have it read once more.
  const reads = game.sent("/pet-peak/show").map(({ getPlayers }) => getPlayers);
  // Joined, the flags must begin with at least four 1s and then a 0: "11110" passes, "1110" does
  // not. What follows the first 0 is left open.
  expect(reads.join("")).toMatch(/^1{4,}0/);
  expect(isDotLit("petPeakGuess")).toBe(true);
});

it("bets, sees the result, and still shows it on the tab after the pop-up", async () => {
  await game.tapAndWait("PetPeakView/BtnRight");
  await game.tapGrey("PetPeakGuessView/BtnAdd");
  expect(game.text("PetPeakGuessView/Amount")).toBe("50");
  // BtnAdd was grey at 50. Dragging the knob to the left edge lowers the amount, and one tap on
  // BtnAdd then makes the 2 that the request must carry. 50 - 2 leaves the balance of 48.
  await game.drag("PetPeakGuessView/Knob", { x: 10, y: 600 });
  await game.tapAndWait("PetPeakGuessView/BtnAdd");
  await game.tapAndWait("PetPeakGuessView/BtnGuess");
  await game.play(4);
  expect(game.sent("/pet-peak/guess")).toMatchObject([{ isLeft: "0", cnt: "2" }]);
  expect([game.text("PetPeakBaseGuess/Balance"), game.text("PetPeakView/BtnRight/Words")]).toEqual(["48", "已竞猜"]);
  // More than two requests by now show that the guess info is read repeatedly, not just once on
  // opening.
  expect(game.sent("/pet-peak/get-guess-info").length).toBeGreaterThan(2);

  await game.skip({ seconds: petPeak.phaseEnd.left });
  await game.see("PetPeakResultView");
  await game.play(1);
  // The test does not fix who wins, so the expected text follows the outcome: the stake of 2 pays
  // 4 when won and 1 when lost.
  const paid = petPeak.Data.guessList[1]!.win ? "+4" : "+1";
  expect(game.text("PetPeakResultView/Count")).toBe(paid);
  await game.tapAndWait("PetPeakResultView/BtnReplay");
  await game.tapAndWait("PetSmashBattleView/BtnSkip");
  await showTab(3);
  await showTab(0);
  expect(game.text("PetPeakBaseGuess/Count")).toBe(paid);
});

it("shows the next bet's own result, though its answer was lost and navigation has hidden the last pop-up", async () => {
  // The two rounds lower the stake by one and by two taps, so their bets differ and the result of
  // one is not easily taken for the other's.
  for (const fewer of [1, 2]) {
    await game.skip({ seconds: petPeak.phaseEnd.left });
    await game.until(() => petPeak.Data.statusInfo.status === 3);
    await game.tapAndWait("PetPeakView/BtnLeft");
    for (let taps = 0; taps < fewer; taps++) await game.tapAndWait("PetPeakGuessView/BtnRemove");
    game.failNext("/pet-peak/guess", "lost");
    await game.tapAndWait("PetPeakGuessView/BtnGuess", 2);
    expect(game.find("PetPeakGuessView")).toBeNull();
    await game.tapAndWait("PetPeakView/BtnLog");
    const bets = () => game.findAll("PetPeakGuessLogView/Count").length;
    const known = bets();
    await game.skip({ seconds: petPeak.phaseEnd.left });
    await game.see("PetPeakResultView");
    // The log stays open under the pop-up, and its new row is awaited because it may come later
    // than the pop-up itself.
    await game.until(() => bets() > known);
    expect(game.text("PetPeakResultView/Count")).toBe(game.text("PetPeakBaseGuess/Count"));
    // Closes what lies over PetPeakView, the pop-up included, without its own buttons. The next
    // round must show its result all the same.
    UIView._ins.closeAllView(ViewType.PetPeakView);
    await game.play(1);
  }
});

it("replays the round's fight when its result comes over the playback of another", async () => {
  await game.skip({ seconds: petPeak.phaseEnd.left });
  await game.until(() => petPeak.Data.statusInfo.status === 3);
  for (const path of ["PetPeakView/BtnLeft", "PetPeakGuessView/BtnGuess", "PetPeakView/BtnLog"])
    await game.tapAndWait(path, 2);
  await game.tap("PetPeakGuessLogView/BtnFight");
  const other = await game.see("PetSmashBattleView");
  await game.skip({ seconds: petPeak.phaseEnd.left });
  await game.see("PetPeakResultView");
  await game.play(1);
  await game.tapAndWait("PetPeakResultView/BtnReplay", 2);
  // The view must be another object than the log's playback. Finding the old one again would mean
  // that the replay had not been opened.
  expect(await game.see("PetSmashBattleView")).not.toBe(other);
  await game.tapAndWait("PetSmashBattleView/BtnSkip");
  UIView._ins.closeAllView(ViewType.PetPeakView);
  await game.play(1);
});

it("replays the champion's fight, buys in the shop, and returns to the league", async () => {
  await game.skip({ minutes: 40 });
  await showTab(1);
  // The last of the heads is the champion's, so at(-1) finds it whatever their number is.
  await game.tap(game.findAll("PetPeakView/PetPeakMatchHead/BtnFight").at(-1)!);
  await game.see("PetSmashBattleView");
  await game.tapAndWait("PetSmashBattleView/BtnSkip");

  await showTab(2);
  const before = petPeak.Data.petPeakCoin;
  await game.tap(await game.row("PetPeakView/Goods", 0, "BtnExchange"));
  await game.until(() => petPeak.Data.petPeakCoin === before - 100);
  await game.closeRewards();
  await game.tapAndWait("PetPeakView/BtnBack");
  await game.see("PetSmashView");
});

it("counts on in the hub when the next tournament begins", async () => {
  UIView._ins.closeAllView();
  await game.goto("selectWayView");
  await game.see("SelectWayView");
  // Goes through LoginData at each call, so a reply that replaces the activity is seen by the
  // waits below.
  const left = () => LoginData.exploreActivity.petPeak!.endRemain;
  await game.skip({ seconds: left() - 10 });
  await game.until(() => left() <= 10);
  // At most 10 seconds were left, so a value above 200 can only be the countdown to a later end.
  await game.until(() => left() > 200, 15);
});

it("greys those who are out in every column, and lights the ways of the winners", () => {
  const column = (...uids: number[]) => uids.map((uid) => ({ uid, fightId: "", win: 0 as const }));
  const bracket = { round1: column(1, 2, 3, 4), round2: column(1, 4), round3: column(4), round4: column(0) };
  // 1 beats 2 and 4 beats 3, then 4 beats 1. So 1 is out even in the first column, which it won,
  // yet its next still points to index 0 of the second column. 4 stands there at index 1, then at
  // index 0 of the third. The uid 0 in round4 adds no place, and the last 4 has no next.
  expect(placesOf(bracket).map(({ entry, isOut, next }) => [entry?.uid, isOut, next])).toEqual([
    [1, true, 0],
    [2, true, undefined],
    [3, true, undefined],
    [4, false, 1],
    [1, true, undefined],
    [4, false, 0],
    [4, false, undefined],
  ]);
});
