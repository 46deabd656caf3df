/*
 * Takes the player through feeding and pairing the first pets, then through choosing a line-up and
 * starting a battle. Targets are functions, which lets a step depend on what the player has done
 * by the time it is resolved. Where several pets will do, `orAnyOf` accepts the others beside the
 * one pointed at.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import {
  auto,
  type GuideTables,
  margins,
  orAnyOf,
  pictured,
  rect,
  says,
  still,
  talk,
  tap,
  undimmed,
  wayOut,
} from "./steps.ts";
import { at, chosenBy, either, exploreRow, type Target } from "./targets.ts";
import { unlock } from "./unlocks.ts";

/**
 * Used before feeding and again before pairing. Either view may supply the bed, and a tap on the
 * picture counts for it too.
 */
const firstBed = tap(
  either(chosenBy("PetNewView"), chosenBy("PetsView")),
  pictured(either(at("PetNewView", "BtnBed"), at("PetNewView", "PetsAdornBedItem"))),
);

/**
 * Places count from 0; the guide uses 0 and 1.
 */
const dog = (place: number) => at("PetsPairView", "PetList", place);
/**
 * `dogLeft` calls this when it is resolved itself: a mark found on place 0 sends it to place 1,
 * and no mark sends it to place 0. Calling it while the tables load would fix the answer too
 * early.
 */
const isFirstChosen = at("PetsPairView", "PetList", 0, "Checked");
/** Either dog may be chosen first. */
const dogLeft: Target = () => dog(isFirstChosen() ? 1 : 0)();
/**
 * It is handed straight to `map`, which also passes an index and the array; taking one parameter
 * keeps those out of the path.
 */
const fighter = (place: number) => at("PetLineupView", "PetList", place);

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
    tap(dog(0), rect, orAnyOf([dog(1)]), auto),
    tap(dogLeft, rect, auto),
    tap(at("PetsPairView", "BtnPair")),
    talk("guide_pets6", still, auto),
  ],
  [GuideEventType.GuidePetSmash]: [
    talk("guide_petMatch1", auto),
    tap(exploreRow("petSmash"), rect),
    talk("guide_petMatch2", auto),
    tap(at("PetSmashView", "BtnLineup")),
    talk("guide_petMatch3", auto),
    tap(fighter(0), orAnyOf([1, 2, 3, 4, 5].map(fighter)), auto),
    talk("guide_petMatch4", auto),
    tap(at("PetLineupView", "OnKeyBtn"), auto),
    talk("guide_petMatch5", auto),
    tap(at("PetLineupView", "SaveBtn"), auto),
    talk("guide_petMatch6", auto),
    tap(at("PetSmashView", "BattleBtn")),
  ],
};
