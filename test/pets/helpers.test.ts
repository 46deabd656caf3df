/*
 * Follows the little pets through team, fight, upgrade and exchange, and then the gold pets that
 * raise a shop's income. Views are closed before each test, but the player's progress stays: the
 * fight shows the team chosen just before, and the last test moves the pet that the guide placed
 * in the one before it.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Sprite } from "#engine";
import { shownStep } from "#guide/machine/machine.ts";
import { getPetDataById, pet } from "#pets/model/PetsProxy.ts";
import { PetDot } from "#pets/wire.ts";
import { getBuildById } from "#town/model/IslandProxy.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
const texts = (path: string) => game.findAll(path).map((node) => game.text(node));

async function tapCell(index: number) {
  await game.tap(await game.row("LittlePetView", index));
  await game.play(0.6);
}

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    // Exactly enough for the small diamond exchange and too little for the larger one.
    visit.player.bag.diamond = 60;
    setGuideStep(visit, GuideEventType.GuideTask_AddGoldPet, 0);
    setGuideStep(visit, GuideEventType.FirstGetLittlePet, 0);
  }),
);
beforeEach(async () => {
  UIView._ins.closeAllView();
  await game.play(1);
});
afterAll(() => game.stop());

it("changes the team of little pets, and forgets a refused change", async () => {
  await game.goto("littlePetView");
  await game.play(0.6);
  await tapCell(3);
  // Row 3 brings in 401 ahead of 302, and row 0 adds 101 at the end.
  expect(pet.littlePetData.onBattleList).toEqual([401, 302]);
  await tapCell(0);
  expect(pet.littlePetData.onBattleList).toEqual([401, 302, 101]);
  await tapCell(1);
  // The third tap is turned down without a request, so the count stays at the two accepted
  // changes.
  expect(game.sent("/little-pet/set-on-team")).toHaveLength(2);
  // Tapping the first member of the team takes 401 out again, and the others keep their order.
  await game.tap(game.findAll("LittlePetView/LittleUpPetCell")[0]!);
  await game.play(0.6);
  expect(pet.littlePetData.onBattleList).toEqual([302, 101]);
  expect(texts("LittlePetView/Effect")).toEqual(["上阵宠物智力\n+3.00%", "上阵宠物耐力\n+1.00%"]);
});

it("brings the team of little pets into a fight", async () => {
  await game.goto("petFight");
  await game.tapInTurn("PetSmashView/BattleBtn");
  await game.see("PetSmashBattleView");
  await game.play(2);
  const pictures = [...game.find("SelfInfoNode")!.walk()].map((node) => node.getComponent(Sprite)?.src ?? "");
  // Takes the three digits out of each picture name: `littlePet302` gives "302". Nodes without a
  // picture or with another one give an empty list, which `flatMap` drops.
  expect(pictures.flatMap((src) => src.match(/littlePet(\d{3})/)?.[1] ?? [])).toEqual(["302", "101"]);
});

it("upgrades all little pets, and then shows the ways to more", async () => {
  const score = LoginData.totalPetScore;
  await game.goto("littlePetView");
  await game.tapInTurn("LittlePetView/eUpBtn");
  expect(texts("LittlePetUpView/New")).toEqual(["3", "2", "2", "2"]);
  // The announced gain must equal the real change in the total score, measured from before the
  // upgrade.
  expect(Number(game.text("LittlePetUpView/AddScore"))).toBe(LoginData.totalPetScore - score);
  expect(pet.Data.petDot[PetDot.littlePets]).toBe(0);
  await game.tapAt({ x: 20, y: 200 });
  // Nothing is left to upgrade now, so the same button offers the ways to more little pets.
  await game.tapInTurn("LittlePetView/eUpBtn");
  await game.tapInTurn("ComGotoView/BtnGo");
  await game.see("LittlePetShopView");
});

it("exchanges little pets from the merge board, and shows the new rates at a new level", async () => {
  await game.goto("merge");
  await game.tapInTurn("MergeView/btnLittlePet");
  await game.tapInTurn("LittlePetShopView/diamond/BtnOption2");
  // The larger exchange costs more than the player has. The client notices this itself and shows
  // where to get diamonds, without asking the server.
  expect(game.sent("/little-pet/exchange")).toHaveLength(0);
  await game.tapInTurn("GetResourceView/BtnClose");

  await game.tapInTurn("LittlePetShopView/diamond/BtnOption1");
  await game.closeRewards();
  expect(LoginData.diamond).toBe(0);
  await game.see("SurveyView");
  // The survey opened after the first exchange. It is destroyed here so that the check at the end
  // can tell whether the second exchange opens it again.
  UIView._ins.destroyView(ViewType.SurveyView);

  await game.tapInTurn("LittlePetShopView/heart/BtnOption2");
  await game.closeRewards();
  await game.play(1.5);
  expect(game.text("LittlePetShopView/Level")).toBe("LV.2");
  expect(texts("LittlePetRewardRateView/CurrentRate").slice(0, 3)).toEqual(["60.00%", "28.00%", "9.00%"]);
  expect(game.find("SurveyView")).toBeFalsy();
});

it("flips the next rates away at the top level", async () => {
  // The old weights hold the current level and the next, while the new ones hold just one level.
  // That makes level 2 the top: its 0.57 moves into the current column as 57.00%, and the next
  // level and rate turn into dashes.
  const oldData = { lvl: 1, exp: [0, 1], list: [], gotCnt: [3, 10], weights: [[1], [0.57]] } as const;
  const data = { oldData, newData: { ...oldData, lvl: 2, weights: [[0.57]] }, refresh: true };
  openView(ViewType.LittlePetRewardRateView, data as never);
  await game.see("LittlePetRewardRateView");
  await game.play(1.5);
  const shown = ["CurrentRate", "NextLevel", "NextRate"].map((name) => texts(`LittlePetRewardRateView/${name}`)[0]);
  expect(shown).toEqual(["57.00%", "-", "-"]);
});

it("guides the best pet into a shop, whose income rises", async () => {
  await game.goto("upgrade1_1");
  await game.tapInTurn("BuildLevelUpView/BtnClose");
  // Taken before the guide places the pet, to compare with the values read afterwards.
  const [speed, { buildSpeed, speedVals }] = [LoginData.speed, getBuildById(1)!];
  await game.goto("bPet1_1_hand");
  await followGuide(game, GuideEventType.GuideTask_AddGoldPet, { until: 3 });
  await game.play(1);
  expect(shownStep()).toBeNull();
  const shop = getBuildById(1)!;
  expect(getPetDataById(shop.petVals[2])).toMatchObject({ quality: "UR", bindBuild: shop.name });
  // The pet adds 60% of the shop's first speed value. A precision of -0.5 allows a difference of
  // up to about 1.58, which leaves room for rounding. The total income must then rise by exactly
  // as much as the shop's.
  expect(shop.buildSpeed - buildSpeed).toBeCloseTo(0.6 * speedVals[0]!, -0.5);
  expect(LoginData.speed - speed).toBe(shop.buildSpeed - buildSpeed);
  expect(game.find("BuildLevelUpView/PetSlot/PetsQualityItem")).toBeTruthy();
});

it("moves a gold pet after a confirmation, also when the first try fails and the second's answer is lost", async () => {
  // The third place in `petVals` holds the id of the gold pet at work, or 0 if there is none.
  const petId = getBuildById(1)!.petVals[2];
  await game.goto("upgrade1_2");
  await game.tapInTurn("BuildLevelUpView/addPetNode");
  expect(game.findAll("GoldPetsSelectView/GoldPetSelectItem")).toHaveLength(pet.Data.adultList.length);
  await game.tap("GoldPetsSelectView/BtnClose");
  // Without a free pet the guide points at this one, and is over when the question comes.
  pet.Data.adultList = pet.Data.adultList.filter(({ id }) => id === petId);
  // Sets the guide back so that it runs again, this time with the one pet that already has a shop.
  services.setGuideStep?.(GuideEventType.GuideTask_AddGoldPet, 1);
  await game.tapInTurn("BuildLevelUpView/addPetNode");
  await followGuide(game, GuideEventType.GuideTask_AddGoldPet, { until: 3 });
  // The two outcomes are used up in order. After the refusal the question stays open for a second
  // try. That one reaches the server although its answer is lost, so the view still closes and the
  // pet ends up in shop 2, with shop 1 empty.
  game.failNext("/island/set-gold-pet", "refused", "lost");
  await game.tapInTurn("GoldPetsChangeView/BtnConfirm");
  await game.tapInTurn("GoldPetsChangeView/BtnConfirm");
  await game.until(() => !game.find("GoldPetsChangeView"));
  expect([1, 2].map((id) => getBuildById(id)!.petVals[2])).toEqual([0, petId]);
  await game.tapInTurn("BuildLevelUpView/changePetBtn");
  await game.see("GoldPetsSelectView");
  // The client's list was cut to this one pet, which already works here, so there is nothing to
  // change to.
  expect(game.find("GoldPetsSelectView/eChangeBtn")).toBeNull();
});
