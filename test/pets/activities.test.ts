/*
 * Plays the pet wheel, trips, index, training and photo wall against the server in one continuous
 * game. The order of the tests matters, because one test often starts on the view the previous one
 * left open and with the coins and pets it left behind. Some steps change server state or tables
 * directly to make an outcome certain, while the rest go through buttons and check what the client
 * shows or holds.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button } from "#engine";
import { getPetDataById, pet } from "#pets/model/PetsProxy.ts";
import { genesOfQuality, newPet } from "../../server/pets/breeding.ts";
import { wheelSlots } from "../../server/pets/wheel/tables.ts";
import { Game } from "../driver.ts";
import { openTraining } from "./activities.views.ts";

const game = new Game();

/** Spins a wheel on which only one slot can win. */
async function spinTo(id: number, button: string) {
  // The slots are the server's own shared table, changed in place, so the weights are saved first.
  // With id 3 wanted, slot 3 gets weight 1 and the others 0. They are put back after the wait,
  // since the draw has to happen while they are still rigged.
  const weights = wheelSlots.map(({ weight }) => weight);
  for (const slot of wheelSlots) slot.weight = Number(slot.id === id);
  await game.tapAndWait(`PetsLotteryView/${button}`);
  for (const [index, slot] of wheelSlots.entries()) slot.weight = weights[index]!;
}

beforeAll(() =>
  game.start("1001", "veteran", ({ player: { pets, bag }, random }) => {
    // Three SSR pets of one species join the veteran's own. They are drawn with the visit's random
    // source.
    for (let count = 0; count < 3; count++)
      pets.adults.push(newPet(pets, genesOfQuality(random, "SSR", { species: 10010 })));
    // The single coin pays for exactly one spin, so the first test can also see the wheel with
    // none left.
    Object.assign(bag, { petToy: 1000, petTag10010: 100, petCoin: 1 });
  }),
);
afterAll(() => game.stop());

it("frees the wheel after a failed spin, stops on the prize, and leads to the ways to coins without any", async () => {
  await game.goto("petRoller");
  // The failed spin must cost no coin and must release the button, or the rigged spin right after
  // it could not start.
  game.failNext("/pet/roll/roll", "status");
  await game.tapAndWait("PetsLotteryView/Btn1");
  await spinTo(3, "Btn1");
  await game.see("ComReward2");
  // A sector spans 45 degrees, and whole turns are dropped first. An angle of 1900 leaves 100, and
  // 100 / 45 rounds down to 2, the third sector, which belongs to slot 3.
  expect(Math.floor((game.find("PetsLotteryView/wheel")!.angle % 360) / 45)).toBe(2);
  expect(game.find("PetsLotteryView/SpinLock")).toBeTruthy();
  await game.closeRewards();
  // The lock outlasts the reward window, so closing the rewards is what lets the wheel go.
  await game.until(() => !game.find("PetsLotteryView/SpinLock"));
  expect(game.text("PetsLotteryView/Coins")).toBe("0");
  // The button that spun before now opens the ways to get coins, because the count is 0.
  await game.tapAndWait("PetsLotteryView/Btn1");
  await game.tapAndWait("PetsGetGoldView/BtnGoOut");
});

it("forgets the party of a dispatch view that navigation has put away", async () => {
  // Starts on the trips view that the previous test opened last.
  await game.tap(await game.row("PetsEgressView", 0, "BtnGoto"));
  await game.tapAndWait("PetsEgressDispatchView/BtnOnekey");
  // Puts the dispatch view away without its back button, while a party is still chosen. Coming
  // back later must show an empty party.
  UIView._ins.closeAllView();
  await game.play(1);
  await game.goto("petRoller");
  await game.tapAndWait("PetsLotteryView/BtnPlus");
  await game.tapAndWait("PetsGetGoldView/BtnGoOut");
  await game.tap(await game.row("PetsEgressView", 0, "BtnGoto"));
  await game.play(1);
  // Without a party, the button points out the pets.
  await game.tapGrey("PetsEgressDispatchView/BtnDispatch");
  // A squeeze above 1 means the first pet card is being enlarged to draw attention.
  expect(game.find("PetsEgressDispatchView/PetsCardItem")!.findComponent(Button)!.node.squeeze).toBeGreaterThan(1);
  await game.tapAndWait("PetsEgressDispatchView/BtnBack");
});

