/*
 * Plays the gold wash rewards in one running game: score levels, the pop-ups after a lost block,
 * feeding, wishing, the paid row, ranks and contributions. The tests share one player and run in
 * order, so later ones rest on what earlier ones claimed, spent or left open. Requests are counted
 * from the start of the game, so an expected number includes those of earlier tests. Where numbers
 * on the screen are compared with the state, the counting animation must have caught up with the
 * data.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { formatPercent } from "#guild/goldWash/blocks.ts";
import { goldWashState } from "#guild/goldWash/GuildGoldWashCtl.ts";
import { GuildGoldWashContributionView } from "#guild/goldWash/ranks/GuildGoldWashContributionView.tsx";
import { guild } from "#guild/guild.ts";
import { pass } from "../../server/guild/goldWash/pass.ts";
import { Game } from "../driver.ts";
import { blocks, loseMiddle } from "./goldWashMap.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    // The map and both raids come first, so that nothing they do can alter the numbers assigned
    // below.
    loseMiddle(visit);
    // Ten more wishes reach the top level.
    Object.assign(visit.player.goldWash, { result: { from: 3, to: 4, rank: 1 }, ownerGold: 36, wishes: 194 });
    Object.assign(visit.player.bag, { diamond: 210, goldWashBone: 17 });
  }),
);
afterAll(() => game.stop());

const map = "GuildGoldWashView";
const passView = "GuildGoldWashPassView";
const wall = "GuildGoldWashLotteryView";
const sent = (action: "got-score-rewards" | "roll" | "rank" | "upgrade-score" | "read-pop-change") =>
  game.sent(`/guild-gold-wash/${action}`).length;
/**
 * The numbers as the resource bar shows them, in the order of `guildGoldWashProp`, with which
 * later tests compare them as a whole. Index 2 is therefore the bones.
 */
const shownSupplies = () =>
  ["Shovel", "Flag", "Bone"].map((kind) => Number(game.text(`GuildGoldWashTop/goldWash${kind}Count`)));

it("claims the reached levels from the competitions tab, again after a failure", async () => {
  await game.goto("guild");
  const coins = guild.guildData.guildCoin;
  // The refusal hits the first opening of the pass. Going back and opening it again sends the
  // second request, and that one brings the 100 coins.
  game.failNext("/guild-gold-wash/got-score-rewards", "refused");
  await game.tapInTurn("GuildMainView/Toggle3", "GoldWash/BtnRewards");
  await game.play(3);
  await game.tapInTurn(`${passView}/BtnBack`, "GoldWash/BtnRewards");
  await game.closeRewards("ComReward");
  expect([sent("got-score-rewards"), guild.guildData.guildCoin - coins]).toEqual([2, 100]);
  // Nothing is left to claim at this third opening. The three seconds give a needless request time
  // to go out before the count is checked.
  await game.tapInTurn(`${passView}/BtnBack`, "GoldWash/BtnRewards");
  await game.play(3);
  expect(sent("got-score-rewards")).toBe(2);
  await game.tapInTurn(`${passView}/BtnBack`);
});

it("goes on through the pop-ups when their requests fail, and keeps them for the next visit", async () => {
  // Each action is refused once. The pop-ups must still close and let the player reach the map,
  // and the next test meets the same three again.
  for (const action of ["read-pop-change", "got-owner-gold", "got-defense-rewards"] as const)
    game.failNext(`/guild-gold-wash/${action}`, "refused");
  await game.tapInTurn(
    "GoldWash/BtnEnter",
    "GuildGoldWashLevelResultView/BtnClose",
    "GuildGoldWashOwnerRewardView/BtnClaim",
  );
  await game.tapInTurn("GuildGoldWashDefenseRewardView/BtnClaim", "BtnTakeBack", `${map}/BtnClose`);
  expect(game.find(map)).toBeFalsy();
});

it("tells of the new arena, the developer's gold and the lost block, one after the other", async () => {
  await game.tapInTurn("GoldWash/BtnEnter");
  await game.see("GuildGoldWashLevelResultView/Arrow");
  await game.play(0.5);
  await game.tapAt({ x: 20, y: 20 });
  await game.tapInTurn("GuildGoldWashOwnerRewardView/BtnClaim");
  // Two readings: the refused one of the test above and the one just made.
  expect([sent("read-pop-change"), goldWashState().scoreRewardsBase.progress[2]]).toEqual([2, 296]);
  const coins = guild.guildData.guildCoin;
  await game.tapInTurn("GuildGoldWashDefenseRewardView/BtnClaim");
  await game.closeRewards();
  await game.see("BtnTakeBack");
  // The raid with progress 0 was held off and the one with progress 1 took the block, hence one
  // defence and a loss at the second attack.
  expect([game.text("Held"), game.text("Lost")]).toEqual(["你成功防守住对方1次进攻", "但是 第2次失败了"]);
  expect(guild.guildData.guildCoin - coins).toBe(40);
  await game.tapInTurn("BtnTakeBack");
  await game.see(`${map}/Finger`);
  await game.tapInTurn(`${map}/Block${blocks.middle}`, "GuildGoldWashOccupyView/BtnClose");
});

it("feeds ten bones, counts the gains up, and leads to the wish wall when bones run short", async () => {
  await game.tapInTurn(`${map}/BtnRaise`, "BtnFeed10");
  await game.play(3);
  const { boneAddProps, myDefense } = goldWashState();
  expect(myDefense.boneAddScore).toBeGreaterThan(0);
  expect(game.text("AddedPower")).toBe(`增加战力:${formatNum(myDefense.boneAddScore)}`);
  expect([0, 1, 2].map((column) => game.text(`Row3/Cell${column}`))).toEqual(
    boneAddProps[3]!.map((gain) => `+${formatPercent(gain)}`),
  );
  // The 9 bones left are fewer than ten, so this tap opens the wall and `upgrade-score` stays at
  // one request.
  await game.tapInTurn("BtnFeed10");
  await game.see(wall);
  expect([sent("upgrade-score"), shownSupplies()[2]]).toEqual([1, 9]);
});

