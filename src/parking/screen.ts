/*
 * Sets the parking view's options and picks the node in it that stands for each kind of reward,
 * with the exit button as the fallback.
 */
import type { Feature } from "#core/feature.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.ParkingView]: { hidesTitle: true, exit: "closeBtn" },
};

const carsPlace = () => findInView(ViewType.ParkingView, "carsNode") ?? exitButton();

export const rewardPlaces: Feature["rewardPlaces"] = {
  "parkExpelCard*": () => findInView(ViewType.ParkingView, "expelCardNode") ?? exitButton(),
  "parkParts*": carsPlace,
  "parkGas*": carsPlace,
};