it("sends a party, speeds it up and collects what it has found; another comes back in the background", async () => {
  await game.tap(await game.row("PetsEgressView", 0, "BtnGoto"));
  await game.tapAndWait("PetsEgressDispatchView/BtnOnekey", 4);
  expect(game.text("PetsEgressDispatchView/Level")).toBe("等级5");
  await game.tapAndWait("PetsEgressDispatchView/BtnDispatch");
  // The party just sent is the first outing. Its first pet stands for the whole party: its
  // `status[2]` is 1 while it is away and 0 once the finds have been collected.
  const [leader] = pet.Data.outings[0]!.petIds;
  expect(getPetDataById(leader!)?.status[2]).toBe(1);
  const clock = game.text("PetsEgressView/Clock");
  await game.play(2);
  // The text has to change by itself, which shows that the countdown runs without any tap.
  expect(game.text("PetsEgressView/Clock")).not.toBe(clock);
  // Kept as a number before the purchase, since `LoginData` changes with it. The difference of 6
  // is the price of speeding up this trip.
  const { diamond } = LoginData;
  await game.tapAndWait("PetsEgressView/BtnSpeedUp");
  await game.tapAndWait("ComAlert/BtnConfirm");
  expect(diamond - LoginData.diamond).toBe(6);
  await game.tapAndWait("PetsEgressView/BtnGet");
  await game.closeRewards();
  expect(getPetDataById(leader!)?.status[2]).toBe(0);
  await game.tap(await game.row("PetsEgressView", 0, "BtnGoto"));
  await game.tapAndWait("PetsEgressDispatchView/BtnOnekey", 4);
  // The answer to this dispatch gets lost, yet the trip has to count: after 31 minutes its finds
  // can be collected like any other's.
  game.failNext("/pet/out", "lost");
  await game.tapAndWait("PetsEgressDispatchView/BtnDispatch");
  await game.skip({ minutes: 31 });
  await game.tapAndWait("PetsEgressView/BtnGet", 2);
  await game.closeRewards();
  // Closes the views from the top down, which uncovers the pet view that the next test taps first.
  for (const button of ["PetsEgressView/BtnBack", "PetsGetGoldView/BtnClose", "PetsLotteryView/BtnBack"])
    await game.tapAndWait(button);
});

it("passes an achievement's finished step, and claims the index's next reward", async () => {
  await game.tapAndWait("PetNewView/btn_book");
  await game.tap(await game.row("PetsDexView", 0));
  await game.play(3);
  expect(game.text("PetsDexTaskView/StepName")).toBe("哈士奇铲屎官");
  await game.tapAndWait("PetsDexTaskView/BtnClose");
  // Remembered before the claim, so the check holds for whatever amount of food the player already
  // has. The reward adds 200.
  const food = LoginData.petProp[0]!;
  await game.tapAndWait("PetsDexView/NextReward/BtnGot");
  await game.closeRewards();
  expect(LoginData.petProp[0]).toBe(food + 200);
  await game.tapAndWait("PetsDexView/BtnBack");
});

it("trains an SSR pet to UR, and that one further", async () => {
  // Opens the view straight from a server reply, so the test does not depend on a way through the
  // menus.
  openTraining();
  await game.see("PetsTrainView");
  // Picks the first entry with a dot. Its id is kept as well, because the row number is no use
  // once the pet has changed quality and is listed under another tab.
  const index = pet.trainData.trainList.findIndex(({ dot }) => dot);
  const { id } = pet.trainData.trainList[index]!;
  await game.tap(await game.row("PetsTrainView/Pets", index));
  await game.tapAndWait("PetsTrainView/BtnTrain");
  await game.see("PetsCultivatingFinishView");
  await game.tapAndWait("PetsCultivatingFinishView/BtnClose");
  await game.tap(game.findAll("PetsTrainView/Tabs/Tab")[1]!);
  await game.tap(await game.row<{ id: number }>("PetsTrainView/Pets", (entry) => entry.id === id));
  await game.tapAndWait("PetsTrainView/BtnTrain", 2);
  // The first training turned SSR into UR, and the second, under the second tab, raised
  // `qualityLvl` to 1.
  expect(getPetDataById(id)).toMatchObject({ quality: "UR", qualityLvl: 1 });
  await game.tapAndWait("PetsTrainView/BtnBack");
  await game.tapAndWait("PetNewView/BtnBack");
});

