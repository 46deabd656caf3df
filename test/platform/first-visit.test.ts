/*
 * Follows one new player from the first sign-in to later unlocks, in a single game. The tests must
 * run in the order written, because each takes over the screen, the money and the shops that the
 * one before has left. The server's player is prepared before the start, while later steps go
 * through the driver's taps or change the state of client or server by hand. Time is the engine's
 * clock, so limits in minutes mean game time and do not depend on the speed of the machine.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { front } from "#platform/front.ts";
import { getBuildFinishBuilds, islandData } from "#town/model/IslandProxy.ts";
import { markSigned } from "../../server/daily/welfare/signIn.ts";
import { finishGuides } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
let begun = 0;
beforeAll(async () => {
  // Noted before the start, so that the time for loading and signing in counts towards the limits
  // below.
  begun = clock.now;
  await game.start("1001", "new", (visit) => {
    finishGuides(visit, [GuideEventType.GuideFirst]);
    markSigned(visit);
    visit.player.unlocks.opened.push("newGoal");
  });
});
afterAll(() => game.stop());

/**
 * The clock counts milliseconds: 90,000 since the beginning are 1.5 minutes.
 */
const minutes = () => (clock.now - begun) / 60_000;
const shops = () => getBuildFinishBuilds().length;
/** The button that the finger points at. */
const shownWay = () => game.until(() => game.find("FingerItem")?.parent?.name, 15);

it("signs a new player in and shows them their island", async () => {
  expect(LoginData.uid).toBe(1001);
  await game.seeTown();
  expect(game.faults).toEqual([]);
});

it("greets them with the new-player gift, which they may decline", async () => {
  await game.tap("PaidNewGiftView/BtnClose");
  await game.until(() => !game.find("PaidNewGiftView"));
});

const step = "BuildCreateView/cotent/offlie_btn";
const reward = "BuildCreateView/GetRewardBtn";

/** Buys whatever the panel offers first, until the shop is open. */
async function buildShop() {
  const before = shops();
  while (!game.find(reward)) {
    await game.tap(step);
    // After a tap the panel may show the next step, the reward, or neither for a moment. An absent
    // button counts as 0, so the wait ends only when one of them exists and its box lies above 0.
    await game.until(() => ((game.find(step) ?? game.find(reward))?.worldBox.y ?? 0) > 0);
  }
  await game.tap(reward);
  await game.tap("ComReward2/eBtn");
  await game.until(() => !game.find("BuildCreateView") && game.find("bottomGroup"));
  expect(shops()).toBe(before + 1);
}

async function goOut() {
  await game.tap("MainButton/diceBtn");
  // The dice view exists while the cloud still covers it, so both conditions are needed before
  // anything is tapped.
  await game.until(() => game.find("NewDiceView/BtnRoll") && !game.find("Cloud"));
  await game.play(1);
}

it("shows the way to the first shop, out to the dice, and to the second shop, in little time", async () => {
  expect(await shownWay()).toBe("newGoalNode");
  await game.tap("newGoalNode/Info");
  expect(game.find("FingerItem")).toBeNull();
  await buildShop();
  expect(minutes()).toBeLessThan(2);

  await followGuide(game, GuideEventType.GuideUnlockDice);
  await game.until(() => game.find("NewDiceView/BtnRoll") && !game.find("Cloud"));
  await game.play(1);
  // These are copies of the numbers before the rolls. The sum is compared, so it does not matter
  // which of the two the dice bring.
  const { gold, wood } = LoginData;
  for (let roll = 0; roll < 3; roll++) {
    await game.tap("NewDiceView/BtnRoll");
    // The next roll has to wait until the lock of the last one is gone.
    await game.until(() => !game.find("NewDiceView/eLock"), 20);
  }
  expect(LoginData.gold + LoginData.wood).toBeGreaterThan(gold + wood);
  await game.tap("NewDiceView/eCloseBtn");
  await game.seeTown();

  await game.tap("MainButton/menu_btn_build");
  await game.tap("BuildCreateView/BtnBuildShop");
  await buildShop();
  expect(minutes()).toBeLessThan(5);
  expect(game.faults).toEqual([]);
});

// Asking for just one more than the present income is enough to block the next shop: at a speed of
// 40 it would want 41. The panel must then lead to an upgrade that raises the speed.
it("always leaves a new player something to do", async () => {
  // As later shops do, the next one wants more income than the town has.
  islandData.nextBuilds[0]!.needSpeed = LoginData.speed + 1;
  await game.tap("MainButton/menu_btn_build");
  await game.tap("BuildSpeedView/BtnGoUp");
  const ways = await game.until(() => game.find("BuildSpeedUpView"));
  // Several ways may carry a button of this name; the first in the tree is taken.
  await game.tap([...ways.walk()].find(({ name }) => name === "BtnGo")!);
  const { speed } = LoginData;
  await game.tap("BuildLevelUpView/BtnUpgrade");
  expect(LoginData.speed).toBeGreaterThan(speed);
  expect(game.faults).toEqual([]);
});

it("hands out what the town has earned while the player was away", async () => {
  UIView._ins.destroyAllView();
  const { speed } = LoginData;
  front.left.emit();
  // Sets the clock an hour ahead without stepping it, so the game plays no frames while the player
  // is away.
  clock.now += 60 * 60_000;
  front.returned.emit();
  const button = "OfflineView/BtnNormal";
  await game.until(() => game.find(button));
  const { gold } = LoginData;
  const { attack, ad } = islandData.offlineInfo;
  await game.tap(button);
  await game.tap("ComReward2/eBtn");
  // Income is counted per minute, so an hour is worth 60 times the speed; `attack` and `ad` are
  // added because the payout is smaller by them. A precision of -3 allows a difference below 500:
  // at a speed of 200, anything between 11,500 and 12,500 passes.
  expect(LoginData.gold - gold + attack + ad).toBeCloseTo(60 * speed, -3);
  expect(game.faults).toEqual([]);
});

it("announces an unlock between two rolls, and starts its guide", async () => {
  // Changed on the server only, so the client learns of the unlock through its next roll.
  game.server.game.visit(1001, ({ player }) => (player.unlocks.energySpent = 50));
  await goOut();
  await game.tap("NewDiceView/BtnRoll");
  await followGuide(game, GuideEventType.GuideUnlockBetEnergy);
  await game.tap("UnlockFeatureView/BtnOpen");
  await game.tap("AutoDiceTipView/BtnOk");
  await game.until(() => !game.find("AutoDiceTipView"));
  expect(LoginData.systemUnlock.unlocked).toEqual(["newGoal", "goOut", "betx2", "autoDice"]);
  expect(game.faults).toEqual([]);
});
