/*
 * Looks after the grown pets: levels, name, lock, quality, bin and release, by way of the details
 * view and the manager's panel. The first tests follow a single pet, which is levelled, renamed,
 * raised, reset and binned while its details stay open from test to test, so each relies on the
 * one before. Later tests pick other rows and compare with counts taken at their own start. Where
 * a request is made to fail, the views must end up in agreement with what the server has really
 * done.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { Game } from "../driver.ts";
import { press } from "./roster.views.ts";

const game = new Game();

beforeAll(() =>
  game.start("1001", "veteran", ({ player }) => {
    // The amounts are part of the tests: the food covers one level and then ten more but not
    // another ten, and the toys cover one rise in quality but not the next.
    Object.assign(player.bag, { petFood: 3000, petToy: 150, petMedicine: 50 });
    for (const adult of player.pets.adults) {
      player.bag[`petTag${adult.species}`] = 100;
      // Pets of a lineup cannot leave the roster.
      adult.teams = [];
    }
    player.league.team = [];
  }),
);
afterAll(() => game.stop());

it("levels a pet up, asks before ten levels, and offers food when it is short", async () => {
  await game.goto("pet");
  await press(game, ["PetNewView/ePetList", 1], "PetInfoView/BtnLevelUp");
  expect(game.text("PetInfoView/PetLevel")).toBe("26");
  expect(game.findAll("PetInfoView/RiseMark")).toHaveLength(8);
  // The second tab selects steps of ten, so the confirmed tap leads from level 26 to 36.
  await game.tap(game.findAll("PetInfoView/Steps/Tab")[1]!);
  await press(game, "PetInfoView/BtnLevelUp", "CommonConfirmView/BtnConfirm");
  expect(game.text("PetInfoView/PetLevel")).toBe("36");
  await press(game, "PetInfoView/BtnLevelUp", "GetResourceView/BtnClose");
  // The third tap has opened the offer of food instead of sending a request, so the count stays at
  // two.
  expect(game.sent("/pet/upgrade")).toHaveLength(2);
});

it("opens no offer for a quick tap after the last affordable level", async () => {
  const { id, upgradeLvlNeed } = pet.Data.adultList.find(({ lvls }) => lvls[0] === 36)!;
  // Gives the server and the client exactly the price of one more level; the assignment inside the
  // callback returns that amount for the client's copy.
  LoginData.petProp[0] = game.onServer(({ player }) => (player.bag.petFood = upgradeLvlNeed[0].need));
  await game.tap(game.findAll("PetInfoView/Steps/Tab")[0]!);
  await game.play(1);
  // The first tap uses up the food. The second comes before the view has settled and must neither
  // raise the level again nor open the offer.
  await game.tapTwice("PetInfoView/BtnLevelUp");
  await game.play(0.5);
  expect([pet.Data.adultList.find((adult) => adult.id === id)?.lvls[0], game.find("GetResourceView")]).toEqual([
    37,
    null,
  ]);
  // Restores the food on both sides, as the client is not told of a direct change on the server.
  game.onServer(({ player }) => (player.bag.petFood = 3000));
  LoginData.petProp[0] = 3000;
});

it("renames and locks it, and browses around the ends of the roster", async () => {
  await press(game, "PetInfoView/BtnRename");
  // Thirteen characters are typed and the name is expected to keep twelve, so the final "k" is cut
  // off. The "&" and "=" must survive the request.
  await game.type("PetsManagerChangeNameView/Input", "A&B=cdefghijk");
  await press(game, "PetsManagerChangeNameView/BtnChange", "PetInfoView/BtnLock");
  const place = pet.Data.adultList.findIndex(({ name }) => name === "A&B=cdefghij");
  expect(pet.Data.adultList[place]).toMatchObject({ lock: 1 });
  // One tap more than the pet's index passes the beginning: from index 2, three taps to the left
  // go to 1, to 0 and round to the last pet. As many to the right lead back.
  const tapEachTime = (button: string) => press(game, ...Array<string>(place + 1).fill(`PetInfoView/${button}`));
  await tapEachTime("BtnLeft");
  expect(game.text("PetInfoView/Score")).toBe(`${pet.Data.adultList.at(-1)?.score}`);
  await tapEachTime("BtnRight");
  expect(game.text("PetInfoView/PetName")).toBe("A&B=cdefghij");
});

it("raises it to UR with a presentation, offers the toys that the next step lacks, and resets it in place", async () => {
  const { prestige } = LoginData;
  await press(game, "PetInfoView/BtnUpQuality", "PetUpQualityView/BtnTrain");
  await game.play(2);
  await press(game, "PetsCultivatingFinishView/BtnClose");
  expect(game.text(game.findAll("PetUpQualityView/Next")[0]!)).toBe("UR+1");
  expect(LoginData.prestige).toBe(prestige + 20);
  await game.play(2);
  await press(game, "PetUpQualityView/BtnTrain");
  // The purchase covers just the 110 toys that are lacking, at two diamonds each.
  expect(game.text("DiamondConfirmView")).toContain("花费 220 钻石购买110 个宠物玩具");
  await press(game, "DiamondConfirmView/BtnClose");
  await press(game, "PetUpQualityView/BtnClose", "PetInfoView/BtnReset", "CommonConfirmByDiamondView/BtnConfirm");
  await game.takeRewards();
  expect(game.text("PetInfoView/PetLevel")).toBe("1");
  // The reset takes back the 20 prestige that the rise in quality had brought.
  expect(LoginData.prestige).toBe(prestige);
});

it("moves it into the bin and back, buys a slot, and releases another", async () => {
  // Gives occupied and free cells, so their sum is the size of the bin: 2 and 8 make ten slots,
  // and 0 and 11 show the one bought later.
  const cells = () => ["PetCell", "FreeCell"].map((name) => game.findAll(`PetRecycleView/${name}`).length);
  await press(game, "PetInfoView/BtnToBin", "CommonConfirmView/BtnConfirm", "PetNewView/BtnRecycle");
  expect(cells()).toEqual([2, 8]);
  await press(game, "PetRecycleView/PetCell");
  // A pet in the bin can be looked at but not raised or renamed.
  expect(game.find("PetInfoView/BtnUpQuality")).toBeNull();
  expect(game.find("PetInfoView/BtnRename")?.getComponent(Button)?.interactable).toBe(false);
  await press(game, "PetInfoView/BtnRestore");
  expect(pet.Data.adultList).toHaveLength(12);
  await press(game, "PetRecycleView/PetCell", "PetInfoView/BtnSell", "PetsManagerTipView/BtnConfirm");
  await game.takeRewards();
  // The button lies behind the cells, so it must be scrolled into view before it can be tapped.
  await game.scrollTo(game.find("PetRecycleView/BtnBuy")!);
  await press(game, "PetRecycleView/BtnBuy");
  expect(cells()).toEqual([0, 11]);
  await press(game, "PetRecycleView/BtnClose");
});

it("opens a full bin instead of asking whether one more pet may go there", async () => {
  await press(game, ["PetNewView/ePetList", 3]);
  const { trashCanFree } = LoginData;
  // Sets the client's count alone. The test is about the client's own decision to show the bin,
  // and the old value is put back afterwards.
  LoginData.trashCanFree = 0;
  await press(game, "PetInfoView/BtnToBin", "PetRecycleView/BtnClose");
  expect(["PetInfoView", "CommonConfirmView"].map((name) => game.find(name))).toEqual([null, null]);
  LoginData.trashCanFree = trashCanFree;
});

it("closes the details of a pet that has moved although the answer was lost", async () => {
  const count = pet.Data.adultList.length;
  await press(game, ["PetNewView/ePetList", 3]);
  // The server moves the pet but its answer never arrives. The details must still close and the
  // roster shrink by one; the way back from the bin is tested alike.
  game.failNext("/pet/put-in-trask-can", "lost");
  await press(game, "PetInfoView/BtnToBin", "CommonConfirmView/BtnConfirm");
  await game.play(1);
  expect([game.find("PetInfoView"), pet.Data.adultList.length]).toEqual([null, count - 1]);
  await press(game, "PetNewView/BtnRecycle", "PetRecycleView/PetCell");
  game.failNext("/pet/take-out-from-trask-can", "lost");
  await press(game, "PetInfoView/BtnRestore");
  await game.play(1);
  expect(["PetInfoView", "PetRecycleView/PetCell"].map((name) => game.find(name))).toEqual([null, null]);
  await press(game, "PetRecycleView/BtnClose");
});

it("trains once for a double tap, and shows the prestige on the resource bar after leaving the home", async () => {
  const { prestige } = LoginData;
  // Earlier tests have trained as well, so the requests are counted from here.
  const trained = game.sent("/pet/train/train").length;
  await press(game, ["PetNewView/ePetList", 10], "PetInfoView/BtnUpQuality");
  await game.tapTwice("PetUpQualityView/BtnTrain");
  await game.play(0.5);
  expect([game.sent("/pet/train/train").length - trained, game.find("DiamondConfirmView")]).toEqual([1, null]);
  await press(game, "PetUpQualityView/BtnClose", "PetInfoView/BtnBack", "PetNewView/BtnBack");
  await game.play(2);
  expect(LoginData.prestige).toBeGreaterThan(prestige);
  expect(game.text("MenuTop/prestigeLabel")).toBe(`${LoginData.prestige}`);
  // Goes back to the home, from which the next test opens the manager's panel.
  await game.goto("pet");
  await game.play(0.6);
});

it("keeps the manager's panel after a failed release, and counts down after one that worked", async () => {
  // Reads the leading digits and ignores what follows them, so a text such as "12/60" gives 12.
  const count = () => Number.parseInt(game.text("PetsManagerView/Count"), 10);
  openView(ViewType.PetsManagerView);
  await game.see("PetsManagerView");
  await game.play(0.6);
  await press(game, "PetsManagerView/BtnHelp");
  expect(game.text("PetsManagerView/HelpLabel")).toContain("保留8只");
  await game.play(3);
  game.failNext("/pet/sell", "refused");
  await press(game, ["PetsManagerView/PetList", 2], "PetsManagerInfoView/Nature", "PetsManagerInfoView/BtnCloseTip");
  await press(game, "PetsManagerInfoView/BtnSell", "PetsManagerTipView/BtnConfirm");
  // The refusal leaves the count as it was and the panel open, so the very same button can be
  // pressed again below.
  expect(count()).toBe(12);
  await press(game, "PetsManagerInfoView/BtnSell", "PetsManagerTipView/BtnConfirm");
  await game.takeRewards();
  expect(count()).toBe(11);
  expect(game.find("PetsManagerInfoView")).toBeNull();
});
