/*
 * Registers the red bag push and the place where red bag rewards go: the menu button while the
 * island is active with its menu showing, otherwise the exit button.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/** The gifts that players send each other. */
export const redBags: Feature = {
  name: "redBags",
  pushes: {
    sendRedBag: {
      content: { cnt: "number", headImg: "text", name: "text", uid: "number" },
      run: (bag) => {
        // Stored before the event, so listeners find the bag in the list, which RedbagGain also
        // checks before it draws.
        LoginData.receiveRedBagList.push(bag);
        EventCenter.dispatchEvent(EventConst.RedbagFromFriend, bag);
      },
      isWhole: true,
    },
  },
  rewardPlaces: {
    "redBag*": () =>
      !Global.isMenuHide && Global.islandActive ? findInView(ViewType.MainButton, "main_btn_menu") : exitButton(),
  },
};
