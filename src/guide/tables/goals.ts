/*
 * Leads the player through goals, mostly from the goal card to the button that does the task and
 * back to the card. The steps shared by several guides are built once above the table. Without
 * `auto` they don't run on by themselves: the step after them has to be asked for.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { auto, type GuideTables, manual, noFinger, says, talk, tap, undimmed } from "./steps.ts";
import { at, chosenBy, either, goalCard } from "./targets.ts";

/**
 * The same object opens and closes the task guides, so it must stay free of anything that fits
 * just one goal.
 */
const card = tap(goalCard, undimmed);
/**
 * Being manual, this step isn't over when the button is tapped; it takes a `nextGuide` call to
 * reach the closing card.
 */
const upgrade = tap(at("BuildLevelUpView", "BtnUpgrade"), manual, undimmed);
/**
 * Unlike `upgrade`, this ends on the tap itself.
 */
const service = tap(at("BuildLevelUpView", "BtnServer"), undimmed);
/**
 * Index 0 is the first entry of the list, so the list's order decides which facility is pointed
 * at.
 */
const bench = tap(at("BuildCreateView", "FacilityList", 0, "BtnBuild"), undimmed);
/**
 * The mask is off, so nothing around the button is darkened.
 */
const capacity = tap(at("BuildVisitorView", "BtnCapacity"), undimmed);

/** From the goal card to the button that does the task, and back to the card; the harbour; the gold pet. */
export const goalGuides: GuideTables = {
  [GuideEventType.GuideTask_FruitShopBuild]: [card, card],
  [GuideEventType.GuideTask_ClothingShopBuild]: [card, card],
  [GuideEventType.GuideTask_VisitorUpgrade]: [card, card],
  [GuideEventType.GuideTask_FruitShopUpgrade]: [card, upgrade, card],
  [GuideEventType.GuideTask_FruitShopUpgrade2]: [card, upgrade, card],
  [GuideEventType.GuideTask_BBQUpgrade2]: [card, upgrade, card],
  [GuideEventType.GuideTask_ClothingShopUpgrade]: [card, upgrade, card],
  [GuideEventType.GuideTask_FruitShopUpgradeCapacity]: [card, service, card],
  [GuideEventType.GuideTask_ClothingShopUpgradeCapacity]: [card, service, card],
  [GuideEventType.GuideTask_ChairBuild]: [talk("guide_2_1", auto), card, bench, card],
  [GuideEventType.GuideTask_VisitorUpgradeCapacity]: [talk("guide_2_2", auto), card, capacity, card],
  [GuideEventType.GuideVisitorBuild]: [
    tap(at("BuildVisitorView", "BtnUpgrade"), says("guide_visitor1"), noFinger, auto),
  ],
  [GuideEventType.GuideTask_AddGoldPet]: [
    talk("guide_addgoldpet_1", auto),
    tap(either(at("BuildLevelUpView", "addPetNode"), at("BuildLevelUpView", "changePetBtn")), manual, auto),
    tap(chosenBy("GoldPetsSelectView"), says("guide_addgoldpet_3"), undimmed, auto),
    tap(undefined, manual, auto),
  ],
};
