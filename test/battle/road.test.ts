/*
 * Plays the hub and the road of stages: a fight for a shop, idle food, wins and losses, the ways
 * to other views and back, and a guide that passes through the hub. The tests share one game and
 * mostly start where the last one ended, so each has to leave the hub or the town as the next
 * expects it. Some change the server's state through onServer, others only the client's data,
 * which they put back.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { SelectWayItem } from "#battle/explore/SelectWayItem.tsx";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { stage } from "#engine";
import { pet, takePets } from "#pets/model/PetsProxy.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { currentIsland } from "../../server/town/visit.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
const openHub = () => game.tap("MainButton/menu_btn_explore");
const isBarShown = () => Boolean(game.find("MenuTop/goldIcon"));

/**
 * Expects PetLineupView to be on its way. Saving the lineup starts the battle, and its playback is
 * skipped; the view that follows is left to the caller.
 */
async function fight() {
  await game.tap("PetLineupView/SaveBtn");
  await game.tap("PetSmashBattleView/BtnSkip");
}

beforeAll(() =>
  game.start("1001", "veteran", ({ player }) => {
    // The town stands at the first four shops of a finished island, a state in which the build
    // button leads to BuildLockView.
    currentIsland(player.town).shops = finishedIsland(2).shops.slice(0, 4);
  }),
);
afterAll(() => game.stop());

it("frees an occupied shop by a fight", async () => {
  await game.tap("MainButton/menu_btn_build");
  await game.tap("BuildLockView/BtnPet");
  await fight();
  await game.see("BuildLockSuccessView");
  await game.play(1);
  expect(MenuCover.isCovering).toBe(true);
  await game.tap("BuildLockSuccessView/BtnBuild");
  await game.tap("BuildCreateView/BtnClose");
});

it("holds announcements back only until the hub opens, also after a second tap", async () => {
  // The second call comes before the first has opened the hub. It must not leave isUnlockWait set
  // for good once the hub is there.
  for (let taps = 0; taps < 2; taps++) DataProxy.gotoAimNew("selectWayView");
  await game.see("SelectWayView");
  await game.play(1);
  expect(Global.isUnlockWait).toBe(false);
  await game.tap("SelectWayView/BtnBack");
});

it("claims the idle food, which then gathers anew", async () => {
  await openHub();
  await game.see("SelectWayView");
  const before = LoginData.petProp[0]!;
  // Read before the claim, which sets the text back to 0. The same number must then have been
  // added to petProp[0].
  const food = Number(game.text("SelectWayView/IdleFood"));
  await game.tap("SelectWayView/BtnIdle");
  await game.tap("PetOnHookView/BtnReward");
  await game.closeRewards();
  expect([LoginData.petProp[0], game.text("SelectWayView/IdleFood")]).toEqual([before + food, "0"]);
  await game.play(90);
  expect(game.text("SelectWayView/IdleFood")).toBe("1");
});

it("wins two stages in a row, and loses against a far stronger team", async () => {
  await game.tap("SelectWayView/Stage4");
  await game.tap("PetChallengeView/BtnStart");
  await fight();
  await game.tap("PetChallengeSuccessView/BtnNext");
  // BtnNext goes straight into the next battle with no lineup in between, so fight() would wait
  // here for a view that does not come.
  await game.tap("PetSmashBattleView/BtnSkip");
  await game.tap("PetChallengeSuccessView/BtnOk");
  await game.closeRewards();
  expect(game.text("SelectWayView/RoadTitle")).toBe("青草小径:1-6");

  // With 99 stages passed the next is 5-20, the hundredth at twenty to a chapter. Losing it must
  // leave the title as it is.
  game.onServer(({ player }) => (player.road.passed = 99));
  await game.tap("SelectWayView/eStartBtn");
  await game.tap("PetChallengeView/BtnStart");
  await fight();
  await game.tap("PetChallengeDefeatedView/BtnAgain");
  expect(game.text("SelectWayView/RoadTitle")).toBe("星光舞台:5-20");
});

