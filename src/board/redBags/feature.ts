import type { Feature } from "#core/feature.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const redBags: Feature = {
  name: "redBags",
  rewardPlaces: {
    "redBag*": () =>
      !Global.isMenuHide && Global.islandActive ? findInView(ViewType.MainButton, "main_btn_menu") : exitButton(),
  },
};
