import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { auto, type GuideTables, margins, pictured, rect, says, still, talk, tap, undimmed, wayOut } from "./steps.ts";
import { at, chosenBy, either, exploreRow } from "./targets.ts";
import { unlock } from "./unlocks.ts";

const firstBed = tap(
  either(chosenBy("PetNewView"), chosenBy("PetsView")),
  pictured(either(at("PetNewView", "BtnBed"), at("PetNewView", "PetsAdornBedItem"))),
);

/** Feeding and breeding the first pets, and the first pet battle. */
export const petGuides: GuideTables = {
  [GuideEventType.GuidePet]: [
    unlock,
    tap(at("MainButton", "menu_btn_pet"), says("guide_pets1"), margins(20)),
    talk("guide_pets2", auto),
    firstBed,
    talk("guide_pets3", auto),
    tap(at("PetsCultivatingView", "BtnFeed"), pictured(at("PetsCultivatingView", "Nook"))),
    talk("guide_pets4", still, auto),
    tap(at("PetsCultivatingView", "BtnClose"), wayOut),
    tap(at("PetsCultivatingFinishView", "BtnClose"), undimmed, wayOut),
    talk("guide_pets5", still, auto),
    firstBed,
    tap(at("PetsPairView", "PetList", 0), rect, auto),
    tap(at("PetsPairView", "PetList", 1), rect, auto),
    tap(at("PetsPairView", "BtnPair")),
    talk("guide_pets6", still, auto),
  ],
  [GuideEventType.GuidePetSmash]: [
    talk("guide_petMatch1", auto),
    tap(exploreRow("petSmash"), rect),
    talk("guide_petMatch2", auto),
    tap(at("PetSmashView", "BtnLineup")),
    talk("guide_petMatch3", auto),
    tap(at("PetLineupView", "PetList", 0), auto),
    talk("guide_petMatch4", auto),
    tap(at("PetLineupView", "OnKeyBtn"), auto),
    talk("guide_petMatch5", auto),
    tap(at("PetLineupView", "SaveBtn"), auto),
    talk("guide_petMatch6", auto),
    tap(at("PetSmashView", "BattleBtn")),
  ],
};