it.each([
  ["dice", "NewDiceView/eCloseBtn"],
  ["petPeak", "PetPeakView/BtnBack"],
  ["petPhoto", "PetsActivityPhotoView/BtnBack"],
  ["redFlower", "ComTaskView/BtnClose"],
])("leads to %s and back", async (key, exit) => {
  await game.play(1);
  // The list may hold the entry outside the visible part, where a tap would not reach it.
  await game.scrollTo(game.find(`SelectWayView/${key}`)!);
  await game.tap(`SelectWayView/${key}/eBtnNode`);
  await game.tap(exit);
  await game.play(1);
  // Back in the hub, the bar of the town must still be hidden.
  expect([game.find("SelectWayView"), isBarShown()].map(Boolean)).toEqual([true, false]);
});

it("leads a player with five pets to the pet boxes, and back to the challenge", async () => {
  const { adultList } = pet.Data;
  // Five pets are one short of the six that are needed. Just the client's list is cut, and it is
  // put back before the challenge closes so that later tests have the full team.
  pet.Data.adultList = adultList.slice(0, 5);
  await game.tap("SelectWayView/eStartBtn");
  await game.tap("PetChallengeView/BtnStart");
  await game.tap("BuildLockPetHelpView/BtnGo");
  await game.tap("PetBoxView/BtnBack");
  pet.Data.adultList = adultList;
  await game.tap("PetChallengeView/BtnClose");
});

it("opens the league's row as soon as there are pets enough", async () => {
  const { adultList } = pet.Data;
  const { activity } = LoginData;
  // A copy is changed, not the object itself, so that the last line can put the old activity back
  // unharmed.
  LoginData.activity = { ...activity, petFight: { ...activity.petFight!, unlock: 0 } };
  takePets({ adultList: adultList.slice(0, 5) });
  const condition = "拥有6只宠物即可参加";
  const reply = { title: "", des: condition, dot: 0, beginRemain: 0, endRemain: 0, sortId: 0 };
  // The row stands on the stage by itself, outside the hub. It has to follow takePets on its own,
  // and the test has to destroy it.
  const row = stage.root.add(SelectWayItem({ entry: { key: "petSmash", ...reply } }));
  // A pair of opposites: either the condition is written on the row, or its button is there.
  const state = () => [game.text(row).includes(condition), Boolean(game.find("eBtnNode", row))];
  expect(state()).toEqual([true, false]);
  takePets({ adultList });
  expect(state()).toEqual([false, true]);
  row.destroy();
  LoginData.activity = activity;
});

it("stays at the last stage once the road is done, though the answer to its fight was lost", async () => {
  await game.tap("SelectWayView/BtnBack");
  await game.until(isBarShown);
  game.onServer(({ player }) => {
    player.road.passed = 99;
    // The bonus is there to win the last stage, which the same team has lost before.
    player.pets.followerBonus = [500, 500, 500];
  });
  await openHub();
  await game.tap("SelectWayView/eStartBtn");
  await game.tap("PetChallengeView/BtnStart");
  // The server counts the win, but the client never gets the answer. It must still find out that
  // the road is done: the title stays at 5-20, and the start button opens no challenge.
  game.failNext("/select-road/fight", "lost");
  await game.tap("PetLineupView/SaveBtn");
  await game.play(1);
  await game.tap("SelectWayView/eStartBtn");
  await game.play(1);
  expect([game.text("SelectWayView/RoadTitle"), game.find("PetChallengeView")]).toEqual(["星光舞台:5-20", null]);
});

it("goes on with the jigsaw guide after a board that was entered without the hub", async () => {
  await game.tap("SelectWayView/BtnBack");
  await game.until(isBarShown);
  // Enters the board directly, so no hub lies beneath it when the guide leads back there.
  await game.goto("dice");
  await game.play(2);
  services.setGuideStep?.(GuideEventType.GuideJigsawGet, 2);
  services.showGuide?.(GuideEventType.GuideJigsawGet, 2);
  await followGuide(game, GuideEventType.GuideJigsawGet, { until: 3 });
  await game.see("SelectWayView");
  // The cloud of the way back is still leaving.
  await game.play(1.5);
  await followGuide(game, GuideEventType.GuideJigsawGet, { until: 4 });
  await game.play(1);
  // Exactly one request: the guide has opened the jigsaw, and has not done so twice.
  expect(game.sent("/jigsaw/show")).toHaveLength(1);
});
