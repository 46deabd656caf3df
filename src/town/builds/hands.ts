import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { partOfRow, pointAt } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { getBuildById, getNowBuild, getPublicIndex } from "../model/IslandProxy.ts";
import { goldPetOf } from "../model/shopRecord.ts";
import { showGuideIn } from "./guide.ts";

/** What to point at among a shop's upgrades. */
export enum buildLevelHandType {
  goldPet = "goldPet",
  buildLvl = "buildLvl",
  personLvl = "personLvl",
}

const view = ViewType.BuildLevelUpView;
const goldPetGuide = 47;

export function showBuildLevelHand(kind: buildLevelHandType, shop: number) {
  if (!ComponentManager._ins.find(view, "View")) return;
  Global.isNewGoalGuide = true;
  if (kind === buildLevelHandType.buildLvl) pointAt(view, "BtnUpgrade");
  else if (kind === buildLevelHandType.personLvl) pointAt(view, "BtnServer");
  else showGoldPet(shop);
}

/** The first time a guide explains the gold pet; later the finger is enough. */
function showGoldPet(shop: number) {
  const build = getBuildById(shop);
  if (!build) return;
  const hasPet = goldPetOf(build).petId > 0;
  // Who has placed a pet needs no lesson.
  if (hasPet) services.setGuideStep?.(goldPetGuide, services.getGuideDataStepCnt?.(goldPetGuide) ?? 0);
  else if (services.getGuideStep?.(goldPetGuide) === 0) return showGuideIn(200, goldPetGuide, 0);
  pointAt(view, hasPet ? "changePetBtn" : "addPetNode");
}

/** The button that builds a facility or improves it, while its row is shown. */
export const facilityButton = (facility: number) =>
  ["BtnBuild", "BtnUpgrade"]
    .map((name) => partOfRow(ViewType.BuildCreateView, "FacilityList", getPublicIndex(facility), name))
    .find((node) => node?.activeInTree);

export const showPublicHand = (facility: number) => pointAt(ViewType.BuildCreateView, facilityButton(facility));

/** The button with which the next shop goes on: its first affordable step, its opening, or its start. */
export function shopButton() {
  const view = ViewType.BuildCreateView;
  const rows = [...(UIView._ins.getView(view)?.walk() ?? [])].filter(
    (node) => node.name === "offlie_btn" && node.activeInTree,
  );
  const steps = getNowBuild()?.nextDecorate ?? [];
  const first = steps.findIndex(({ costType, costNum }) => DataProxy.isCostEnough(costType, costNum));
  const others = ["GetRewardBtn", "BtnBuildShop", "BtnUpSpeed"].map((name) => ComponentManager._ins.find(view, name));
  return rows[first] ?? rows[0] ?? others.find(Boolean) ?? null;
}
