/*
 * Follows navigation codes in one running game and checks where each leads: to a view, to the
 * town, to a finger beside a button, or to another island. Before following its codes, each of
 * these tests calls `reset`, which clears away what the last one left and returns to the town. The
 * last test compares the codes followed here with those that the features declare, so the table
 * and the feature list have to grow together.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { features } from "#app/features.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { gotoAimNew } from "#core/flows/navigation/navigation.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { findWay } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { stage } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { leave, type ViewName, type Way } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/** Returns to the town, on a fresh server. */
async function reset(prepare?: Way["prepare"]) {
  // Sent before anything else, so that a finger from the previous case is not taken for the one
  // that the next case looks for.
  EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
  await leave(game, "MainButton");
  await game.follow({ view: "MainButton", title: "town", wait: 0.5, prepare });
}

/** A code, the view that it opens for a veteran, and how often it calls the caller's `done`. */
const codes: [code: string, view: ViewName, done: 0 | 1][] = [
  ["showAdServer", "AdServerMoreAdView", 0],
  ["build", "BuildCreateView", 1],
  ["build2_1", "BuildLevelUpView", 1],
  ["buildPublic2_102", "BuildCreateView", 1],
  ["upgrade", "BuildLevelUpView", 1],
  ["upgrade2_1", "BuildLevelUpView", 1],
  ["lastBuild", "BuildLevelUpView", 1],
  ["bPet2_1", "BuildLevelUpView", 1],
  ["bLvl2_1", "BuildLevelUpView", 1],
  ["bPerson2_1", "BuildLevelUpView", 1],
  ["visitor", "BuildVisitorView", 1],
  ["visitor2", "BuildVisitorView", 1],
  ["map", "MapView", 1],
  ["cargoShip", "FreighterView", 1],
  ["cargoShip_look", "FreighterView", 1],
  ["lostItem", "EventsLooking", 1],
  ["upPetScore", "PetScoreUpView", 0],
  ["upSpeed", "BuildSpeedUpView", 0],
  ["getPetFood", "GetResourceView", 0],
  ["gotDiamond", "GetResourceView", 0],
  ["gotGold", "GetGoldView", 0],
  ["newGold", "MainButton", 1],
  ["dice", "NewDiceView", 1],
  ["fruit", "NewDiceView", 1],
  ["enemy", "AttackRankView", 1],
  ["selectWayView", "SelectWayView", 1],
  ["petFight", "PetSmashView", 1],
  ["jigsaw", "JigsawView", 1],
  ["slingshot", "SlingshotView", 1],
  ["slingshotStone", "SlingshotFreeView", 1],
  ["card", "CardView", 1],
  ["cardShop", "CardGiftView", 1],
  ["chat", "ChatView", 1],
  ["chat_guild", "ChatView", 1],
  ["friend", "FriendView", 1],
  ["shop", "PaidShopView", 1],
  ["shop_diamond", "PaidShopView", 1],
  ["shop_hot3", "PaidShopView", 1],
  ["privilege", "PaidPrivilegeView", 1],
  ["invest", "InvestView", 1],
  ["onlineReward", "OnlineView", 1],
  ["sign", "DailyWelfareView", 1],
  ["dailyTask", "DailyWelfareView", 1],
  ["guild", "GuildMainView", 1],
  ["guildMonster", "GuildMainView", 1],
  ["guildChat", "GuildMainView", 1],
  ["guildOctopusMoreSpirit", "GuildOctopusFreeEnergy", 1],
  ["guildMatch", "BalloonGuildView", 1],
  ["selection", "SelectionView", 1],
  ["limitRankView", "LimitRankView", 0],
  ["Parking", "ParkingView", 1],
  ["pet", "PetNewView", 1],
  ["petRoller", "PetsLotteryView", 0],
  ["worldMating", "PetsPairInfoView", 0],
  ["petBoxView", "PetBoxView", 0],
  ["littlePetView", "LittlePetView", 1],
  ["littlePetShop", "LittlePetShopView", 0],
  ["diamondChange_petFood", "DiamondChangeView", 0],
  ["diamondChange_petBoxKey", "DiamondChangeView", 0],
  ["merge", "MergeView", 1],
  ["mergeEnergy", "MergeEnergy", 1],
  ["mergeWelfare", "MergeWelfareView", 1],
];
/**
 * Kept apart from `codes` because they are judged by leaving the board, not by a view that opens.
 * The last test counts them as followed too.
 */
const waysToTown = ["home", "island"];