it("hangs photos from the hub's entry, and claims a gift", async () => {
  await game.tapAndWait("MainButton/menu_btn_explore");
  await game.tap(await game.scrollTo("SelectWayView/petPhoto/eBtnNode"));
  // Waits for no time at all, so that the score can be caught while it is still counting up.
  await game.tapAndWait("PetsActivityPhotoView/BtnAdd", 0);
  const scores = new Set<string>();
  // Twenty looks, 0.1 apart, follow the count. The set drops repeats and keeps the order of first
  // sight, so at least five different values prove that it runs, and the last one must be the
  // final score.
  for (let look = 0; look < 20; look++) {
    scores.add(game.text("PetsActivityPhotoView/Score"));
    await game.play(0.1);
  }
  expect(scores.size).toBeGreaterThan(4);
  expect([...scores].at(-1)).toBe(String(pet.PetPhotoScore));
  expect(game.text("PetsActivityPhotoView/WallCount")).toBe("1/12");
  await game.tapAndWait("PetsActivityPhotoView/Box0");
  await game.closeRewards();
  // The first box is `Box0` on the screen but goes to the server as id "1".
  expect(game.sent("/pet/collect/got-rewards")).toMatchObject([{ id: "1" }]);
});

it("collects the coins for an invited player on a mini-game host", async () => {
  game.addPlayer(1002);
  // Edits the server's player directly. The 8 coins and the guest are in place before the wheel is
  // opened again.
  game.onServer(({ player, now }) => {
    player.invitations.guests = [{ uid: 1002, at: now }];
    player.bag.petCoin = 8;
  });
  await game.goto("petRoller");
  await game.play(1);
  // The channel is a global that later tests share, so it is switched just for opening the view
  // and claiming, then put back.
  const { channel } = Global;
  Global.channel = "wx";
  await game.tapAndWait("PetsLotteryView/BtnPlus");
  await game.tapAndWait("PetsGetGoldView/BtnGot");
  Global.channel = channel;
  await game.closeRewards();
  expect(game.find("PetsGetGoldView/BtnInvite")).toBeTruthy();
  await game.tapAndWait("PetsGetGoldView/BtnClose");
  // The 8 coins plus 2 for the one guest make 10, which the ten-draw of the next test spends.
  expect(game.text("PetsLotteryView/Coins")).toBe("10");
});

it("keeps the wheel locked until the last pet of a ten-draw is revealed, and then tells the score", async () => {
  const got = pet.Data.gotCnt;
  await spinTo(2, "Btn10");
  // Pets are revealed one at a time, and the lock must hold at the start of each. Selling is
  // offered after some of them, so that view is closed if it shows. The score title is absent for
  // the counts 0 to 8 and appears once after the last, at 9.
  for (let revealed = 0; revealed < 10; revealed++) {
    await game.see("PetsCultivatingFinishView");
    expect(game.find("PetsLotteryView/SpinLock")).toBeTruthy();
    await game.play(0.5);
    await game.tapAt({ x: 30, y: 900 });
    await game.tapAndWait("PetsCultivatingFinishView/BtnClose");
    if (UIView._ins.isShow(ViewType.PetsSellView)) await game.tapAndWait("PetsSellView/BtnClose");
    expect(game.findAll("PetScoreUpTitle")).toHaveLength(revealed < 9 ? 0 : 1);
  }
  expect(pet.Data.gotCnt).toBe(got + 10);
  await game.tapAndWait("PetsLotteryView/BtnBack");
});
