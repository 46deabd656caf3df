/*
 * Walks through the rankings in one running game: likes, tabs, the way from a pet's score to its
 * species, and the pop-ups for places won and lost. The tests build on each other, since a like
 * given or a view left open is still there in the next one. The small helpers read tabs, dots and
 * labels from the nodes on screen. The last test restarts the game, as lost places are told at the
 * start.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dot } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Label, ToggleGroup } from "#engine";
import { likes } from "../../server/contests/ranks/tables.ts";
import { Game } from "../driver.ts";

/**
 * Not a constant, because the last test replaces it with the restarted game. The afterAll below
 * reads the variable only when it runs, so it stops that newer game.
 */
let game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

const tapTab = (tabs: string, index: number) => game.tap(game.findAll("Tab", game.find(tabs)!)[index]!);
const selected = (tabs: string) => game.find(tabs)!.getComponent(ToggleGroup)!.selected;
const dots = (tabs: string) =>
  game
    .find(tabs)!
    .findComponents(Dot)
    .map(({ count }) => count);
/**
 * Joins the texts of all labels below a node, so a sentence made of several labels can be compared
 * as one.
 */
const words = (path: string) =>
  game
    .find(path)!
    .findComponents(Label)
    .map(({ string }) => string)
    .join(" ");

it("likes a leader once a day, and then opens on the list that still has a like", async () => {
  const { diamond } = LoginData;
  await game.tap("main_btn_menu");
  await game.tap("m_rank");
  // The label is a number followed by a unit, and parseInt stops at the first character that is
  // not a digit.
  const before = Number.parseInt(game.text(await game.see("RankZoneView/Likes")), 10);
  expect(game.findAll("BtnLike")).toHaveLength(3);
  expect(dots("ScoreTabs")).toEqual([1, 1]);
  await game.tap("BtnLike");
  await game.takeRewards();
  expect(game.text("Likes")).toBe(`${before + 1}次`);
  expect(dots("ScoreTabs")).toEqual([0, 1]);
  // The second tap on the same leader must change nothing: the count stays one above the start and
  // the diamonds are paid once.
  await game.tap("BtnLike");
  await game.play(1);
  expect([game.text("Likes"), LoginData.diamond]).toEqual([`${before + 1}次`, diamond + likes.rewards.diamond!]);

  await game.tap("RankZoneView/BtnBack");
  await game.tap("main_btn_menu");
  await game.tap("m_rank");
  await game.see("RankZoneView/Own");
  // The like of the first list is spent, so its dot is 0 and the view opens on the second, at
  // index 1.
  expect(selected("ScoreTabs")).toBe(1);
});

it("explains the avatar frame that a place wins", async () => {
  await game.tap("RankZoneView/eRewardIcon");
  expect(words("ComIconBubble")).toContain("每周结算时登上本区评分榜获得");
});

it("keeps its list when a tab cannot be fetched, and fetches each list once", async () => {
  // Refuses the first fetch of the other zone's list. The view must then stay on tab 0 with its
  // three like buttons instead of showing an empty list.
  game.failNext("/rank/total-show", "refused");
  await tapTab("ZoneTabs", 1);
  await game.play(1);
  expect([selected("ZoneTabs"), game.findAll("BtnLike").length]).toEqual([0, 3]);
  // Goes there, back and there again. The like buttons tell the two lists apart: three on tab 0,
  // none on tab 1.
  for (const tab of [1, 0, 1]) {
    await tapTab("ZoneTabs", tab);
    await game.play(0.6);
    expect(game.findAll("BtnLike")).toHaveLength(tab ? 0 : 3);
  }
  // Two requests for two visits and one failure: the refused one and the one that worked. The last
  // visit uses the list already fetched.
  expect(game.sent("/rank/total-show")).toHaveLength(2);
  await game.tap("RankZoneView/BtnBack");
});

it("leads from the pet score to the ranking of a species, a player's card and back", async () => {
  await game.goto("upPetScore");
  const place = game.text(await game.see("PetScoreUpView/Rank"));
  await game.tap("PetScoreUpView/BtnRank");
  await game.see("RankZonePetView/Own");
  // The place shown beside the pet score must be the same one that the ranking gives for the
  // player.
  expect(words("RankZonePetView/Own/Rank")).toBe(place);
  await game.tap("RankZonePetView/pet10040");
  await game.play(0.6);
  expect(words("RankZonePetView")).toContain("柯基总评分");
  await game.tap(await game.row("RankZonePetView", 0, "Head"));
  await game.tap("PlayerInfoView/BtnClose");
  await game.tap("RankZonePetView/BtnBack");
  await game.tap(game.findAll("PetScoreUpView/BtnGo")[0]!);
  await game.see("PetNewView");
  await game.play(0.6);
  expect(game.find("PetScoreUpView")).toBeNull();
});

it("likes a winner on the podium of prestige", async () => {
  openWithReply(ServerMsg.rank_show, ViewType.RankView);
  await game.tap("RankView/Podium1/BtnLike");
  await game.takeRewards();
  expect(game.sent("/rank/like").at(-1)).toMatchObject({ type: "" });
  expect(dots("RankView/Tabs")).toEqual([0, 0]);
  await game.tap("RankView/BtnBack");
});

it("floats gains, with the places only when there are some, and counts gained places up", async () => {
  // One gain comes without places and one with three, to cover both forms of the text.
  Object.assign(LoginData, { addSpeed: 120, addSpeedRank: 0, addPetScore: 23_456, addPetScoreRank: 3 });
  services.showRankChangUpView!();
  services.showPetScoreUpTitle!();
  await game.see("PetScoreUpTitle");
  expect(words("RankChangeUpView")).toBe("分产提升：120/分钟");
  // 23,456 is cut to 2.34万, not rounded up to 2.35.
  expect(words("PetScoreUpTitle")).toBe("评分提升：2.34万 排名上升：3");

  UIView._ins.destroyAllView();
  Global.addRank = 5;
  ViewManager._ins.showRankUp();
  await game.see("RankUpView");
  // It makes way for a window, and tells later what it has not told yet.
  openWithReply(ServerMsg.rank_show, ViewType.RankView);
  // The window closes the pop-up after half a second, before the count is finished, so the five
  // places must not count as told.
  await game.play(0.5);
  expect(game.find("RankUpView")).toBeNull();
  await game.tap("RankView/BtnBack");
  await game.play(0.5);
  ViewManager._ins.showRankUp();
  await game.play(2);
  // Shows the full +5 again after the interruption. Only when the pop-up has ended by itself is
  // addRank back at 0.
  expect(game.text("RankUpView/Count")).toBe("+5");
  await game.play(2);
  expect([game.find("RankUpView"), game.find("PetScoreUpTitle"), Global.addRank]).toEqual([null, null, 0]);
});

it("tells at the next start that places were lost, and leads to that ranking", async () => {
  game.onServer(({ player }) => {
    // A smaller number is a better place. Lowering the known place by 4 makes the present one look
    // four places worse, which is the loss shown after the restart.
    player.knownPlaces.pet -= 4;
  });
  game = await game.restart();
  expect(game.text(await game.see("RankChangeDownView/Lost"))).toBe("4");
  await game.tap("RankChangeDownView/BtnLook");
  expect(game.text(await game.see("RankZoneView/eRankInfoLabel"))).toBe("宠物总评分");
});
