/*
 * Registers the little pets' view and the two routes that lead to them. Both routes depend on the
 * merge game: the view stays shut while that awaits prestige, and the shop is opened on top of it.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { awaitsPrestige } from "#core/flows/navigation/ways.ts";
import { ask } from "#core/net/ask.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { arriveAt } from "../arriveAt.ts";
import { setPetDot } from "../model/PetsProxy.ts";
import { PetDot } from "../wire.ts";

/** Returns whether they are open then. Their hearts come from the merge game. */
export async function openLittlePets() {
  if (awaitsPrestige(FeatureType.merge)) return false;
  const reply = await ask("/little-pet/show", {});
  // A reply without the field leaves the stored dot as it is.
  if (reply.littlePetDot !== undefined) setPetDot(PetDot.littlePets, reply.littlePetDot);
  return openView(ViewType.LittlePetView, reply).opened;
}

const showShop = () => openWithReply(ServerMsg.little_pet_shop_show, ViewType.LittlePetShopView);

/** The little pets that follow the adults. */
export const littlePets: Feature = {
  name: "littlePets",
  views: { [ViewType.LittlePetView]: { exit: "BtnBack" } },
  goto: {
    "littlePetView*": async (trip) => {
      // The trip arrives, and the hand points at the button, only if the view did open.
      if (await openLittlePets()) arriveAt(trip, () => pointAt(ViewType.LittlePetView, "eUpBtn"));
    },
    /** The shop stands in the merge game. */
    littlePetShop: () => {
      // If the merge game is not on show, the trip goes there first and hands over `showShop` as
      // its `done` callback.
      if (UIView._ins.isShow(ViewType.MergeView)) showShop();
      else DataProxy.gotoAimNew("merge", { done: showShop });
    },
  },
};