it.each(codes)("%s opens %s", async (code, view, calls) => {
  await reset();
  const done = vi.fn();
  gotoAimNew(code, { done });
  await game.see(view);
  // The view is already there; the extra time lets a second call of `done`, a late fault or an
  // early closing come to light.
  await game.play(2);
  // The three results are compared as one array, so a failure shows all of them at once.
  expect([Boolean(game.find(view)), done.mock.calls.length, game.faults]).toEqual([true, calls, []]);
});

it.each(waysToTown)("%s leaves the board", async (code) => {
  await reset();
  await game.goto("dice");
  // Being on the board is not enough: the next code is followed only when the `Cloud` node has
  // gone as well.
  await game.until(() => isOnBoard() && !game.find("Cloud"));
  await game.goto(code);
  await game.until(() => !isOnBoard());
});

// The target is a node path, and the finger must end up near one of the nodes it matches.
// `mergeEnergy` and `selectWayView` bring the finger without the `_hand` ending.
it.each([
  ["bLvl2_1_hand", "BuildLevelUpView/BtnUpgrade"],
  ["bPerson2_1_hand", "BuildLevelUpView/BtnServer"],
  ["bPet2_1_hand", "BuildLevelUpView/addPetNode"],
  ["buildPublic2_102_hand", "BuildCreateView/FacilityList/BtnUpgrade"],
  ["visitor_hand", "BuildVisitorView/BtnUpgrade"],
  ["littlePetView_hand", "LittlePetView/eUpBtn"],
  ["pet_hand", "PetNewView/FeedBtn"],
  ["mergeEnergy", "MergeEnergy/ePayBtn"],
  ["selectWayView", "SelectWayView/eStartBtn"],
  ["shop_hot3_hand", "PaidShopView/payBtn"],
  ["privilege0_hand", "PaidPrivilegeView/AllLifeBtn"],
  ["privilege1_hand", "PaidPrivilegeView/BtnBuy"],
  ["newGold_hand", "MainButton/newGoalNode"],
])("%s puts the finger on %s", async (code, target) => {
  // The goal card shows only while a goal is left.
  await reset(({ player }) => target.endsWith("newGoalNode") && player.goal.index--);
  await game.goto(code);
  // The position is measured once, so the finger needs time to arrive first.
  await game.play(2.5);
  const finger = (await game.see("FingerItem")).toWorld();
  const distances = game
    .findAll(target)
    .map((node) => Math.hypot(node.toWorld().x - finger.x, node.toWorld().y - finger.y));
  // Several nodes may match, and the nearest one counts: with the finger at (300, 400), a node at
  // (330, 440) is 50 away and passes. If none matches, the minimum of an empty list is Infinity
  // and the check fails.
  expect(Math.min(...distances)).toBeLessThan(70);
  // Nearness alone would also hold for a pair outside the screen. With a root height of 1600, the
  // finger may be less than 800 above or below the centre.
  expect(Math.abs(finger.y - stage.centre.y)).toBeLessThan(stage.root.height / 2);
});

it("leaves the board for a look at the ship, and centres later places again", async () => {
  await reset();
  await game.goto("dice");
  await game.until(() => isOnBoard() && !game.find("Cloud"));
  await game.goto("cargoShip_look");
  await game.see("FreighterView");
  await leave(game, "FreighterView");
  const shop = await game.see("mainBuild1");
  // The ship was visited first on purpose: a shift of the picture that outlasted that visit would
  // put this building off centre.
  EventCenter.dispatchEvent(EventConst.IslandFocusBuild, shop.toWorld());
  await game.play(1);
  // With 0 digits, `toBeCloseTo` allows a difference of less than 0.5. Only the height is checked.
  expect(shop.toWorld().y).toBeCloseTo(stage.centre.y, 0);
});

it("switches the island, and leaves the unlocking of the next to the server", async () => {
  await reset();
  await game.goto("passIsland");
  // Matching an array also compares its length, so exactly one request must be listed, while its
  // further fields are ignored. The id is a string here, unlike `islandIdx` below.
  expect(game.sent("/island/unlock-island")).toMatchObject([{ islandId: "3" }]);
  await game.goto("island1");
  await game.until(() => islandData.islandIdx === 1 && !game.find("Cloud"));
});

it("has followed the code of every feature", () => {
  // Codes are compared by the `go` function they resolve to, not by name. Two declared codes that
  // share one function need only one row, whereas a code with a function of its own has to be
  // added above.
  const followed = [...codes.map(([code]) => code), ...waysToTown, "passIsland"].map((code) => findWay(code)?.go);
  const declared = features.flatMap(({ goto = {} }) => Object.entries(goto));
  expect(declared.filter(([, go]) => !followed.includes(go)).map(([code]) => code)).toEqual([]);
});