it("wishes once however often it is tapped, and shows the top level's chances", async () => {
  game.failNext("/guild-gold-wash/roll", "refused");
  // The first tap is refused, the second starts the wish, and the tap on the single wish falls
  // into the running spin. So two requests go out, not three.
  await game.tapInTurn("Wish10/Btn", "Wish10/Btn", "Wish1/Btn");
  await game.see("GuildGoldWashReward/Extra");
  expect([sent("roll"), game.findAll("GuildGoldWashReward/Result").length]).toEqual([2, 11]);
  await game.see("GuildGoldWashLotteryInfoView");
  await game.play(1.5);
  // The 194 wishes set at the start and these ten make 204, which reaches level 5. There is no
  // level after it, so the columns for the next one hold a dash.
  const cells = ["Head/Current", "Head/Next", "Grade5/Current", "Grade5/Next"];
  expect(cells.map((cell) => game.text(cell))).toEqual(["当前等级:5", "-", "4.50%", "-"]);
  expect(shownSupplies()).toEqual(goldWashState().guildGoldWashProp);
  await game.tapInTurn("GuildGoldWashLotteryInfoView/BtnClose");
});

it("keeps the prize of a free wish whose wall is closed during the spin", async () => {
  const { diamond } = LoginData;
  await game.tapInTurn("Wish1/Btn");
  // The wish was free, so the diamonds may not have dropped.
  expect([game.find("Wish1/Free"), LoginData.diamond >= diamond]).toEqual([null, true]);
  // The wall goes away before the spin ends. No reward view may then pop up over the map, yet the
  // prize must reach the resource bar.
  await game.tapInTurn(`${wall}/BtnClose`, "GuildGoldWashUpView/BtnClose");
  await game.play(3);
  expect([game.find("GuildGoldWashReward"), shownSupplies()]).toEqual([null, goldWashState().guildGoldWashProp]);
});

it("sells the paid row at a locked reward, and claims its levels with one request", async () => {
  // The server claims the levels that are open so far. The request counted below then belongs to
  // the paid row: two from the first test and this one make three.
  game.onServer((visit) => pass.claimAll(visit));
  await game.tapInTurn(`${map}/BtnClose`, "GoldWash/BtnEnter", `${map}/ScoreBox`);
  expect(game.find("GuildGoldWashTop/Bar")).toBeFalsy();
  const { diamond } = LoginData;
  await game.tapInTurn(`${passView}/Level3/paid/Btn`, "GuildGoldWashPassUnlockView/payBtn");
  await game.closeRewards("ComReward");
  await game.play(3);
  expect(sent("got-score-rewards")).toBe(3);
  expect(LoginData.diamond).toBeGreaterThanOrEqual(diamond + 40);
  expect(game.find(`${passView}/Lock`)).toBeFalsy();
  await game.tapInTurn(`${passView}/BtnBack`);
  await game.play(1);
  expect(shownSupplies()).toEqual(goldWashState().guildGoldWashProp);
});

it("leads from the wall to more diamonds, and hides the map's resource bar under the privileges", async () => {
  await game.tapInTurn(`${map}/BtnWish`, "Wish10/Btn", "GetResourceView/BtnVip");
  await game.see("PaidPrivilegeView/BtnBack");
  expect(game.find("GuildGoldWashTop/Bar")).toBeFalsy();
  await game.tapInTurn("PaidPrivilegeView/BtnBack", "GetResourceView/BtnClose", `${wall}/BtnClose`);
  expect(game.find("GuildGoldWashTop/Bar")).toBeTruthy();
});

it("ranks the arenas, and lets a tab whose request failed be tapped again", async () => {
  const view = "GuildGoldWashRankView";
  await game.tapInTurn(`${map}/BtnRank`);
  expect([sent("rank"), game.findAll(`${view}/RankRow`).length]).toEqual([1, 4]);
  const nextArena = game.findAll(`${view}/Tab`)[4]!;
  game.failNext("/guild-gold-wash/rank", "refused");
  // The first tap is refused, so the place still shows the digit of the old tab. The second tap on
  // the same tab must send again and shows that the guild is unranked there.
  for (const place of [/：\d$/, /：未上榜$/]) {
    await game.tap(nextArena);
    await game.play(0.5);
    expect(game.text(`${view}/Place`)).toMatch(place);
  }
  await game.tapInTurn(`${view}/BtnClose`);
});

it("lists a guild's contributions, with a card for every other member", async () => {
  await game.tapInTurn(`${map}/Block1`);
  const name = "GuildGoldWashContributionView";
  const scrolled = () => game.find(`${name}/List`)!.getComponent(BaseList)!.scrollView.offset.y;
  await game.row(name, 12);
  // The list has to be scrolled away from the top first, or an unchanged offset after the redraw
  // would prove nothing.
  const place = scrolled();
  // As after a push, when somebody has scored.
  game.find(name)!.getComponent(GuildGoldWashContributionView)!.draw();
  expect([place > 0, scrolled()]).toEqual([true, place]);
  await game.tap(await game.row(name, 0, "Head"));
  await game.see("PlayerInfoView");
});

// The last case shows that digits are cut off, not rounded: 9.999 would round to 10.00%.
it.each([
  [0.005, "0.50%"],
  [0.0111, "1.11%"],
  [0.0575, "5.75%"],
  [0.09999, "9.99%"],
])("writes %f as %s", (fraction, text) => expect(formatPercent(fraction)).toBe(text));
